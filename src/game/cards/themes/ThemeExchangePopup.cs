/*
 * Presents an exchange in two states, ready and result, which ShowResult switches between. OnBuild
 * resets the popup to the ready state with the old card, and the exchange button passes the popup
 * to the opener's onExchange. When the opener has a new card, it calls RefreshCard, which plays
 * the flip clip and starts a routine that waits for its end before enabling OK. Both cards are
 * sides of one CardFlip, so the turn itself replaces the old picture with the new one.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>Shows a card beside a theme changer. During the exchange the card spins, and stops with its new theme.</summary>
public sealed class ThemeExchangePopup : Popup<ThemeExchangePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required CardLargeView.Params cardParam;
        public required string btnExchangeText;

        /// <summary>How many theme changers the player has.</summary>
        public int changers;

        public required Action<ThemeExchangePopup> onExchange;
    }

    /// <summary>
    /// ReadyX is both the resting place set by OnBuild and the clip's first position, so the card
    /// doesn't jump when the spin starts. The angle likewise starts at 180 in both. It ends at
    /// 1080, three full circles, so the card makes two and a half turns from rear to front.
    /// </summary>
    const float CardScale = 0.8f, StageHeight = 296, ReadyX = -116, SpinTime = 1.5f;

    /// <summary>The card begins with its rear, which shows the old picture, towards the player.</summary>
    static readonly Clip flip = new Clip("Flip", SpinTime + 0.3f)
        .Write<CardFlip, float>("Flip", static (card, angle) => card.Angle = angle, (0, 180, Easing.InOut), (SpinTime, 1080))
        .Move("Flip", (0, new Vector2(ReadyX, 0), Easing.Out), (0.5f, Vector2.Zero))
        .Fade("Rays", (0, 0), (SpinTime - 0.4f, 0.15f, Easing.Out), (SpinTime, 0.7f))
        .Turn("Rays", (0, 90, Easing.Out), (SpinTime + 0.3f, 0));

    readonly CardLargeView beforeCard = CardPieces.Large(CardScale), afterCard = CardPieces.Large(CardScale);
    readonly Label changers = Text.Number(size: 20, color: Palette.Paper, align: TextAlign.Center).Named("Changers");
    CardFlip resultCardBase = null!;
    SceneObject ready = null!, resultLights = null!, rays = null!;
    ClipPlayer resultAnim = null!;
    ButtonCache btnExchange = null!;

    /// <summary>
    /// Shown is read at the press, so a single handler serves whichever parameters are current.
    /// </summary>
    protected override void OnAwake() => btnExchange.button!.Clicked += () => Shown.onExchange(this);

    protected override void OnBuild()
    {
        base.OnBuild();
        // A routine left from an earlier showing could otherwise enable OK and write its message
        // over the new one.
        StopRoutines();
        resultAnim.Stop();
        ShowResult(false);
        beforeCard.Refresh(Shown.cardParam);
        // The clip leaves the card centred with its front showing, so angle and position are both
        // put back here.
        resultCardBase.Angle = 180;
        resultCardBase.Object.Rect!.AnchoredPosition = new Vector2(ReadyX, 0);
        (btnExchange.Text, changers.Text) = (Shown.btnExchangeText, $"{Shown.changers}");
    }

    /// <summary>Shows the new card. OK works when the card has stopped.</summary>
    public void RefreshCard(CardLargeView.Params cardParam, string themeName)
    {
        ShowResult(true);
        afterCard.Refresh(cardParam);
        // The clip has to play before the routine starts, or Finish could find nothing playing and
        // enable OK at once.
        resultAnim.Play(flip.Name);
        StartRoutine(Finish());

        System.Collections.IEnumerator Finish()
        {
            // The clip lasts 1.8 seconds, because the rays go on turning for 0.3 after the card
            // has stopped.
            while (resultAnim.IsPlaying)
                yield return null;

            afterCard.ShowReflection();
            BtnOkEnable = true;
            MessageString = LocaleText.Fill(Storage.LocaleCodes.THEME_EXCHANGE_POP_RESULT, themeName);
        }
    }

    void ShowResult(bool isResult)
    {
        ready.Active = !isResult;
        resultLights.Active = isResult;
        rays.Active = isResult;
        BtnCancelVisible = !isResult;
        BtnOkVisible = isResult;
        // OK is disabled in both states, even when it becomes visible; only Finish enables it.
        BtnOkEnable = false;
        btnExchange.SetActive(!isResult);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ThemeExchangePopup>("Custom/Popup_Theme_Exchange", PopupWidth.Medium, Make);

    static void Make(PopupFrame frame, ThemeExchangePopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        popup.btnExchange = new ButtonCache(frame.AddButton("BtnExchange", ButtonLook.Primary).Object);
        popup.resultCardBase = CardFlip.Build(front: popup.afterCard, rear: popup.beforeCard);
        // The clip's fade and turn tracks use the name "Rays", so the two must stay the same.
        popup.rays = Picture("Rays", CardArt.Rays, Palette.Dusk).Sized(620, 620);
        popup.ready = Box("Ready",
            Picture("Light", Shapes.Glow).Sized(300, 300).MiddleAt(0.5f, 0.5f, 140, 16),
            Icon("i-plus", Palette.PaperQuiet, 36).MiddleAt(0.5f, 0.5f, 26, 16),
            Good("c-theme", 128).MiddleAt(0.5f, 0.5f, 140, 16), popup.changers.Sized(120, 30).MiddleAt(0.5f, 0.5f, 140, -70)).Filling();
        // The streams share one starting point but sway in opposite directions, as isReverse
        // changes the sign of the sideways speed.
        popup.resultLights = Box("Lights",
            ThemeParticleVelocity.Build(isReverse: true, Palette.Marigold).MiddleAt(0.5f, 0),
            ThemeParticleVelocity.Build(isReverse: false, Palette.FocusOnNight).MiddleAt(0.5f, 0)).Filling();

        SceneObject stage =
            Spotlight.Stage(frame.InnerWidth, StageHeight, popup.rays, popup.ready, popup.resultLights, popup.resultCardBase);
        // The clip must be added here, since RefreshCard plays it by name.
        popup.resultAnim = stage.Add<ClipPlayer>().Add(flip);
        frame.Insert(stage);
        frame.MessageBase.Get<LayoutElement>()!.MinHeight = 52;
    }
}
