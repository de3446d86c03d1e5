/*
 * Lets the player answer three questions and turns the answers into a CardBundle, whose Pick then
 * finds the cards. Make builds a row of tabs for each question and stores the tabs in the popup.
 * OnBuild sets them to the first options, and Choice reads them by position, so the order of the
 * options in Make decides what Choice returns.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>Asks which cards to sell at once. It always opens with the settings that sell the fewest.</summary>
public sealed class CardSellBundlePopup : Popup
{
    const int AnyLevel = 99;

    /// <summary>
    /// Empty until Make has filled them; Choice would fail on index 1 before that.
    /// </summary>
    Toggle[] gradeToggle = [], limitedToggle = [], levelToggle = [];

    /// <summary>
    /// The position of the chosen grade tab is cast to CardGrade. With the second grade, the first
    /// theme option and the second level option on, this is new((CardGrade)1, false, 99). Pick
    /// compares with "at most", so a maximum of 1 leaves only cards of the lowest level.
    /// </summary>
    public CardBundle Choice =>
        new((CardGrade)Array.FindIndex(gradeToggle, static one => one.IsOn), limitedToggle[1].IsOn, levelToggle[1].IsOn ? AnyLevel : 1);

    protected override void OnBuild()
    {
        base.OnBuild();
        // Index() counts from 0 again for each array, so option 0 is the first tab of every
        // question.
        foreach ((int option, Toggle toggle) in gradeToggle.Index().Concat(limitedToggle.Index()).Concat(levelToggle.Index()))
            toggle.SetQuietly(option == 0);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardSellBundlePopup>("Custom/Popup_Card_Sell_Bundle", PopupWidth.Medium, Make);

    static void Make(PopupFrame frame, CardSellBundlePopup popup)
    {
        const float Gap = 12, Height = 56;
        popup.WithButtons(frame, hasCancel: true);
        frame.Insert(
            Question(CARD_SELL_BUNDLE_GRADE, [CARD_SELL_BUNDLE_GRADE_C, CARD_SELL_BUNDLE_GRADE_B, CARD_SELL_BUNDLE_GRADE_A],
                out popup.gradeToggle)
                .With(Text.Small(Say(CARD_SELL_BUNDLE_GRADE_SUB), Palette.InkQuiet, TextAlign.Right).Sized(340, 28).At(1, 1)),
            Question(CARD_SELL_BUNDLE_LIMITED, [CARD_SELL_BUNDLE_LIMITED_FALSE, CARD_SELL_BUNDLE_LIMITED_TRUE], out popup.limitedToggle),
            Question(CARD_SELL_BUNDLE_LEVEL, [CARD_SELL_BUNDLE_LEVEL_1, CARD_SELL_BUNDLE_LEVEL_ALL], out popup.levelToggle));
        // The position also picks the grade mark, in step with the cast in Choice.
        foreach ((int grade, Toggle toggle) in popup.gradeToggle.Index())
            toggle.Object.With(Marks.Grade(grade, 36).At(1, 0.5f, -14));

        SceneObject Question(int header, int[] options, out Toggle[] toggles)
        {
            SceneObject row = Row("Options", Gap).Sized(frame.InnerWidth, Height).At(0.5f, 0);
            ToggleGroup group = row.Add<ToggleGroup>();
            toggles = [.. options.Select(text =>
            {
                // The tabs and the gaps between them fill the row exactly: at a width of 600 with
                // three options, each tab is 612 / 3 - 12 = 192 wide, and 3 * 192 + 2 * 12 = 600.
                TicketTab tab = Tickets.Tab(Say(text), icon: null, (frame.InnerWidth + Gap) / options.Length - Gap, Height);
                tab.Group = group;
                tab.Changed = static isOn =>
                {
                    // Changed also reports a tab that is turned off, which must stay silent.
                    if (isOn)
                        SoundFx.Play(SelectSound);
                };
                row.With(tab);
                return tab;
            })];
            // The extra 34 hold the header, which is 28 high, above the row.
            return Box("Question", Text.Row(Say(header)).Sized(176, 28).At(0, 1), row).Sized(frame.InnerWidth, 0).High(Height + 34);
        }
    }
}
