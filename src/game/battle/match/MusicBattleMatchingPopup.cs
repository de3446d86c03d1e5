/*
 * Walks a popup through the phases of an opponent search. OnAwake ties the buttons to the
 * callbacks in Shown, OnBuild fills in the texts and starts from Invalid, and after that the
 * caller moves the view with SetState. SetState chooses the visible panel, updates the stage and
 * gauge, and ends in UpdateText, which can also be called alone to advance the dots. The buttons
 * for giving up and going back only invoke callbacks, so the caller has to answer with the next
 * state.
 */
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Shows the search for an opponent, the question whether to give it up, and its failure.</summary>
public sealed class MusicBattleMatchingPopup : Popup<MusicBattleMatchingPopup.Params>
{
    /// <summary>
    /// Only ReadyToCancel shows the cancel panel. Invalid, ReadyToCancel_BackToMatching and
    /// ReadyToCancel_Cancel leave all three panels hidden in SetState.
    /// </summary>
    public enum STATE
    {
        Invalid, WaitServer, ConnectServer, Matching, MatchingDone, ReadyToCancel, ReadyToCancel_BackToMatching, ReadyToCancel_Cancel,
        MatchingFail,
    }

    public new sealed class Params : Popup.Params
    {
        public string matchingStartText = "", findingUserText = "", findedUserText = "", matchingDoneText = "", matchingWaitText = "";
        public float tipDisplayTerm;
        public TipView.OnMessageCallback? tipOnMessageCallback;
        public string btnReadyToCancelText = "", matchingCancelDescText = "", btnBackToMatchingText = "", btnMatchingCancelText = "";
        public string matchingFailDescText = "", btnMatchingFailText = "";
        public Action? onReadyToCancel, onBackToMatching, onMatchingCancel, onBack;
    }

    const int MostPoints = 3;

    public SceneObject matchingState = null!, matchingCancelState = null!, matchingFailState = null!;
    public MatchingStage stage = null!;
    public FillBar matchingGauge = null!;

    /// <summary>Tells what the search is waiting for, or that an opponent is found.</summary>
    public Label stateText = null!;

    public Label matchingDoneText = null!, matchingCancelDescText = null!, matchingFailDescText = null!, matchingErrorDescText = null!;
    public TipView tip = null!;
    public SceneObject tipRoom = null!;
    public ButtonCache btnReadyToCancel = null!, btnBackToMatching = null!, btnMatchingCancel = null!, btnMatchingFail = null!;
    public ClipPlayer matchingDoneAnimation = null!;

    /// <summary>
    /// The number of dots shown last. It carries over from one state to the next, and is 0 only
    /// until the first text with dots.
    /// </summary>
    int loadingPoint;

    protected override void OnAwake()
    {
        // The lambdas read Shown at the click, not here, so they use the parameters that the popup
        // has by then.
        btnReadyToCancel.button!.Clicked += () => Shown.onReadyToCancel?.Invoke();
        btnBackToMatching.button!.Clicked += () => Shown.onBackToMatching?.Invoke();
        btnMatchingCancel.button!.Clicked += () => Shown.onMatchingCancel?.Invoke();
        btnMatchingFail.button!.Clicked += OnOk;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        btnReadyToCancel.Text = Shown.btnReadyToCancelText;
        btnBackToMatching.Text = Shown.btnBackToMatchingText;
        btnMatchingCancel.Text = Shown.btnMatchingCancelText;
        btnMatchingFail.Text = Shown.btnMatchingFailText;
        matchingDoneText.Text = Shown.matchingDoneText;
        matchingCancelDescText.Text = Shown.matchingCancelDescText;
        matchingFailDescText.Text = Shown.matchingFailDescText;
        // No parameter carries this text, so SetMatchingErrorDesc has to be called after the
        // build, or its text is lost here.
        matchingErrorDescText.Text = "";
        // SetState(Invalid) below does not touch the gauge, so it is emptied here.
        matchingGauge.Part = 0;
        tip.Setup(0, Shown.tipDisplayTerm, Shown.tipOnMessageCallback);
        stage.ShowPlayer();
        SetState(STATE.Invalid);
    }

    protected override void OnClose() => tip.Stop();

    public override void OnBack() => Shown.onBack?.Invoke();

    public void SetState(STATE state)
    {
        bool isDone = state == STATE.MatchingDone;
        matchingState.Active = state is STATE.WaitServer or STATE.ConnectServer or STATE.Matching or STATE.MatchingDone;
        (matchingCancelState.Active, matchingFailState.Active) = (state == STATE.ReadyToCancel, state == STATE.MatchingFail);
        btnReadyToCancel.Interactable = !isDone;
        tipRoom.Active = !isDone;
        matchingDoneText.Object.Active = isDone;
        // The stage keeps searching behind the question whether to give up: isSearching is false
        // only for MatchingDone and MatchingFail.
        stage.Show(isFound: isDone, isSearching: !isDone && state != STATE.MatchingFail);
        // Other states keep the gauge as it is, so going to ReadyToCancel and back to Matching
        // does not lose what SetProgressBar has set.
        if (state is STATE.WaitServer or STATE.MatchingDone)
            SetProgressBar(isDone ? 1 : 0);
        // UpdateText has no text for MatchingDone and leaves stateText alone, so the found text
        // set here stays, without dots.
        if (isDone)
        {
            stateText.Text = Shown.findedUserText;
            matchingDoneAnimation.ForcePlay(rewind: true);
        }

        UpdateText(state);
    }

    public void SetProgressBar(float value) => matchingGauge.Part = value;

    /// <summary>
    /// Lets a caller wait for the end of the animation that SetState(MatchingDone) starts.
    /// </summary>
    public bool IsPlayingMatchingDone() => matchingDoneAnimation.IsPlaying;

    public void SetMatchingErrorDesc(string desc) => matchingErrorDescText.Text = desc;

    /// <summary>Tells what the search is waiting for. Each call shows one dot more.</summary>
    public void UpdateText(STATE state)
    {
        string? text = state switch
        {
            STATE.WaitServer => Shown.matchingWaitText,
            STATE.ConnectServer => Shown.matchingStartText,
            STATE.Matching => Shown.findingUserText,
            _ => null,
        };
        // The new count is stored and used at once: 2 becomes 2 % 3 + 1 = 3, and 3 becomes 3 % 3 +
        // 1 = 1. A state without a text changes neither the label nor the count.
        if (text != null)
            stateText.Text = text + new string('.', loadingPoint = loadingPoint % MostPoints + 1);
    }
}
