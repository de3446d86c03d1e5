using System.Numerics;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A package. It may earn purchase points, and may be the player's already.</summary>
public sealed class RecommendStoreItem : StoreItem
{
    public new sealed class Param : StoreItem.Param
    {
        /// <summary>Of a membership that is running.</summary>
        public string? remainDays;

        public bool isAllHave, pointState;
        public string pointRewardValue = "";
        public Color pointRewardColor;
    }

    const float Line = 15;

    Label points = null!;

    /// <summary>What makes room for the points, and where it stands without them.</summary>
    (RectTransform Place, float Y)[] above = [];

    internal override void AddParts(StoreTiles.Size size)
    {
        above = [.. new[] { infoText_Title, infoText_Desc, RemainTxt }.Select(static label =>
            (label.Object.Rect!, label.Object.Rect!.AnchoredPosition.Y))];
        points = Text.Caption("", RemainTxt.Color, TextAlign.Center).Named("Points").Sized(RemainTxt.Object.Rect!.Size.X, 17)
            .At(0.5f, 0, 0, above[^1].Y);
        Object.With(points);
        if (size != StoreTiles.Size.Small)
            return;

        const float Picture = 70, Middle = -46;
        pictureRoom = new Vector2(Picture);
        rawImageBox.MiddleAt(0.5f, 1, 0, Middle);
        light.Sized(Picture, Picture).MiddleAt(0.5f, 1, 0, Middle);
        objSoldOut.MiddleAt(0.5f, 1, 0, Middle - 12);
    }

    protected override void OnRefresh()
    {
        var p = (Param)paramBuffer!;
        points.Text = p.pointState ? p.pointRewardValue : "";
        foreach ((RectTransform place, float y) in above)
            place.AnchoredPosition = new Vector2(0, y + (p.pointState ? Line : 0));

        if (p.remainDays != null || p is { isAllHave: true, isSoldout: false })
        {
            ShowStamp(Say(MYLOBBY_BG_STORE_HAVE));
            RemainTxt.Text = p.remainDays ?? "";
        }
        storebutton.Interactable = !p.isSoldout && !p.isAllHave;
        textPrice.Color = storebutton.Interactable ? storebutton.Look.Text : storebutton.Look.DisabledText;
    }
}
