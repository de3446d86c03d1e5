/*
 * Switches the sections of the title on and off, writes their texts, and turns taps into events
 * for the scene's controller. TitleTemplate fills the public fields, then WakeUp hides the
 * sections until a Show method asks for one. Showing a section does not hide another, so the
 * caller pairs each Show with its Hide. The two consent flags and the highest progress so far are
 * kept here between calls.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Everything that the title shows above its picture: emblems, terms, the progress of downloads, and the start button.</summary>
public sealed partial class TitleView : SceneView
{
    /// <summary>
    /// The events raised here carry the view's object, except AgreeTerms, which carries a bool, so
    /// a receiver has to look at the event before it casts the value.
    /// </summary>
    public enum EVENT
    {
        LinkTerms, CheckTerms, UncheckTerms,

        /// <summary>Raised with whether both boxes are checked.</summary>
        AgreeTerms, NewGame, DownloadConfirm, Login, LinkPolicy, CheckPolicy, UncheckPolicy,
    }

    public enum LOADING_TYPE { LoadingAsset, Download, Updating, Loading }

    /// <summary>
    /// These fields are null until TitleTemplate has set them, which it does before it adds the
    /// view to the scene.
    /// </summary>
    public SceneObject introBase = null!;
    public ClipPlayer introAnim = null!;
    public TitleEmblemView introEmblem = null!;

    public SceneObject termsBase = null!;
    public Button btnTerms = null!, btnPolicy = null!;
    public SceneObject termsCheck = null!, policyCheck = null!;
    public Label terms = null!, policy = null!, fontHint = null!;
    public ButtonCache btnAgree = null!;

    public SceneObject loadingBase = null!;
    public TipView tip = null!;
    public FillBar loadingGauge = null!;
    public SceneObject downloadTypeBase = null!, updatingTypeBase = null!, loadingTypeBase = null!, loadingAssetTypeBase = null!;
    public Label downloadWaitText = null!, downloadText = null!, downloadPercent = null!, updatingText = null!, updatingPercent = null!;
    public Label loadingText = null!, loadingAssetText = null!, loadingAssetPercent = null!;

    public SceneObject mainBase = null!, waitingBase = null!;
    public Label mainLine = null!;
    public ButtonCache btnStart = null!, btnDownload = null!;
    public Label version = null!;

    bool isTermCheck, isPolicyCheck;
    /// <summary>
    /// Lies below the lowest progress, so that a first update of 0 still passes the check in
    /// UpdateLoadingGauge and writes "0%".
    /// </summary>
    float curProgress = -1;

    public bool IsShowTitleIntro => introBase.Active;
    public bool IsIntroAnimCompleted => !introAnim.IsPlaying;
    public bool IsShowVersion => version.Object.Active;
    public bool IsTouchToStart => mainBase.Active || waitingBase.Active;

    // Not at the first frame, since the scene's controller may have shown a part before that.
    protected override void WakeUp()
    {
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)[introBase, termsBase, loadingBase, mainBase, waitingBase, version.Object])
            part.Active = false;
    }

    /// <summary>Writes the captions in the language that is chosen now.</summary>
    public void ShowCaptions()
    {
        // Only the loading panel is written here. The buttons, the main line and the terms get
        // their texts when they are shown.
        downloadWaitText.Text = loadingAssetText.Text = Say(LocaleCodes.FIRST_DOWNLOAD_PLEASE_WAIT);
        downloadText.Text = Say(LocaleCodes.FIRST_DOWNLOAD_MSG);
        updatingText.Text = Say(LocaleCodes.UPDATING_MSG);
        loadingText.Text = Say(LocaleCodes.LOADING_MSG);
    }

    /// <summary>
    /// The paths may be null, which shows the strip without setting emblems. Once the emblems are
    /// set up, later calls leave them as they are.
    /// </summary>
    public void ShowIntro(IReadOnlyList<WWWFile.DownloadPath>? paths)
    {
        introBase.Active = true;
        if (paths != null && !introEmblem.IsSetup)
            introEmblem.SetEmblem(paths);
    }

    /// <summary>
    /// Each opening starts with both boxes unchecked, and so with the agree button disabled.
    /// </summary>
    public void ShowTerms()
    {
        termsBase.Active = true;
        (isTermCheck, isPolicyCheck) = (false, false);
        btnAgree.Text = Say(LocaleCodes.TERMS_TEXT);
        fontHint.Text = Letters.HintForSystem;
        ShowChecks();
    }

    public void HideTerms() => termsBase.Active = false;

    /// <summary>
    /// Carries both flags to the screen, so it has to run after each change of them. With the terms
    /// checked and the policy not, one mark shows and the agree button stays disabled.
    /// </summary>
    void ShowChecks()
    {
        (termsCheck.Active, policyCheck.Active) = (isTermCheck, isPolicyCheck);
        terms.Text = Say(isTermCheck ? LocaleCodes.TERMS_SPRITE_AGREE : LocaleCodes.TERMS_SPRITE_DISAGREE);
        policy.Text = Say(isPolicyCheck ? LocaleCodes.POLICY_SPRITE_AGREE : LocaleCodes.POLICY_SPRITE_DISAGREE);
        btnAgree.Interactable = isTermCheck && isPolicyCheck;
    }

    /// <summary>
    /// The flag flips first, so the marks and the event both tell the new state.
    /// </summary>
    public void OnCheck()
    {
        isTermCheck = !isTermCheck;
        ShowChecks();
        DoEvent(isTermCheck ? EVENT.CheckTerms : EVENT.UncheckTerms, Object);
    }

    public void OnCheckPolicy()
    {
        isPolicyCheck = !isPolicyCheck;
        ShowChecks();
        DoEvent(isPolicyCheck ? EVENT.CheckPolicy : EVENT.UncheckPolicy, Object);
    }

    /// <summary>
    /// Reads the flags again, so a call that does not come from the button still reports false
    /// while a box is unchecked.
    /// </summary>
    public void OnAgree() => DoEvent(EVENT.AgreeTerms, isTermCheck && isPolicyCheck);
    public void OnLink() => DoEvent(EVENT.LinkTerms, Object);
    public void OnLinkPolicy() => DoEvent(EVENT.LinkPolicy, Object);
    public void OnNewGame() => DoEvent(EVENT.NewGame, Object);
    public void OnDownloadConfirm() => DoEvent(EVENT.DownloadConfirm, Object);

    /// <summary>
    /// Leaves the captions as the last call with a type set them.
    /// </summary>
    public void ShowLoading() => loadingBase.Active = true;

    /// <summary>
    /// Activates one caption out of four. UpdateLoadingGauge later reads these same switches to
    /// find the label for its number. LoadingAsset has no gauge, only the number in its row.
    /// </summary>
    public void ShowLoading(LOADING_TYPE type)
    {
        ShowLoading();
        downloadTypeBase.Active = type == LOADING_TYPE.Download;
        updatingTypeBase.Active = type == LOADING_TYPE.Updating;
        loadingTypeBase.Active = type == LOADING_TYPE.Loading;
        loadingAssetTypeBase.Active = type == LOADING_TYPE.LoadingAsset;
        loadingGauge.Object.Active = type != LOADING_TYPE.LoadingAsset;
    }

    public void HideLoading() => loadingBase.Active = false;

    /// <summary>
    /// Needed before a second run: after a run that ended at 1, every further update would be
    /// dropped as no progress.
    /// </summary>
    public void StartLoadingGauge() => (loadingGauge.Part, curProgress) = (0, -1);

    /// <summary>From 0 to 1; it never goes back.</summary>
    public void UpdateLoadingGauge(float progress)
    {
        progress = Math.Clamp(progress, 0, 1);
        if (progress <= curProgress)
            return;

        curProgress = progress;
        loadingGauge.Part = progress;
        // The format multiplies by 100 and keeps at most one decimal: 0.4567 gives "45.7%" and 0.5
        // gives "50%". The type Loading has no number, so only its gauge moves.
        string percent = progress.ToString("0.#%", CultureInfo.InvariantCulture);
        if (downloadTypeBase.Active)
            ShowPair(downloadText, downloadPercent, percent);
        else if (updatingTypeBase.Active)
            ShowPair(updatingText, updatingPercent, percent);
        else if (loadingAssetTypeBase.Active)
            loadingAssetPercent.Text = percent;
    }

    /// <summary>Places a caption and a number side by side in the middle, as if they were one text.</summary>
    static void ShowPair(Label caption, Label number, string text)
    {
        // The number is written first, since its wanted width depends on its text. With a caption
        // of 100 and a number of 40, the pair is 148 wide: the caption starts at -74 and the
        // number at -74 + 100 + 8 = 34.
        number.Text = text;
        const float Gap = 8;
        float start = -(caption.WantedWidth + Gap + number.WantedWidth) / 2;
        MoveTo(caption, start);
        MoveTo(number, start + caption.WantedWidth + Gap);
    }

    /// <summary>
    /// Replaces X and keeps Y. X is the label's left edge, as TitleTemplate.Part sets the pivot
    /// there.
    /// </summary>
    static void MoveTo(Label label, float x)
    {
        RectTransform place = label.Object.Rect!;
        place.AnchoredPosition = place.AnchoredPosition with { X = x };
    }

    public void ShowWaiting()
    {
        btnDownload.Text = Say(LocaleCodes.TITLE_DOWNLOAD_BTN);
        waitingBase.Active = true;
    }

    public void HideWaiting() => waitingBase.Active = false;

    public void ShowMain()
    {
        btnStart.Text = Say(LocaleCodes.TITLE_START_BTN);
        mainLine.Text = Say(LocaleCodes.TITLE_MAIN_LINE);
        mainBase.Active = true;
    }

    public void HideMain() => mainBase.Active = false;

    public void ShowVersion(string text)
    {
        version.Text = text;
        version.Object.Active = true;
    }
}
