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

    SceneObject pointRewardObj = null!;

    internal override void AddParts(StoreTiles.Size size) => Object.With(pointRewardObj = StoreTiles.Chip("", Palette.Good)
        .At(0, 1, size == StoreTiles.Size.Large ? 20 : 8, rawImageBox.Object.Rect!.AnchoredPosition.Y - pictureRoom.Y / 2 + 18));

    protected override void OnRefresh()
    {
        var p = (Param)paramBuffer!;
        pointRewardObj.Active = p.pointState;
        pointRewardObj.Get<Image>()!.Color = p.pointRewardColor;
        pointRewardObj.Transform.Find("Text")!.Get<Label>()!.Text = p.pointRewardValue;

        if (p.remainDays != null || p is { isAllHave: true, isSoldout: false })
        {
            ShowStamp(Say(MYLOBBY_BG_STORE_HAVE));
            RemainTxt.Text = p.remainDays ?? "";
        }
        storebutton.Interactable = !p.isSoldout && !p.isAllHave;
        textPrice.Color = storebutton.Interactable ? storebutton.Look.Text : storebutton.Look.DisabledText;
    }
}
