using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>
/// The animation of an upgrade. The material flies into the card until the server has answered, then the result of each material is shown.
/// </summary>
public sealed class CardIntensifyPopup : Popup<CardIntensifyPopup.Params>, IEachFrame
{
    public const string Template = "Custom/Popup_Card_Intensify", TemplateOfR = "Custom/Popup_Card_Intensify_R";

    /// <summary>The names of the clips.</summary>
    internal const string ANIM_ARROW = "Arrow", ANIM_STARTING = "Starting", ANIM_SUCCEED = "Succeed", ANIM_FAILED = "Failed";

    public enum STATE
    {
        /// <summary>Waiting for the server's answer.</summary>
        Arrow,

        /// <summary>The server has accepted, and the material's last flight is ending.</summary>
        Starting,
        Result,
    }

    public new sealed class Params : Popup.Params
    {
        public required string tryText;
        public required int price;

        /// <summary>Whether the card was at its top level before the upgrade, which then raises the grade.</summary>
        public bool isMaxLevel;

        public required CardLargeView.Params selectedCardParams;
        public required List<CardLargeView.Params> materialCardParams;
        public required Action<CardIntensifyPopup> onEventTry;

        /// <summary>Sets <see cref="NewCard"/> and <see cref="Stat"/> for the next result, a success or not.</summary>
        public required Action<CardIntensifyPopup, bool> onResult;
    }

    public ClipPlayer anim = null!;
    public CardLargeView selectedCard = null!, materialCard = null!, spentCard = null!;
    public Label header = null!, more = null!;
    public ButtonCache btnTry = null!;

    /// <summary>A mark for each material, which shows its result after the animation.</summary>
    public Image[] outcomeMarks = [];

    List<bool> contextList = [];
    int index;

    public STATE State { get; private set; }
    public CardLargeView NewCard { get; set; } = null!;
    public CardStatInfoView Stat { get; set; } = null!;

    protected override void OnAwake() => btnTry.button!.Clicked += OnTry;

    protected override void OnBuild()
    {
        base.OnBuild();
        State = STATE.Arrow;
        index = 0;
        contextList = [];
        btnTry.Text = Shown.tryText;
        btnTry.Price = Shown.price.ToCommaSeparatedStringI();
        BtnOkVisible = false;
        btnTry.SetActive(true);
        more.Text = $"×{Shown.materialCardParams.Count}";
        more.Transform.Parent!.Object.Active = Shown.materialCardParams.Count > 1;
        ShowPlain(selectedCard, Shown.selectedCardParams);
        ShowPlain(materialCard, Shown.materialCardParams[0]);
        anim[ANIM_STARTING]!.Wrap = ClipWrap.Loop;
        Play(ANIM_ARROW);
    }

    /// <summary>Starts the upgrade. The popup stays until the server has answered: the opener has to know the result.</summary>
    void OnTry()
    {
        if (!btnTry.IsActive)
            return;

        SoundFx.Play(AssetControl.SOUND_POWERUP);
        btnTry.SetActive(false);
        Shown.backBtnLock = true;
        BtnCancelEnable = false;
        BtnXVisible = false;
        Play(ANIM_STARTING);
        Shown.onEventTry(this);
    }

    /// <param name="outcomes">For each material that was spent, whether it succeeded.</param>
    public void IntensifyResult(List<bool> outcomes)
    {
        (State, contextList) = (STATE.Starting, outcomes);
        ClipState flight = anim[ANIM_STARTING]!;
        (flight.Time, flight.Wrap) = (flight.Time % flight.Length, ClipWrap.Once);
    }

    /// <summary>Called if the server has refused. The popup can be closed again, but not tried again.</summary>
    public void IntensifyRefused()
    {
        Shown.backBtnLock = false;
        BtnCancelEnable = true;
        BtnXVisible = true;
        Play(ANIM_ARROW);
    }

    public void EachFrame()
    {
        if (State != STATE.Starting || anim.IsPlaying)
            return;

        State = STATE.Result;
        BtnCancelVisible = false;
        BtnOkVisible = true;
        BtnXVisible = true;
        OpenResultLayout();
    }

    public override void OnBack()
    {
        if (State == STATE.Result)
            OnClick(btnOk!.gameObject);
        else
            base.OnBack();
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        if (!IsOK)
            return true;
        if (State != STATE.Result || anim.IsPlaying)
            return false;
        if (index >= contextList.Count)
            return true;

        OpenResultLayout();
        return false;
    }

    void OpenResultLayout()
    {
        bool isSuccess = contextList[index];
        if (isSuccess)
            VoiceControl.TryPlay(Shown.isMaxLevel ? VoiceControl.VoiceType.Card_Upgrade : VoiceControl.VoiceType.Card_PowerUp);
        SoundFx.Play(isSuccess ? AssetControl.SOUND_POWERUPSUCCESS : AssetControl.SOUND_POWERUPFAIL);

        header.Text = Say(isSuccess ? CARD_INTENSIFY_POP_SUCCEED : CARD_INTENSIFY_POP_FAILED);
        header.Style = header.Style with { Color = isSuccess ? Palette.Marigold : Palette.PaperQuiet };
        ShowPlain(spentCard, Shown.materialCardParams[index]);
        Shown.onResult(this, isSuccess);
        if (isSuccess)
            NewCard.ShowReflection();
        foreach ((int turn, Image mark) in outcomeMarks.Index())
        {
            mark.Object.Active = turn < contextList.Count && contextList.Count > 1;
            mark.Sprite = IntensifyTemplate.OutcomeMark(turn <= index && turn < contextList.Count ? contextList[turn] : null);
        }

        Play(isSuccess ? ANIM_SUCCEED : ANIM_FAILED);
        BtnOkString = ++index < contextList.Count ? Say(CARD_INTENSIFY_POP_BTN_NEXT) : Shown.btnOkText!;
    }

    void Play(string clip)
    {
        anim.Stop();
        anim.Play(clip);
    }

    static void ShowPlain(CardLargeView card, CardLargeView.Params p)
    {
        card.Refresh(p);
        card.EffectVisible = false;
    }
}
