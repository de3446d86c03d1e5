using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Music;

/// <summary>Shows a tile for each group. The opener fills the tiles, and decides what happens when one is pressed.</summary>
public class ChangeGroupPopup : Popup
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

    Params Param => (Params)paramBuffer!;

    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            if (value == selectedIndex)
                return;

            if (selectedIndex != NoIndex)
                Param.deselectItemCallback?.Invoke(this, selectedIndex, tiles.Items[selectedIndex]);
            selectedIndex = Math.Clamp(value, NoIndex, tiles.Items.Length - 1);
            Param.selectItemCallback?.Invoke(this, selectedIndex, tiles.Items.ElementAtOrDefault(selectedIndex));
        }
    }

    protected override void OnAwake() => helpButton.Clicked += () => Press(() => Param.helpClickedCallback?.Invoke(this));

    protected override void OnBuild()
    {
        base.OnBuild();
        helpButton.Object.Active = Param.helpBtn;
        selectedIndex = NoIndex;
        tiles.Fill(Param.itemCount, (index, item) =>
        {
            item.Get<Button>()!.Clicked += () => Press(() => Param.groupClickedCallback?.Invoke(this, index, Param.type));
            Param.createItemCallback?.Invoke(this, index, item);
        });

        // If there is a choice already, the player may close the popup without a new one.
        SelectedIndex = Param.selectedIndex;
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
