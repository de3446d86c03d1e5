/*
 * Builds and fills the reward list of a pass: a strip with the titles and a button, and below it
 * one row for each tier with a free and a premium slot. Make builds the pieces, and SetSlot then
 * binds them to a pass. Each row hands the pass and its tier to its two slots, and a slot works
 * out its own state from them. A tap goes the other way: the slot calls its action, the row adds
 * the track, and the view sends the event with the tier.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Pass;

/// <summary>The tiers of a pass from top to bottom, each with its free and its premium reward.</summary>
public sealed class StarPassTierRewardView : View
{
    /// <summary>
    /// Height of the strip above the list. Make takes it off the list's height, so the titles and
    /// the button don't cover the rows.
    /// </summary>
    const float Head = 52;

    /// <summary>The events of this view. Their sender is the tier.</summary>
    public enum RewardType { PremiumClick, FreeClick }

    public required FilledList list;
    public required Label freePassTitleTxt, premiumPassTitleTxt;
    public required ButtonCache receiveAllBtn;
    public required SceneObject receiveAllNew;

    public static StarPassTierRewardView Make(float width, float height)
    {
        const float first = StarPassTierRewardCellView.TierWidth;
        // The titles must line up with the slots in the rows. In a row of 900 a slot is 400 wide,
        // so the free title starts at 92 + 20 = 112 and the premium one at 92 + 400 + 28 = 520,
        // where the 28 holds the gap of 8. The premium title is 180 narrower than its slot and
        // ends at 740, short of the button, which is 148 wide.
        float row = width - FilledList.BarRoom, slot = StarPassTierRewardCellView.SlotWidth(row);
        var view = new StarPassTierRewardView
        {
            list = FilledList.Make("Tiers", width, height - Head, () => StarPassTierRewardCellView.Make(row).Object).At(0, 0),
            freePassTitleTxt = Text.Row(color: Palette.InkQuiet).Sized(slot - 20, 44).At(0, 1, first + 20),
            premiumPassTitleTxt = Text.Row(color: Palette.Warning).Sized(slot - 180, 44).At(0, 1, first + slot + 28),
            receiveAllBtn =
                new ButtonCache(Buttons.Secondary(width: 148, height: 42).Named("BtnTakeAll").At(1, 1, -FilledList.BarRoom).Object),
            receiveAllNew = Marks.Dot().At(1, 1, -FilledList.BarRoom + 2, 2).Object,
        };
        view.list.Scroller.Object.Add<ListGlide>();
        return Pieces.Box("Rewards",
            view.list, view.freePassTitleTxt, view.premiumPassTitleTxt, view.receiveAllBtn.gameObject!, view.receiveAllNew)
            .Sized(width, height).Add(view);
    }

    /// <summary>Shows all tiers, with the player's tier in the middle.</summary>
    public void SetSlot(StarPassControl.DataInfo pass)
    {
        freePassTitleTxt.Text = Say(STARPASS_POPUP_FREE);
        premiumPassTitleTxt.Text = Say(STARPASS_POPUP_PREMIUM);
        receiveAllBtn.Text = Say(STARPASS_POPUP_REWARD_ALL_BTN);
        // The dot is set only here. Refresh reloads the rows and leaves the dot as it is.
        receiveAllNew.Active = pass.IsStarPassReward();
        // The list counts from 0 and the tiers from 1, hence index + 1 for both the row and its
        // event.
        list.Show<StarPassTierRewardCellView>(pass.PassMaxTier, (cell, index) => cell.Show(pass, index + 1, premium =>
            DoEvent(premium ? RewardType.PremiumClick : RewardType.FreeClick, index + 1)));
        // Turns the tier into an index and holds it at the last row: with 30 tiers, a player at
        // tier 34 gets min(33, 29) = 29.
        list.Scroller.JumpTo(Math.Min(pass.CurrentStarPassTier() - 1, pass.PassMaxTier - 1), glides: false);
    }

    /// <summary>Draws the tiers in view again.</summary>
    public override void Refresh() => list.Scroller.Reload();
}

/// <summary>The row of one tier. Its number has a marigold ground once the player has reached the tier.</summary>
public sealed class StarPassTierRewardCellView : Component
{
    /// <summary>
    /// Includes the gap to the free slot: the ground itself is only 92 - 8 = 84 wide. The view uses
    /// this width as well to place its titles.
    /// </summary>
    public const float TierWidth = 92;

    const float Height = 64, Gap = 8;

    public required Image tierGround;
    public required Label tierTitle, tierNumber;
    public required StarPassTierRewardItemView freeItem, premiumItem;

    /// <summary>
    /// Takes off the tier's column and the one gap between the slots, and halves the rest: (900 -
    /// 92 - 8) / 2 = 400.
    /// </summary>
    public static float SlotWidth(float width) => (width - TierWidth - Gap) / 2;

    public static StarPassTierRewardCellView Make(float width)
    {
        var cell = new StarPassTierRewardCellView
        {
            tierGround = Pieces.Shape("Tier", Shapes.Ticket(Bite.Small), Palette.Marigold).Sized(TierWidth - Gap, Height).At(0, 0.5f),
            tierTitle = Text.Caption(align: TextAlign.Center).Filling(4, 40, 4, 6),
            tierNumber = Text.Number(size: 26, align: TextAlign.Center).Filling(4, 6, 4, 22),
            freeItem = StarPassTierRewardItemView.Make("Free", SlotWidth(width), Height).At(0, 0.5f, TierWidth),
            premiumItem = StarPassTierRewardItemView.Make("Premium", SlotWidth(width), Height).At(1, 0.5f),
        };
        return Pieces.Box("Cell", cell.tierGround.Object.With(cell.tierTitle, cell.tierNumber), cell.freeItem, cell.premiumItem)
            .Sized(width, Height).Add(cell);
    }

    /// <param name="take">Gets true for the premium reward, and false for the free one.</param>
    public void Show(StarPassControl.DataInfo pass, int tier, Action<bool> take)
    {
        (tierTitle.Text, tierNumber.Text) = (Say(STARPASS_TIER_POPUP_TIER), $"{tier}");
        // The player's own tier counts as reached: at tier 5, rows 1 to 5 are marigold.
        tierGround.Color = tier <= pass.CurrentStarPassTier() ? Palette.Marigold : Palette.PaperEmpty;
        freeItem.Refresh(pass, tier, premium: false, () => take(false));
        premiumItem.Refresh(pass, tier, premium: true, () => take(true));
    }
}

/// <summary>A tier's reward on one track: locked, waiting, taken, or none at all.</summary>
public sealed class StarPassTierRewardItemView : View
{
    /// <summary>
    /// The ground of a slot whose reward can be taken now.
    /// </summary>
    static readonly Color waiting = Color.Parse("FFE9B0");

    /// <summary>
    /// LOCK shows the lock, NEW the chip for taking, and CLREAR marks the reward as taken. EMPTY
    /// hides the reward's tile.
    /// </summary>
    public enum SLOT_TYPE { LOCK, NEW, CLREAR, NORMAL, EMPTY }

    public required Image ground;
    public required GoodsTile reward;
    public required SceneObject locked, take;

    /// <summary>
    /// Set by Refresh and read again at the tap, so a tap acts on the state that was drawn last.
    /// </summary>
    public SLOT_TYPE slotType { get; private set; }

    public static StarPassTierRewardItemView Make(string name, float width, float height)
    {
        var item = new StarPassTierRewardItemView
        {
            ground = Pieces.Shape(name, Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized(width, height),
            reward = GoodsTile.Inline(width - 120, 44).At(0, 0.5f, 16),
            locked = Pieces.Icon("i-lock", Palette.InkQuiet).MiddleAt(1, 0.5f, -32).Object,
            take = Marks.Chip("", Palette.Marigold).At(1, 0.5f, -14),
        };
        // The chip's label is found by the name "Text", here and in Refresh, so both depend on
        // that name.
        item.take.FindComponent<Label>("Text")!.Color = Palette.Ink;
        item.reward.Object.Get<Row>()!.Align = new(0, 0.5f);
        item.ground.Touchable = true;
        item.ground.Object.With(item.reward, item.locked, item.take).Add(new Button { TargetGraphic = item.ground });
        return item.ground.Object.Add(item);
    }

    public void Refresh(StarPassControl.DataInfo pass, int tier, bool premium, Action taken)
    {
        // A tier without rewards gives null for both icon and quantity. The premium data may also
        // be missing by itself, which the second ?. covers.
        StarPassControl.StarPassReward? rows = pass.GetTierOfReward(tier);
        (WWWFile.DownloadPath? icon, int? quantity) = premium
            ? (rows?.premiumData?.PremiumPassitemIcon, rows?.premiumData?.PremiumPassQuantity)
            : (rows?.freeData.FreePassitemIcon, rows?.freeData.FreePassRewardQuantity);
        bool needsPremium = premium && !pass.IsPremium;
        // The order of the cases matters. Without the premium pass, a premium slot is LOCK
        // whatever its state, so an ActiveReward there doesn't become NEW. Next, a free slot
        // without a quantity is EMPTY. Only after these two does the state decide.
        slotType = pass.GetRewardState(premium, tier) switch
        {
            _ when needsPremium => SLOT_TYPE.LOCK,
            _ when !premium && quantity is null => SLOT_TYPE.EMPTY,
            STARPASS_REWARD_STATE_TYPE.Lock => SLOT_TYPE.LOCK,
            STARPASS_REWARD_STATE_TYPE.Complete => SLOT_TYPE.CLREAR,
            STARPASS_REWARD_STATE_TYPE.ActiveReward => SLOT_TYPE.NEW,
            _ => SLOT_TYPE.EMPTY,
        };

        Object.Name = $"{(premium ? "Premium" : "Free")}{tier}";
        reward.Object.Active = slotType != SLOT_TYPE.EMPTY;
        // A hidden tile isn't filled. A premium slot can be LOCK without having a quantity, and
        // then passes 0.
        if (reward.Object.Active)
            reward.Show(icon, quantity ?? 0);
        reward.IsTaken = slotType == SLOT_TYPE.CLREAR;
        locked.Active = slotType == SLOT_TYPE.LOCK;
        take.Active = slotType == SLOT_TYPE.NEW;
        take.FindComponent<Label>("Text")!.Text = Say(MISSION_RECEIVE);
        // An empty slot is fainter for tiers that the player hasn't reached yet.
        ground.Color = slotType switch
        {
            SLOT_TYPE.NEW => waiting,
            SLOT_TYPE.EMPTY => Palette.PaperInset.WithAlpha(tier <= pass.CurrentStarPassTier() ? 0.7f : 0.35f),
            _ => Palette.PaperInset,
        };

        Button button = Object.Get<Button>()!;
        button.Enabled = slotType is SLOT_TYPE.LOCK or SLOT_TYPE.NEW;
        // Assigned and not added, so a slot that is drawn for another tier drops the action of the
        // earlier one.
        button.Clicked = () =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            // A slot locked for want of the premium pass tells so. One that is locked by its state
            // only plays the sound.
            if (needsPremium)
                Toast.Tell(STARPASS_PREMIUM_TOAST_MSG);
            else if (slotType == SLOT_TYPE.NEW)
                taken();
        };
    }
}
