/*
 * Draws one ladder of collection rewards, for cards or for themes. Build fixes the type and the
 * wording that goes with it, and Refresh reads the progress and the current step for that type.
 * The total, the bar and the button have no state until Refresh runs, so it must follow Build and
 * each change in the collection. Receiving the reward is left to whoever handles BtnReceive.
 */
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.CardBooks.CollectionAchievementDataControl;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>One series of collection rewards: how much the player has collected, and what the next reward needs.</summary>
public sealed class CardBookCollectionPointView : View
{
    const float Width = 322, Inner = Width - 40;

    readonly Label totalPoint = Text.Number(size: 20), pointText = Text.Small();
    readonly Label subMessage = Text.Caption(Say(CARDBOOK_LIMITED_NOT_ADD_TEXT));
    readonly FillBar bar = Bars.Progress(Inner - 86);
    readonly GoodsTile rewardView = GoodsTile.Tile(72, Palette.Paper);
    readonly Label completed = Text.Row(Say(CARDBOOK_MAIN_COLLECTION_ACHIEVEMENT_COMPLETED_TEXT), Palette.Good, TextAlign.Center);

    public TYPE Type { get; private init; }

    /// <summary>
    /// Public so that the owner can attach the press; this view only decides whether it is shown
    /// and can be pressed.
    /// </summary>
    public TicketButton BtnReceive { get; } =
        TextButton("BtnReceive", ButtonLook.Primary, CARDBOOK_MAIN_COLLECTION_ACHIEVEMENT_GET_BTN_TEXT, Inner, 44);

    public static CardBookCollectionPointView Build(TYPE type)
    {
        // Each type other than CARD takes the theme wording, so another type would need its own
        // branch here.
        var view = new CardBookCollectionPointView { Type = type };
        (string name, string icon, int title, int message) = type == TYPE.CARD
            ? ("CardLadder", "i-cards", CARD_BOOK_TEXT_COLLECTION_HEADER, CARDBOOK_MAIN_CARD_COLLECTION_MESSAGE_TEXT)
            : ("ThemeLadder", "PaletteOutline", CARDBOOK_MAIN_THEME_COLLECTION_POINT, CARDBOOK_MAIN_THEME_COLLECTION_MESSAGE_TEXT);
        return Tickets.Tile(name, Width, 266,
            Icon(icon, Palette.Blue).At(0, 1, 20, -18),
            Text.Button(Say(title), align: TextAlign.Left).Sized(116, 32).At(0, 1, 52, -14),
            view.totalPoint.Sized(132, 32).At(1, 1, -20, -14),
            Text.Caption(Say(message)).Sized(Inner, 32).At(0.5f, 1, 0, -48),
            view.subMessage.Sized(Inner, 18).At(0.5f, 1, 0, -80),
            Marks.FoldAcross(Inner, Palette.InkQuiet).At(0.5f, 1, 0, -104),
            view.rewardView.At(0, 1, 20, -118),
            view.pointText.Sized(Inner - 86, 44).At(1, 1, -20, -120), view.bar.At(1, 1, -20, -170),
            view.BtnReceive.At(0.5f, 0, 0, 20), view.completed.Sized(Inner, 44).At(0.5f, 0, 0, 18)).Add(view);
    }

    public override void Refresh()
    {
        (int reached, int most) = CardBookControl.GetProgress(Type);
        totalPoint.Text =
            LocaleText.Fill(CARD_BOOK_TEXT_COLLECTION_COUNT, reached.ToCommaSeparatedStringI(), most.ToCommaSeparatedStringI());
        // Only the theme ladder can carry this note, and only while limited themes add no points.
        subMessage.Object.Active = Type == TYPE.THEME && !CardBookControl.IsAddLimitedThemePoint;

        // isOver means that the whole ladder is cleared, isDue that a reward waits to be taken.
        // The first swaps the button for the completed text; the second only enables the button
        // and its sweep.
        bool isOver = IsAllClear(Type), isDue = CardBookControl.IsRewardDue(Type);
        completed.Object.Active = isOver;
        BtnReceive.Object.Active = !isOver;
        BtnReceive.Interactable = isDue;
        // Found by its path inside the button, so renaming or moving that child makes this line
        // throw.
        BtnReceive.Transform.Find("Base/Sweep")!.Object.Active = isDue;

        Data? step = CurrentLevel(Type);
        // Without a current step there is no goal to draw, so the three pieces are hidden together
        // and the method ends before reading the step.
        rewardView.Object.Active = bar.Object.Active = pointText.Object.Active = step != null;
        if (step == null)
            return;

        pointText.Text = LocaleText.Fill(step.MissionLocale, step.PointValue.ToCommaSeparatedStringI());
        // A finished or due step shows a full bar whatever the numbers say. Otherwise the cast
        // keeps the fraction: 30 points towards 120 give 0.25, where whole numbers would give 0.
        bar.Part = isOver || isDue ? 1 : (float)reached / step.PointValue;
        rewardView.Show(ExtraResourceControl.FindPath(step.RewardIcon), step.RewardQuantity);
        rewardView.IsTaken = isOver;
    }
}
