using System.Numerics;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A card pack. A free one shows the time until the player can have the next.</summary>
public sealed class CardPackStoreItem : StoreItem<CardPackStoreItem.Param>
{
    public new sealed class Param : StoreItem.Param
    {
        public WWWFile.DownloadPath? iconPath;

        /// <summary>Whether a light moves over the pack.</summary>
        public bool isReflection;

        /// <summary>The picture on the button that shows the possible cards of a year pack.</summary>
        public WWWFile.DownloadPath? previewPath;
        public bool isAD;
        public string OpenText = "";
        public DateTime nextOpenTime;
    }

    static readonly Vector2 previewRoom = new(112, 30);

    Image reflection = null!;
    RawImage previewIcon = null!;

    internal override void AddParts(StoreTiles.Size size)
    {
        reflection = Pieces.Picture("Light", Shapes.Glow, Color.White.WithAlpha(0.7f)).Sized(70, 2 * pictureRoom.Y).MiddleAt(0, 0.5f, -60);
        reflection.Transform.LocalAngle = -20;
        rawImageBox.Object.With(reflection).Add<ShapeMask>();
        rawImageBox.Object.Plays(Moves.SweepOver);

        previewIcon = StoreTiles.Picture("BtnPreview")
            .MiddleAt(0.5f, 1, 0, rawImageBox.Object.Rect!.AnchoredPosition.Y - pictureRoom.Y / 2 + 16);
        previewIcon.Touchable = true;
        Object.With(previewIcon.Object.Add(new Button { TargetGraphic = previewIcon, Clicked = () => Report(EVENT.Detail) }));
    }

    protected override void OnRefresh()
    {
        Param p = Shown;
        textPrice.Color = storebutton.Look.Text;
        reflection.Object.Active = p.isReflection;
        previewIcon.Object.Active = p.previewPath != null;
        previewIcon.ShowFitted(p.previewPath, previewRoom);
        if (p.iconPath != null)
            rawImageBox.ShowFitted(p.iconPath, pictureRoom);
        if (p.isAD)
            ShowPrice(Say(FREE_CARD_PACK_FREE_TEXT), icon: -1);
    }

    protected override void Tick()
    {
        base.Tick();
        if (!Shown.isAD)
            return;

        TimeSpan left = Shown.nextOpenTime - TimeControl.CurrentTime, shown = left + TimeSpan.FromMinutes(1);
        bool isWaiting = left > TimeSpan.Zero;
        storebutton.Interactable = !isWaiting;
        textPrice.Color = isWaiting ? storebutton.Look.DisabledText : storebutton.Look.Text;
        RemainTxt.Text =
            isWaiting ? LocaleText.Fill(FREE_CARD_PACK_REMAINING_TEXT, $"{(int)shown.TotalHours:D2}:{shown.Minutes:D2}") : Shown.OpenText;
    }
}
