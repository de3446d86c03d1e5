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
    float countPlace;

    /// <summary>A line for the points, below the others.</summary>
    internal override void AddParts(StoreTiles.Size size)
    {
        foreach (Label above in (Label[])[infoText_Title, infoText_Desc])
            above.Object.Rect!.AnchoredPosition += new Vector2(0, Line);
        if (size == StoreTiles.Size.Small)
        {
            const float Picture = 70, Middle = -46;
            pictureRoom = new Vector2(Picture);
            rawImageBox.MiddleAt(0.5f, 1, 0, Middle);
            light.Sized(Picture, Picture).MiddleAt(0.5f, 1, 0, Middle);
            objSoldOut.MiddleAt(0.5f, 1, 0, Middle - 12);
        }

        Vector2 count = RemainTxt.Object.Rect!.AnchoredPosition;
        countPlace = count.Y;
        points = Text.Caption("", RemainTxt.Color, TextAlign.Center).Named("Points").Sized(RemainTxt.Object.Rect.Size.X, 17)
            .At(0.5f, 0, 0, count.Y);
        Object.With(points);
    }

    protected override void OnRefresh()
    {
        var p = (Param)paramBuffer!;
        points.Text = p.pointState ? p.pointRewardValue : "";
        RemainTxt.Object.Rect!.AnchoredPosition = new Vector2(0, countPlace + (p.pointState ? Line : Line / 2));

        if (p.remainDays != null || p is { isAllHave: true, isSoldout: false })
        {
            ShowStamp(Say(MYLOBBY_BG_STORE_HAVE));
            RemainTxt.Text = p.remainDays ?? "";
        }
        storebutton.Interactable = !p.isSoldout && !p.isAllHave;
        textPrice.Color = storebutton.Interactable ? storebutton.Look.Text : storebutton.Look.DisabledText;
    }
}
