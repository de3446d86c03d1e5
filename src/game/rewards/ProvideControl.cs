using Glimmerix.Stores;

namespace Glimmerix.Rewards;

/// <summary>The one way by which granted items reach the player.</summary>
public static partial class ProvideControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>Granted things that the player already had; none until there are some.</summary>
    [Unbuilt]
    public static List<int>? DuplicateBgCodes { get; set; }

    /// <inheritdoc cref="DuplicateBgCodes"/>
    [Unbuilt]
    public static List<int>? DuplicateProfileCodes { get; set; }

    public enum TYPE { Card = 1, All = 22 }

    /// <summary>How the granted things are shown.</summary>
    public sealed class Param
    {
        public TYPE type;
        public string? icon, title, message, btnOkText;
        public bool isStore, gradeUp, showAd;
    }

    /// <summary>What of the granted things the player already had, line by line, and how much of it.</summary>
    [Unbuilt]
    public static List<string> DuplicateRewardString { get; } = [];

    [Unbuilt]
    public static int DuplicateRewardQuantity => 0;

    [Unbuilt]
    public static void Clear() { }

    [Unbuilt]
    public static Cards.InventoryControl.CardItem[] CollectCards(Data data) => [];

    [Unbuilt]
    public static void AddRewards(List<Data> dataList, string tag, StoreBuyPopup.TYPE storeType) { }

    /// <summary>Shows what was granted, and calls back.</summary>
    [Unbuilt]
    public static void Open(Param param, Action<bool>? callback, string tag) => callback?.Invoke(true);
}
