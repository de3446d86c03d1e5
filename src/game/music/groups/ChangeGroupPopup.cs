using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Music;

/// <summary>Shows a tile for each group. The opener fills the tiles, and decides what happens when one is pressed.</summary>
public class ChangeGroupPopup : Popup<ChangeGroupPopup.Params>
{
    public const int NoIndex = -1;

    public new class Params : Popup.Params
    {
        public int itemCount, selectedIndex = NoIndex;
        public bool helpBtn;
        public Action<ChangeGroupPopup, int, SceneObject>? createItemCallback, deselectItemCallback;

        /// <summary>The tile is null if the selection is removed.</summary>
        public Action<ChangeGroupPopup, int, SceneObject?>? selectItemCallback;
        public Action<ChangeGroupPopup, int, PaymentCategory>? groupClickedCallback;
        public Action<ChangeGroupPopup>? helpClickedCallback;

        /// <summary>Passed back with every press.</summary>
        public PaymentCategory type;
    }

    public TileGrid tiles = null!;
    public Button helpButton = null!;

    int selectedIndex = NoIndex;

    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            if (value == selectedIndex)
                return;

            if (selectedIndex != NoIndex)
                Shown.deselectItemCallback?.Invoke(this, selectedIndex, tiles.Items[selectedIndex]);
            selectedIndex = Math.Clamp(value, NoIndex, tiles.Items.Length - 1);
            Shown.selectItemCallback?.Invoke(this, selectedIndex, tiles.Items.ElementAtOrDefault(selectedIndex));
        }
    }

    protected override void OnAwake() => helpButton.Clicked += () => Press(() => Shown.helpClickedCallback?.Invoke(this));

    protected override void OnBuild()
    {
        base.OnBuild();
        helpButton.Object.Active = Shown.helpBtn;
        selectedIndex = NoIndex;
        tiles.Fill(Shown.itemCount, (index, item) =>
        {
            item.Get<Button>()!.Clicked += () => Press(() => Shown.groupClickedCallback?.Invoke(this, index, Shown.type));
            Shown.createItemCallback?.Invoke(this, index, item);
        });

        // If there is a choice already, the player may close the popup without a new one.
        SelectedIndex = Shown.selectedIndex;
        BtnXVisible |= SelectedIndex != NoIndex;
    }

    void Press(Action act)
    {
        if (!IsOpened)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        act();
    }
}
