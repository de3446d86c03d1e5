/*
 * Lays out the popup of one pass and keeps it in step with the pass's data. Register supplies the
 * template that creates the parts and connects the buttons; OnBuild then picks the pass and the
 * first tab, and OnRefresh copies the pass's current values into the parts. TabButtonSetting
 * switches between rewards and missions and fills just the page that is shown. Tick watches the
 * time, to end the popup once the pass is over. The pass and tabType fields carry the state
 * between these steps.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.App.ViewPieces;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Pass;

/// <summary>One pass: the player's tier and points, the rewards or missions below, and a premium reward in large beside them.</summary>
public sealed partial class StarPassPopup : PassPopup<StarPassPopup.Params>
{
    const float Height = 468, Side = 236, Strip = 68, Gap = 12, GaugeWidth = 208, TailSize = 18;

    public enum TAB_TYPE { TIER_REWARD_VIEW, MISSION_VIEW }

    /// <summary>
    /// Works in both directions: the opener chooses the tab and the end text, and the popup reports
    /// through openUri. Tick also changes openTabType, once it has dealt with a request to buy.
    /// </summary>
    public new sealed class Params : Popup.Params
    {
        public string seasonEndTime = "";
        public StarPassAssist.OPEN_TYPE openTabType;

        /// <summary>Set if the popup closes because the player has followed a mission's link.</summary>
        public bool openUri;
    }

    public StarPassTierRewardView rewardView = null!;
    public StarPassMissionView missionView = null!;
    public Label tierLevel = null!, pointTitle = null!, pointText = null!, highlightGoodsTitle = null!;
    public FillBar tierGauge = null!;

    /// <summary>Marks the end of the gauge's filled part.</summary>
    public Image tierGaugeTail = null!;
    public EventCountdown countdown = null!;
    public ButtonCache tierBuyBtn = null!, passBuyBtn = null!;
    public SceneObject highlight = null!;
    public RawImage highlightGoodsImg = null!;
    public MissionTab[] tabMenu = [];

    /// <summary>
    /// Remembered so that a refresh, such as the one after a claim, comes back to the tab the
    /// player was on.
    /// </summary>
    TAB_TYPE tabType;

    /// <summary>Kept here, since <see cref="StarPassControl"/> removes its passes while it loads them again.</summary>
    StarPassControl.DataInfo pass = null!;

    /// <summary>
    /// A module initializer runs before other code of the assembly is used, so the template is
    /// known before the popup can be opened. The lambda is static and reaches the instance only
    /// through its popup parameter.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<StarPassPopup>("Custom/Popup_StarPass", PopupWidth.Large, static (frame, popup) =>
    {
        // The pages get what the strip and the gap leave of the height: 468 - 68 - 12 = 388. The
        // width leaves room for the side column with the tabs, the prize and the premium button.
        float width = frame.InnerWidth - Side - 20, page = Height - Strip - Gap;
        SceneObject strip = Pieces.Shape("Standing", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(width, Strip).At(1, 1).Object;
        popup.highlight = Pieces.Shape("Showcase", Shapes.Ticket(Bite.Medium), Palette.Night).Sized(Side, Side + 48).At(0, 0, 0, 72).Object;
        popup.highlight.Add<ShapeMask>();
        TicketButton buyTiers = Buttons.Make(ButtonLook.Secondary.OnNight, width: 132, height: 42).Named("BtnTiers").At(0, 0.5f, 304, 1);
        popup.rewardView = StarPassTierRewardView.Make(width, page).At(1, 0);
        popup.missionView = StarPassMissionView.Make(width, page).At(1, 0);
        popup.tierLevel = Text.Number(size: 24, align: TextAlign.Center).Filling();
        popup.tierGauge = Bars.Progress(GaugeWidth, onNight: true).At(0, 0, 80, 16);
        popup.tierGaugeTail = Pieces.Shape("Tail", Shapes.Pill, Palette.Marigold).Sized(TailSize, TailSize);
        popup.pointTitle = Text.Caption(color: Palette.PaperQuiet).Sized(108, 24).At(0, 1, 80, -10);
        popup.pointText = Text.Number(color: Palette.Paper).Sized(100, 24).At(0, 1, 188, -10);
        popup.tierBuyBtn = new ButtonCache(buyTiers.Object);
        popup.countdown = strip.Add(new EventCountdown
        {
            remainedText = Text.Small(color: Palette.Paper, align: TextAlign.Right).Sized(width - 464, 24).At(1, 1, -18, -8),
            endText = Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Right).Sized(width - 464, 32).At(1, 0, -18, 5),
        });
        popup.highlightGoodsTitle = Text.Small(color: Palette.Marigold, align: TextAlign.Center).Sized(Side - 32, 44).At(0.5f, 0, 0, 2);
        popup.highlightGoodsImg = SceneObject.WithRect("Prize").Filling(0, 48).Add(new RawImage { Touchable = false, Enabled = false });
        popup.passBuyBtn = new ButtonCache(Buttons.Primary(width: Side).Named("BtnPremium").At(0, 0, 0, 4).Object);
        frame.MessageBase.Active = frame.Buttons.Active = false;
        buyTiers.Clicked = Pressing(popup.OnTierBuyBtn);
        popup.tierGauge.Object.With(popup.tierGaugeTail);
        popup.passBuyBtn.Button!.Clicked = Pressing(popup.OpenStarPassBuy);
        // The condition can run before OnBuild has set the pass. Null doesn't match the pattern,
        // so there is no sign then.
        popup.passBuyBtn.Button!.Object
            .Marked(Marks.New().MiddleAt(1, 1, -3, -3), () => popup.pass is { IsPremium: false } ? Sign.New : Sign.None);
        popup.rewardView.receiveAllBtn.Button!.Clicked = Pressing(popup.OnClickRewardAllBtn);
        strip.With(Pieces.Shape("Level", Shapes.Pill, Palette.Marigold).Sized(52, 52).At(0, 0.5f, 16).Object.With(popup.tierLevel),
            popup.pointTitle, popup.pointText, popup.tierGauge, buyTiers, popup.countdown.remainedText, popup.countdown.endText);

        SceneObject body = Pieces.Box("Pass", strip, popup.rewardView, popup.missionView,
            popup.highlight.With(popup.highlightGoodsImg, popup.highlightGoodsTitle), popup.passBuyBtn.gameObject!);
        ToggleGroup tabs = body.Add<ToggleGroup>();
        // The order must match TAB_TYPE, because TabButtonSetting addresses the tabs as 0 and 1.
        popup.tabMenu =
            [Tab("TabRewards", "GiftOutline", TAB_TYPE.TIER_REWARD_VIEW), Tab("TabMissions", "FormatListChecks", TAB_TYPE.MISSION_VIEW)];
        frame.Insert(body.With(popup.tabMenu[0], popup.tabMenu[1]).Sized(frame.InnerWidth, Height).High(Height));

        MissionTab Tab(string name, string icon, TAB_TYPE type)
        {
            // The enum's value gives the place: rewards at 0, missions at -52, which leaves a gap
            // of 4 between tabs that are 48 high.
            MissionTab tab = MissionTab.Build(name, icon, Side, 48, tabs, () => popup.TabButtonSetting(type)).At(0, 1, 0, -52 * (int)type);
            tab.toggle.Pressed = static () => SoundFx.Play(AssetControl.SOUND_SELECT);
            return tab;
        }
    });

    protected override void OnAwake()
    {
        rewardView.On(StarPassTierRewardView.RewardType.PremiumClick, (int tier) => GetTierReward(tier, premium: true));
        rewardView.On(StarPassTierRewardView.RewardType.FreeClick, (int tier) => GetTierReward(tier, premium: false));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        // StarPassID must name a loaded pass before the popup is opened; the lines below use the
        // pass without a check.
        pass = StarPassControl.DisplayData!;
        missionView.selectType = PassMissionControl.Daily;
        // BUY_PREMIUM_PASS starts on the rewards as well; Tick then opens the purchase on top.
        tabType = Shown.openTabType == StarPassAssist.OPEN_TYPE.MISSION_VIEW ? TAB_TYPE.MISSION_VIEW : TAB_TYPE.TIER_REWARD_VIEW;
        pointTitle.Text = Say(STARPASS_POPUP_TIER_TITLE);
        tierBuyBtn.Text = Say(STARPASS_POPUP_TIER_BUY_BTN);
        countdown.Show(pass.Row.End);
        countdown.endText.Text = Shown.seasonEndTime;
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        // Loading the passes again creates new DataInfo objects, so the one held here may be
        // outdated. While they load, or if the pass is gone, the old one stays and the popup still
        // has something to show.
        pass = StarPassControl.GetDisplayData(pass.Row.StarPassID) ?? pass;
        tierLevel.Text = $"{pass.CurrentStarPassTier()}";
        tierGauge.Part = pass.StarPassExperienceGaugeValue();
        // Half the tail is subtracted to centre it on the end of the fill: at 0.5 that is 104 - 9
        // = 95. Near the start the result would be negative (0.02 gives about -5), so it is held
        // at 0. An empty or full gauge has no tail. That includes a tier that needs no points,
        // whose value is 1.
        tierGaugeTail.At(0, 0.5f, Math.Max(0, GaugeWidth * tierGauge.Part - TailSize / 2)).Object.Active = tierGauge.Part is > 0 and < 1;
        pointText.Text = LocaleText.Fill(STARPASS_POPUP_TIER_GAGUE_FORMAT, pass.CurretnPoint(), pass.NextPoint());
        passBuyBtn.Text = Say(pass.IsPremium ? STARPASS_POPUP_PREMIUM_PASS_BUY_COMPLETE : STARPASS_POPUP_PREMIUM_PASS_BUY_BTN);
        passBuyBtn.Interactable = !pass.IsPremium;

        WWWFile.DownloadPath? prize = pass.GetTierOfReward(pass.HighlightLevel)?.premiumData?.PreviewImagPath;
        // Without a tier to highlight, or without a picture for its premium reward, the whole
        // panel is hidden, and the title set below with it.
        highlight.Active = prize != null;
        if (prize != null)
            URLsControl.SetCdnTexture(highlightGoodsImg, prize, autoEnabled: true);
        highlightGoodsTitle.Text = LocaleText.Fill(
            pass.IsPremium ? STARPASS_POPUP_HIGHLIGHTTIER_TITLE : STARPASS_POPUP_FREE_FASS_HIGHLIGHTTIER_TITLE, pass.HighlightLevel);
        // The reward view must have the current pass before TabButtonSetting, which may refresh
        // that view.
        rewardView.SetSlot(pass);
        TabButtonSetting(tabType);
    }

    void TabButtonSetting(TAB_TYPE tab)
    {
        // Stores the tab first, so that presses and refreshes share this one path. The marks are
        // worked out anew each time, for both tabs.
        bool isMissions = (tabType = tab) == TAB_TYPE.MISSION_VIEW;
        tabMenu[0].Show(Say(STARPASS_POPUP_TAB_STARPASS), !isMissions, pass.IsStarPassReward());
        tabMenu[1].Show(Say(STARPASS_POPUP_TAB_MISSION), isMissions, StarPassControl.IsTotalMissionNewCheck(pass.Row.StarPassID));
        (rewardView.Object.Active, missionView.Object.Active) = (!isMissions, isMissions);
        // InitView is called on each switch and refresh, so the mission page also gets a DataInfo
        // that has since been replaced.
        if (isMissions)
            missionView.InitView(pass, OnClickedMissionItem);
        else
            rewardView.Refresh();
    }

    protected override void Tick(DateTime now)
    {
        // IsOver is true only once ResetMargin has passed after the end, not at the end itself.
        // The states are loaded again before the notice, and TellOver runs whatever the result is.
        if (pass.Row.IsOver)
        {
            Hide();
            StarPassAssist.GetStarPassState(_ => TellOver());
        }
        else if (Shown.openTabType == StarPassAssist.OPEN_TYPE.BUY_PREMIUM_PASS)
        {
            // Reset first, so that the purchase opens just once; otherwise a later tick would open
            // it again. The visible tab doesn't change, as OnBuild has already read this value
            // into tabType.
            Shown.openTabType = StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW;
            OpenStarPassBuy();
        }
        else
        {
            base.Tick(now);
        }
    }
}
