using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The bar above the list: the switch for favourites, the choice of a group, and the order with its panel.</summary>
public sealed class SortBar : View
{
    /// <summary>The panel's buttons, from the top.</summary>
    public enum Entry { Sort, Filter, WorldFavorite, WorldOftenPlay }

    public const string OpenClip = "Open";

    public required Chips.Chip favorite;
    public required Button btnSelectGroup;
    public required Label sortTitle, sortName;
    public required ClipPlayer animHeart, animPanel;

    /// <summary>The buttons for all players' lists. They are not available for folders or the player's favourites.</summary>
    public required CanvasGroup[] worldEntries;

    public bool IsPanelOpen => animPanel.Object.Active;

    public void ShowCondition(string title, string name) => (sortTitle.Text, sortName.Text) = (title, name);

    public void UpdateFavoriteToggle(bool isEnable)
    {
        favorite.Show(isEnable && LoginControl.IsFavoriteSort);
        favorite.Button.Interactable = isEnable;
        favorite.Icon.Color = Palette.Coral;
        if (!isEnable)
            favorite.Icon.Color = favorite.Label.Color = ButtonLook.Secondary.OnNight.DisabledText;
    }

    public void UpdateDisableGroupButtons(bool isDisabled)
    {
        foreach (CanvasGroup entry in worldEntries)
            entry.Alpha = isDisabled ? 0.4f : 1;
    }

    public void SetOpenFavoriteArrow(bool isOpen)
    {
        SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        animPanel.Object.Active = isOpen;
        animPanel.Play(OpenClip);
    }
}
