/*
 * Makes a toggle tile for each item, lets the opener fill it, and then switches the selected one
 * on. The tiles share one ToggleGroup, and the opener hears of a tile when it goes on.
 */
using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>The groups of a major group, of which one is switched on.</summary>
public sealed class SelectSubGroupPopup : Popup<SelectSubGroupPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public int itemCount, selectedIndex = ChangeGroupPopup.NoIndex;

        /// <summary>Called for each item, which has a <see cref="SubGroupView"/>.</summary>
        public Action<SelectSubGroupPopup, int, SceneObject>? createItemCallback;
        public Action<SelectSubGroupPopup, int>? valueChangedCallback;
    }

    public TileGrid tiles = null!;
    public ToggleGroup choice = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        tiles.Fill(p.itemCount, (index, item) =>
        {
            Toggle toggle = item.Get<Toggle>()!;
            toggle.Group = choice;
            toggle.Changed += isOn =>
            {
                // Changing the choice changes two toggles, and the one that goes off isn't
                // reported.
                if (isOn)
                    p.valueChangedCallback?.Invoke(this, index);
            };
            p.createItemCallback?.Invoke(this, index, item);
        });
        // This needs the tiles that Fill has just made. An index that no tile has switches nothing
        // on.
        tiles.Items.ElementAtOrDefault(p.selectedIndex)?.Get<Toggle>()!.IsOn = true;
    }
}
