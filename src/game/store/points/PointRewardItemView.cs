/*
 * Shows up to two point rewards of a store menu with their points, a progress bar and the time
 * left. Make builds both slots once, and Show fills them for a menu and hides those without a
 * reward. EachFrame then renews only the time texts, twice a second, for the rewards that Show has
 * stored. Points and names change only with another call of Show. A click on a slot or on the help
 * button hides the store and opens a popup that leads back to it.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The rewards for purchase points, beside the packages of a menu. There is room for two, each with a bar.</summary>
public sealed class PointRewardItemView : View, IEachFrame
{
    public const float Width = 166;

    const float Period = 0.5f, SlotHeight = 160, TextsHeight = 112;

    sealed record PointReward(SceneObject baseObj, Image icon, Label name, Label points, Label timeText, FillBar gauge, Button detail);

    PointReward[] slots = [];
    Button help = null!;
    List<PointRewardControl.Data> rewards = [];
    double nextTick;

    public static PointRewardItemView Make()
    {
        var view = new PointRewardItemView { slots = [Slot(0), Slot(1)] };
        view.help = Buttons.Round("Help", 28, iconSize: 20).Named("BtnPointHelp").MiddleAt(1, 1, -26, -30);
        Label title = Text.Small(Say(POINT_REWARD_DESCRIPTION_TITLE), Palette.Paper).Sized(Width - 60, 40).At(0, 1, 14, -10);
        Label rewardTitle = Text.Caption(Say(POINT_REWARD_REWARD), Palette.PaperQuiet).Sized(Width - 28, 16).At(0, 1, 14, -54);
        return Pieces.Shape("PointRewards", Shapes.Ticket(Bite.Medium), Palette.Ink).Sized(Width, StoreTiles.Height).Object
            .With(title, rewardTitle, view.help, view.slots[0].baseObj, view.slots[1].baseObj).Add(view);
    }

    static PointReward Slot(int place)
    {
        const float Inner = Width - 40;
        Image ground = Pieces.Shape($"Reward{place}", Shapes.Ticket(Bite.Small), Palette.Paper).Sized(Width - 20, SlotHeight);
        // The whole ground takes the touch, since it is also the target of the button that opens
        // the details.
        ground.Touchable = true;
        var slot = new PointReward(
            ground.Object, Pieces.Good("c-gift"),
            Text.Small(align: TextAlign.Center).Sized(Inner, 38).At(0.5f, 0, 0, 74),
            Text.Number(align: TextAlign.Center).Sized(Inner, 24).At(0.5f, 0, 0, 48),
            Text.Caption(align: TextAlign.Center).Sized(Inner, 18).At(0.5f, 0, 0, 10),
            Bars.Progress(Inner).At(0.5f, 0, 0, 33), ground.Object.Add(new Button { TargetGraphic = ground }));
        // The first slot starts 72 below the top, under the two titles. The second starts 168
        // lower, at 240, which leaves a gap of 8.
        ground.At(0.5f, 1, 0, -72 - place * (SlotHeight + 8)).Object.With(slot.icon, slot.name, slot.points, slot.timeText, slot.gauge);
        return slot;
    }

    public void Show(StorePopup store, short menu)
    {
        rewards = PointRewardControl.OfMenu(menu);
        // Zero makes the call of EachFrame at the end run at once. Otherwise the old menu's times
        // could stay for up to half a second.
        nextTick = 0;
        Object.Active = true;
        help.Clicked = () => Explain(() => ViewControl.OpenLocalePopup(PopupCodes.POINT_REWARD_TITLE_DETAIL, _ => store.Return()));
        foreach ((int place, PointReward slot) in slots.Index())
        {
            // Rewards beyond the second have no slot and aren't shown.
            slot.baseObj.Active = place < rewards.Count;
            if (!slot.baseObj.Active)
                continue;

            PointRewardControl.Data reward = rewards[place];
            (float height, float icon) = rewards.Count == 1 ? (2 * SlotHeight + 8, 116) : (SlotHeight, 40);
            // A single reward takes the room of both slots and the gap: 2 * 160 + 8 = 328.
            slot.baseObj.Sized(Width - 20, height);
            slot.icon.Sprite = Pieces.GoodSprite(GoodsArt.Of(reward.Category), icon);
            // The icon is centred in the space above the texts, 4 lower than the exact middle. At
            // a height of 328 this gives (112 - 328) / 2 - 4 = -112, and at 160 it gives -28.
            slot.icon.Sized(icon, icon).MiddleAt(0.5f, 1, 0, (TextsHeight - height) / 2 - 4);
            // A reward for which the server has sent no points counts as 0.
            int points = PointRewardControl.CurrentPoint.GetValueOrDefault(reward.Code);
            slot.name.Text = Say(reward.RewardName);
            slot.points.Text = $"{points} / {reward.PointMaximum}";
            slot.name.Color = slot.gauge.Fill.Color = reward.PointColor;
            // The cast keeps the fraction: 30 of 100 points gives 0.3, where whole numbers would
            // give 0. Max avoids a division by zero if the maximum is 0.
            slot.gauge.Part = (float)points / Math.Max(1, reward.PointMaximum);
            slot.detail.Clicked = () => Explain(() => ViewControl.OpenPointRewardItemDetail(reward.Description, store.Return));
        }
        EachFrame();

        void Explain(Action open)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            // The store is hidden first; the opened popup gets store.Return as its way back.
            store.Hide();
            open();
        }
    }

    public void EachFrame()
    {
        if (Clock.Unscaled < nextTick)
            return;

        nextTick = Clock.Unscaled + Period;
        // Zip stops at the shorter list, so empty slots and surplus rewards are passed over.
        foreach ((PointReward slot, PointRewardControl.Data reward) in slots.Zip(rewards))
        {
            TimeSpan left = reward.DisplayTerm.EndAt - TimeControl.CurrentTime;
            // A reward without an end, or one whose end has passed, gets an empty text.
            slot.timeText.Text = reward.EndAt > 0 && left > TimeSpan.Zero
                ? TimeControl.GetDaysString(POINT_REWARD_TIME, left)
                : "";
        }
    }
}
