/*
 * Asks how a practice payment is to end and passes the answer on as a Choice. Ask sends the price
 * along as extraData, and OnBuild writes it into the label that the template has made. The
 * template adds a grid of mishap buttons, each of which stores its Choice as the selected index,
 * from which Ask reads it back.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The payment dialog of the practice store. Like a platform's own dialog, it appears above the busy overlay.</summary>
public sealed class PracticeStorePopup : Popup
{
    /// <summary>
    /// The numbers travel through the popup as button indexes, so Wait goes out as 3 and is cast
    /// back from 3.
    /// </summary>
    public enum Choice { Cancel, Pay, Fail, Wait, Spoil, Twice }

    static readonly NoticeTexts texts = new(
        STORE_BUY_POP_ICON, PRACTICE_STORE_TITLE, PRACTICE_STORE_MSG, PRACTICE_STORE_PAY, STORE_BUY_POP_BTN_CANCEL);

    static readonly (Choice Choice, int Text)[] mishaps =
    [
        (Choice.Fail, PRACTICE_STORE_FAIL), (Choice.Wait, PRACTICE_STORE_WAIT), (Choice.Spoil, PRACTICE_STORE_SPOIL),
        (Choice.Twice, PRACTICE_STORE_TWICE),
    ];

    Label price = null!;

    public override bool IsAwaitedByBusy => true;

    /// <summary>
    /// The confirming button means Pay whatever index is selected. Only other answers are read from
    /// the index.
    /// </summary>
    public static void Ask(string price, Action<Choice> chosen) => ViewControl.OpenPopup<PracticeStorePopup>(
        texts.Into(new Params { foremost = true, recycle = false, hideScene = false, extraData = price }),
        (_, answer) => chosen(answer.isOk ? Choice.Pay : (Choice)answer.selectedButtonIndex));

    protected override void OnBuild()
    {
        base.OnBuild();
        price.Text = $"{paramBuffer!.extraData}";
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<PracticeStorePopup>(
        "Custom/Popup_PracticeStore", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        popup.price = Text.Number(size: 44, align: TextAlign.Center).Named("Price").Filling(12, 4, 12, 4);
        frame.InsertFirst(Tickets.Tile("Bill", 260, 76, popup.price).High(76));

        // The height fits two rows of buttons: 40 + 12 + 40 = 92. A fifth mishap would need a
        // third row and more height.
        SceneObject others = SceneObject.WithRect("Mishaps").Sized(frame.InnerWidth, 92).High(92);
        // Each column gives up half of the 12 wide gap. At an inner width of 400, that is 194 + 12
        // + 194.
        others.Add(new Grid { Columns = 2, CellSize = new Vector2(frame.InnerWidth / 2 - 6, 40), Spacing = new Vector2(12) });
        foreach ((Choice choice, int text) in mishaps)
        {
            // These two choices are only for the game's developers, so they are less conspicuous.
            ButtonLook look = choice is Choice.Spoil or Choice.Twice
                ? ButtonLook.Quiet with { Face = Color.Clear, Lip = Color.Clear, Text = Palette.InkQuiet } : ButtonLook.Quiet;
            TicketButton button = Buttons.Make(look, Say(text), height: 40).Named($"Btn{choice}");
            button.Clicked = () =>
            {
                // The index has to be set before OnClick, because the answer is read from it once
                // the popup ends.
                popup.SelectButtonIndex = (int)choice;
                popup.OnClick(button);
            };
            others.With(button);
        }
        Label hint = Text.Caption(Say(PRACTICE_STORE_OTHER), align: TextAlign.Center).Sized(frame.InnerWidth, 18);
        frame.Insert(hint.Object.High(18), others);
    });
}
