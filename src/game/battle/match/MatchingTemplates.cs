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

    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Prefabs/Popup/" + MusicBattleMatchingPopup.Template, Matching);
        Templates.Add("Prefabs/Popup/" + MusicBattleMatchingWaitPopup.Template, WaitLine);
    }

    static SceneObject Matching()
    {
        var frame = new PopupFrame("Popup_MusicBattle_Matching", PopupWidth.Medium);
        float width = frame.InnerWidth;
        Label tip = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Filling();
        var popup = new MusicBattleMatchingPopup
        {
            stage = MatchingStage.Build(width),
            stateText = Text.Button().Named("State").Sized(width, 32).At(0.5f, 1),
            matchingGauge = Bars.Progress(width, 14, Palette.Marigold, gleams: true).At(0.5f, 1, 0, -42),
            tip = Box("Tip", tip).Filling().Add(new TipView { message = tip }),
            matchingDoneText = Text.Header(color: Palette.Info).Named("Done").Filling(),
            matchingCancelDescText = Text.Button().Named("Question").Sized(width, 104).At(0.5f, 1),
            matchingFailDescText = Text.Body().Named("Failure").Sized(width, 84).At(0.5f, 1),
            matchingErrorDescText = Text.Small(color: Palette.Error, align: TextAlign.Center).Sized(width, 32).At(0.5f, 1, 0, -84),
            btnReadyToCancel = Button("BtnReadyToCancel", ButtonLook.Quiet, 0),
            btnMatchingCancel = Button("BtnMatchingCancel", ButtonLook.Quiet, -115),
            btnBackToMatching = Button("BtnBackToMatching", ButtonLook.Primary, 115),
            btnMatchingFail = Button("BtnMatchingFail", ButtonLook.Primary, 0),
        };
        popup.matchingDoneAnimation = popup.matchingDoneText.Object.Plays(matchingDone, atOnce: false);
        popup.tipRoom = Box("TipRoom", popup.tip).Filling();
        popup.matchingState = Box("Matching",
            popup.stateText, popup.matchingGauge, Box("Line", popup.tipRoom, popup.matchingDoneText).Sized(width, 52).At(0.5f, 1, 0, -66),
            popup.btnReadyToCancel.gameObject!).Filling();
        popup.matchingCancelState = Box("Cancel",
            popup.matchingCancelDescText, popup.btnMatchingCancel.gameObject!, popup.btnBackToMatching.gameObject!).Filling();
        popup.matchingFailState = Box("Fail",
            popup.matchingFailDescText, popup.matchingErrorDescText, popup.btnMatchingFail.gameObject!).Filling();
        frame.Insert(popup.stage,
            Box("Faces", popup.matchingState, popup.matchingCancelState, popup.matchingFailState)
                .Sized(width, FaceHeight).High(FaceHeight));
        frame.Buttons.Active = false;
        return frame.Serve(popup).Object;

        static ButtonCache Button(string name, ButtonLook look, float x) =>
            new(Buttons.Make(look, width: 214, height: 64).Named(name).At(0.5f, 0, x).Object);
    }

    static SceneObject WaitLine()
    {
        var frame = new PopupFrame("Popup_MusicBattle_MatchingWait", PopupWidth.Medium);
        float width = frame.InnerWidth;
        var popup = new MusicBattleMatchingWaitPopup
        {
            stage = MatchingStage.Build(width),
            userWaitingText = Text.Header(color: Palette.Info).Named("Waiting").Sized(width, 36).At(0.5f, 1),
            tipText = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Tip").Sized(width, 28).At(0.5f, 0),
            btnCancel = new ButtonCache(frame.AddButton("BtnCancel", ButtonLook.Quiet).Object),
        };
        frame.InsertFirst(popup.stage);
        frame.Insert(Box("Line", popup.userWaitingText, popup.tipText).Sized(width, 68).High(68));
        return frame.Serve(popup).WithMessage(frame, remarks: 0).Object;
    }
}
