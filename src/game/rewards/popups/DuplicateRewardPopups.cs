using System.Numerics;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>
/// Shows the diamonds that the player gets instead of rewards that they already had. The message list has the rewards' names, as far
/// as they have one.
/// </summary>
public sealed class DuplicateRewardSubPopup : Popup<DuplicateRewardSubPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public int rewardCountText;
    }

    public RawImage picture = null!;
    public Image drawing = null!;
    public Label count = null!;
    public SceneObject goods = null!;
    public ScrollingText items = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        MessageString = Shown.message ?? "";
        count.Text = $"+{Shown.rewardCountText}";
        items.Text.Text = string.Join('\n', Shown.messageList ?? []);
        items.Object.Active = Shown.messageList is { Length: > 0 };
        goods.MiddleAt(0.5f, 0.5f, items.Object.Active ? RewardPopup.Aside : 0);
        WWWFile.DownloadPath? diamonds = ExtraResourceControl.FindPath(
            (short)ConfigControl.GetSafe(defaultValue: -1, GameConfig.DIA_IMAGE));
        picture.ShowFitted(diamonds, new Vector2(RewardPopup.DrawingSize), isShown => drawing.Object.Active = !isShown);
    }

    protected override string XSound => SelectSound;
    public override void OnBack() => OnClick(btnX!.button);
}

/// <summary>Warns of goods that the player already has, before they buy them. The message list has their names.</summary>
public sealed class DuplicateRewardNoticePopup : Popup<DuplicateRewardNoticePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public string? itemsTitleText;
    }

    public Label itemsTitle = null!, items = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        MessageString = Shown.message ?? "";
        itemsTitle.Text = Shown.itemsTitleText ?? "";
        items.Text = string.Join('\n', Shown.messageList ?? []);
    }

    public override void OnBack() => OnClick(btnX!.button);
}
