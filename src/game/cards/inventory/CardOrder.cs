using Glimmerix.Accounts;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.Cards;

/// <summary>How the player has sorted the card list. The device remembers it.</summary>
public static class CardOrder
{
    public enum SORT_TYPE { LowGrade, HighGrade, Newest }

    public sealed class Switch(string key)
    {
        public bool IsOn { get => UserControl.Prefs.GetBool(key); set => UserControl.Prefs.SetBool(key, value); }
    }

    const string SortTypeKey = "vweivoxchvawewga";

    /// <summary>Shows only the chosen group's cards: in the inventory, and among the materials of an upgrade.</summary>
    public static readonly Switch IsSortGroup = new("asefygacbgfyawef"), IsSortIntensify = new("vawevfawyugcfawku");

    /// <summary>Puts material cards first instead of last, and locked cards before the others.</summary>
    public static readonly Switch IsSortMaterial = new("mjyhgrfeduyhpolx"), IsSortLock = new("jwduffkwamradwdw");

    public static SORT_TYPE SortType
    {
        get => (SORT_TYPE)UserControl.Prefs.GetInt(SortTypeKey, 0);
        set => UserControl.Prefs.SetInt(SortTypeKey, (int)value);
    }

    /// <param name="groupCode">Leaves out the cards of other groups. Materials belong to all.</param>
    public static List<CardItem> Arrange(IEnumerable<CardItem> cards, int? groupCode)
    {
        List<CardItem> materials = [], locked = [], others = [];
        bool lockedFirst = IsSortLock.IsOn;
        foreach (CardItem card in cards)
        {
            if (card.IsMaterialCard)
                materials.Add(card);
            else if (groupCode == null || card.Card.GroupCode == groupCode)
                (lockedFirst && card.IsLock ? locked : others).Add(card);
        }

        Comparison<CardItem>? order = SortType switch
        {
            SORT_TYPE.LowGrade => CompareWithLowGrade,
            SORT_TYPE.HighGrade => CompareWithHighGrade,
            SORT_TYPE.Newest => CompareWithNewest,
            _ => null,
        };
        if (order != null)
            Array.ForEach([materials, locked, others], part => part.Sort(order));
        return IsSortMaterial.IsOn ? [.. materials, .. locked, .. others] : [.. locked, .. others, .. materials];
    }
}
