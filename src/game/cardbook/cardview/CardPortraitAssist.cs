using Glimmerix.Cards;

namespace Glimmerix.CardBooks;

/// <summary>Shows a card as large as the screen.</summary>
[Unbuilt]
public static class CardPortraitAssist
{
    public static void Open(CardControl.Data data, CardLargeView.Params cardParams, Action? completeCallback, bool isMe) =>
        completeCallback?.Invoke();
}

/// <summary>Brings a card's large picture or video.</summary>
[Unbuilt]
public static class InstallZoomUpCardAssist
{
    public static void Open(CardControl.Data data, Action<bool>? callback) => callback?.Invoke(true);
}
