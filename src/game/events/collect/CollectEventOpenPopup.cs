/*
 * Plays the opening of one collect event box and then closes itself. The template holds a normal
 * and a premium box, and OnBuild turns on the one that Params asks for. The normal box starts to
 * open at once, while the premium one idles until the player taps or goes back. Both ways lead
 * through OnBack, which plays the "Open" clip once and closes the popup when the clip is over.
 * Only then does the caller of Open get its callback.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>A box that shakes and bursts open, and then closes its popup. A premium one waits for a tap.</summary>
public sealed class CollectEventOpenPopup : Popup<CollectEventOpenPopup.Param>
{
    const float StageHeight = 380;

    /// <summary>
    /// The box swells from 1 to 1.06 and is back at 1 after 1.4 seconds, so the loop has no jump.
    /// The burst is held at size 0, which keeps it hidden until the box opens.
    /// </summary>
    static readonly Clip idles = new Clip("Idle", 1.4f, ClipWrap.Loop)
        .Scale("Box", (0, 1, Easing.InOut), (0.7f, 1.06f, Easing.InOut), (1.4f, 1))
        .Scale("Burst", (0, 0), (1.4f, 0));

    public sealed class Param : Params
    {
        public bool isPremium;
    }

    public ClipPlayer normalAnim = null!, premiumAnim = null!;
    public Label touchText = null!;

    Button touch = null!;
    /// <summary>
    /// Set by the first OnBack that passes its test, and not set back in this class, so an instance
    /// plays a single opening.
    /// </summary>
    bool isOpening;

    public override Button TouchedAnywhere => touch;
    bool IsPremium => Shown.isPremium;

    public static void Open(bool isPremium, Action closed) => ViewControl.OpenPopup<CollectEventOpenPopup>(
        new Param { isPremium = isPremium, useBtnX = false, recycle = false }, (_, _) => closed());

    /// <summary>A shut box, with its lid as a part of its own.</summary>
    public static SceneObject Box(bool isPremium, float size)
    {
        // The names "Box" and "Lid" are the paths by which the clips find these parts, so they
        // must change together.
        string drawing = isPremium ? "box-premium" : "box-basic";
        return Pieces.Box("Box", Pieces.Good(drawing, size), Pieces.Good(drawing + "-lid", size).Named("Lid")).Sized(size, size);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CollectEventOpenPopup>(
        "Custom/Popup_CollectEvent_Open", PopupWidth.Medium, static (frame, popup) =>
    {
        (popup.normalAnim, popup.premiumAnim) = (Show(isPremium: false), Show(isPremium: true));
        popup.touchText = Text.Button(color: Palette.Paper).Named("Hint").Sized(400, 32).At(0.5f, 1, 0, -20);
        SceneObject touch = Pieces.Box("BtnTouch").Filling();
        touch.Add<TouchArea>();
        popup.touch = touch.Add(new Button { Transition = ControlTransition.None, Clicked = popup.OnBack });
        frame.Insert(Spotlight.Stage(frame.InnerWidth, StageHeight,
            Spotlight.Light(180), popup.normalAnim, popup.premiumAnim, popup.touchText, touch));
        frame.Buttons.Active = false;
    });

    /// <summary>
    /// The shaking grows from 7 to 11 degrees and ends at 0.5 seconds. Until then equal keys hold
    /// the lid shut and the burst at size 0. After that the lid flies off and the burst spreads.
    /// </summary>
    static ClipPlayer Show(bool isPremium)
    {
        Clip opens = new Clip("Open", 1.3f)
            .Turn("Box", (0, 0), (0.1f, 7), (0.2f, -8), (0.3f, 10), (0.4f, -11), (0.5f, 0))
            .Scale("Box", (0, 1, Easing.InOut), (0.5f, 0.88f, Easing.Overshoot), (0.8f, 1.08f))
            .Move("Box/Lid", (0, Vector2.Zero), (0.5f, Vector2.Zero, Easing.Out), (1, new Vector2(64, 96)))
            .Turn("Box/Lid", (0, 0), (0.5f, 0, Easing.Out), (1, -32))
            .Scale("Burst", (0, 0), (0.5f, 0, Easing.Out), (1.3f, 1))
            .At(0.05f, _ => SoundFx.Play(isPremium ? AssetControl.SOUND_COLLECT_BOX_PREMIUM : AssetControl.SOUND_COLLECT_BOX_NORMAL));
        SceneObject burst = Pieces.Box("Burst",
            Pieces.Picture("Rays", CardArt.Rays, Color.Parse("FFF3D0")).Sized(900, 900),
            Pieces.Picture("Glow", Shapes.Glow).Sized(900, 900));
        return Pieces.Box(isPremium ? "Premium" : "Basic", burst, Box(isPremium, 240)).MiddleAt(0.5f, 0.5f, 0, -20)
            .Add<ClipPlayer>().Add(idles).Add(opens);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        (normalAnim.Object.Active, premiumAnim.Object.Active) = (!IsPremium, IsPremium);
        touchText.Text = Say(COLLECT_REWARD_POP_TOUCH);
        if (IsPremium)
            premiumAnim.Play(idles.Name);
        else
            OnBack();
    }

    /// <summary>
    /// Reached from a tap, from going back and, for the normal box, from OnBuild. That last call
    /// only works if IsOpened is already true while OnBuild runs. Later calls are dropped, so the
    /// clip can't start twice.
    /// </summary>
    public override void OnBack()
    {
        if (isOpening || !IsOpened)
            return;

        isOpening = true;
        touchText.Text = "";
        this.PlayThen(IsPremium ? premiumAnim : normalAnim, "Open", Close);
    }
}
