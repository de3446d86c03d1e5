/*
 * Registers and lays out the popups for the search and for the waiting line. Register ties each
 * popup type to its path and to the method that builds it. Those methods create the widgets and
 * store them in the popup's fields, which the popup's own code relies on. Both put a MatchingStage
 * above their texts.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>Builds the two popups that come before a battle: the search and the waiting line.</summary>
static class MatchingTemplates
{
    /// <summary>The three pages of the search have one height, so that the popup doesn't jump.</summary>
    const float FaceHeight = 196;

    /// <summary>Plays when an opponent is found. The loading scene starts after it.</summary>
    static readonly Clip matchingDone = new Clip("Done", 1.5f).Scale("", (0, 0.6f, Easing.Overshoot), (0.3f, 1));

    /// <summary>
    /// The runtime calls this before other code of the module is used, so the templates are there
    /// without an explicit call.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<MusicBattleMatchingPopup>("Custom/Popup_MusicBattle_Matching", PopupWidth.Medium, Matching);
        Popup.AddTemplate<MusicBattleMatchingWaitPopup>("Custom/Popup_MusicBattle_MatchingWait", PopupWidth.Medium, WaitLine);
    }

    static void Matching(PopupFrame frame, MusicBattleMatchingPopup popup)
    {
        float width = frame.InnerWidth;
        Label tip = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Filling();
        popup.stage = MatchingStage.Build(width);
        popup.stateText = Text.Button().Named("State").Sized(width, 32).At(0.5f, 1);
        popup.matchingGauge = Bars.Progress(width, 14, Palette.Marigold, gleams: true).At(0.5f, 1, 0, -42);
        // TipView gets the same label that the box shows, so the tips it sets appear here.
        popup.tip = Box("Tip", tip).Filling().Add(new TipView { message = tip });
        popup.matchingDoneText = Text.Header(color: Palette.Info).Named("Done").Filling();
        popup.matchingCancelDescText = Text.Button().Named("Question").Sized(width, 104).At(0.5f, 1);
        popup.matchingFailDescText = Text.Body().Named("Failure").Sized(width, 84).At(0.5f, 1);
        popup.matchingErrorDescText = Text.Small(color: Palette.Error, align: TextAlign.Center).Sized(width, 32).At(0.5f, 1, 0, -84);
        // The page's single button sits in the middle. The cancel page has two, 214 wide at -115
        // and 115, which leaves 16 between them.
        popup.btnReadyToCancel = Button("BtnReadyToCancel", ButtonLook.Quiet, 0);
        popup.btnMatchingCancel = Button("BtnMatchingCancel", ButtonLook.Quiet, -115);
        popup.btnBackToMatching = Button("BtnBackToMatching", ButtonLook.Primary, 115);
        popup.btnMatchingFail = Button("BtnMatchingFail", ButtonLook.Primary, 0);
        // Only prepared here, since the text must not play before an opponent is found.
        popup.matchingDoneAnimation = popup.matchingDoneText.Object.Plays(matchingDone, atOnce: false);
        popup.tipRoom = Box("TipRoom", popup.tip).Filling();
        // The tip and the done text fill the same line, so they would overlap if both were shown.
        popup.matchingState = Box("Matching",
            popup.stateText, popup.matchingGauge, Box("Line", popup.tipRoom, popup.matchingDoneText).Sized(width, 52).At(0.5f, 1, 0, -66),
            popup.btnReadyToCancel.gameObject!).Filling();
        popup.matchingCancelState = Box("Cancel",
            popup.matchingCancelDescText, popup.btnMatchingCancel.gameObject!, popup.btnBackToMatching.gameObject!).Filling();
        popup.matchingFailState = Box("Fail",
            popup.matchingFailDescText, popup.matchingErrorDescText, popup.btnMatchingFail.gameObject!).Filling();
        // The three pages lie on top of each other in one box; one of them is meant to be active
        // at a time.
        frame.Insert(popup.stage,
            Box("Faces", popup.matchingState, popup.matchingCancelState, popup.matchingFailState)
                .Sized(width, FaceHeight).High(FaceHeight));
        // The frame's own button row is off because the pages bring their own buttons.
        frame.Buttons.Active = false;

        static ButtonCache Button(string name, ButtonLook look, float x) =>
            new(Buttons.Make(look, width: 214, height: 64).Named(name).At(0.5f, 0, x).Object);
    }

    static void WaitLine(PopupFrame frame, MusicBattleMatchingWaitPopup popup)
    {
        float width = frame.InnerWidth;
        popup.stage = MatchingStage.Build(width);
        popup.userWaitingText = Text.Header(color: Palette.Info).Named("Waiting").Sized(width, 36).At(0.5f, 1);
        popup.tipText = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Tip").Sized(width, 28).At(0.5f, 0);
        // Unlike the search, this popup has one unchanging button, so it uses the frame's row.
        popup.btnCancel = new ButtonCache(frame.AddButton("BtnCancel", ButtonLook.Quiet).Object);
        // The stage goes in first, and the line with the state and the tip follows as a block of
        // its own.
        frame.InsertFirst(popup.stage);
        frame.Insert(Box("Line", popup.userWaitingText, popup.tipText).Sized(width, 68).High(68));
        popup.WithMessage(frame, remarks: 0);
    }
}
