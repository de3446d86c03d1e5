using Glimmerix.CardBooks;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.Cards;

/// <summary>The player's place in the inventory. It is kept while they look at a 3D card, which is another scene.</summary>
public abstract record InventoryBookmark;

/// <summary>The player was looking at a card's info in the list of themes.</summary>
public sealed record ThemeBookmark(float ScrollPosition, int Row, int Slot) : InventoryBookmark;

public sealed partial class InventoryScene
{
    /// <summary>The player was looking at a member's cards.</summary>
    /// <param name="IsOnInfo">Whether the info of the selected card was open.</param>
    sealed record PanelBookmark(
        STATE State, PanelCards Panels, CardItem[] Materials, float ScrollPosition, bool IsOnInfo) : InventoryBookmark;

    PanelBookmark Here(bool isOnInfo) =>
        new(Now, panels!, [.. materialCardItemList], sceneView.CardView.Scroller.ScrollPosition, isOnInfo);

    void ReturnToBookmark()
    {
        InventoryBookmark? bookmark = Bookmark;
        Bookmark = null;
        if (bookmark is ThemeBookmark inThemes)
            SelectThemeAssist.Open(SelectedGroupCode, inThemes);
        if (bookmark is PanelBookmark inPanels)
            ReturnTo(inPanels);
    }

    void ReturnTo(PanelBookmark at)
    {
        panels = at.Panels;
        ClearMaterialCardItem();
        Array.ForEach(at.Materials, RegistMaterialCardItem);
        SetState(at.State);
        ReenterState();
        sceneView.CardView.Scroller.ScrollPosition = at.ScrollPosition;
        if (at.IsOnInfo)
            OnInfo();
    }

    void OnInfo()
    {
        if (panels?.Selected is { } card)
            OwnCardAssist.OpenInfo(card, () => Bookmark = Here(isOnInfo: true));
    }

    void OnPortrait(CardItem? card)
    {
        if (card != null)
            OwnCardAssist.OpenPortrait(card, () => Bookmark = Here(isOnInfo: false));
    }
}
