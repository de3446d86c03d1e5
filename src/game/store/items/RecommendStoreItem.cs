using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A package. It may give purchase points, and it says so if the player owns its contents already.</summary>
public sealed class RecommendStoreItem : StoreItem<RecommendStoreItem.Param>
{
    public new sealed class Param : StoreItem.Param
    {
        /// <summary>The remaining days if it is a membership that the player has.</summary>
        public string? remainDays;

        public bool isAllHave, pointState;
        public string pointRewardValue = "";
        public Color pointRewardColor;
    }

    /// <summary>Shows the purchase points for this package, in the colour of the reward for which they count.</summary>
    Image points = null!;
    Label pointValue = null!;

    internal override void AddParts(StoreTiles.Size size)
    {
        pointValue = Text.Caption("", Color.White, TextAlign.Center).Named("Text").Filling(2, 0, 2);
        points = Pieces.Shape("Points", Shapes.Pill, Palette.Good).Sized(42, 22)
            .MiddleAt(0.5f, 1, pictureRoom.X / 2, rawImageBox.Object.Rect!.AnchoredPosition.Y - pictureRoom.Y / 3);
        Object.With(points.Object.With(pointValue));
    }

    protected override void OnRefresh()
    {
        Param p = Shown;
        points.Object.Active = p is { pointState: true, isAllHave: false };
        points.Color = p.pointRewardColor;
        pointValue.Text = p.pointRewardValue;
        rawImageBox.Color = Color.White.WithAlpha(p is { isAllHave: true, isSoldout: false } ? 0.6f : 1);
        if (p.remainDays != null || p is { isAllHave: true, isSoldout: false })
        {
            ShowStamp(Say(MYLOBBY_BG_STORE_HAVE));
            RemainTxt.Text = p.remainDays ?? "";
        }
        storebutton.Interactable = !p.isSoldout && !p.isAllHave;
        textPrice.Color = storebutton.Interactable ? storebutton.Look.Text : storebutton.Look.DisabledText;
    }
}
