/*
 * Shows a box to open before the player learns what was in it. The idle clip loops from OnBuild
 * until a touch or the back key calls OnBack, which starts the opening clip. EachFrame waits for
 * that clip to end and closes the popup, and then the action given to Open runs.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A box that shakes until the player touches it. Then it opens, and the popup closes.</summary>
public sealed class RandomBoxOpenPopup : Popup, IEachFrame
{
    /// <summary>
    /// Burst and End are seconds in the opening clip: the lid, the light and the sound start
    /// together at 0.45, and the clip ends at 1.2.
    /// </summary>
    const float Size = 200, Height = 340, Burst = 0.45f, End = 1.2f;

    /// <summary>
    /// The box swings for 0.5 seconds and rests for the other 0.7 of each round.
    /// </summary>
    static readonly Clip idle = new Clip("Idle", 1.2f, ClipWrap.Loop)
        .Turn("Box", (0, 0), (0.1f, 7), (0.25f, -7), (0.4f, 4), (0.5f, 0), (1.2f, 0));

    /// <summary>
    /// The paths must match the names given to the parts in Register, or the clip has nothing to
    /// move.
    /// </summary>
    static readonly Clip opens = new Clip("Open", End)
        .Turn("Box", (0, 0), (0.1f, 12), (0.2f, -12), (0.3f, 12), (0.4f, 0))
        .Scale("Box", (0, 1), (0.4f, 0.85f, Easing.Overshoot), (0.6f, 1.05f))
        .Move("Box/Lid", (Burst, Vector2.Zero, Easing.Out), (End, new Vector2(-70, 150)))
        .Turn("Box/Lid", (Burst, 0, Easing.Out), (End, 28))
        .Scale("Light", (Burst, 1, Easing.Out), (End, 2.4f))
        .At(Burst, static _ => SoundFx.Play(AssetControl.SOUND_COLLECT_BOX_PREMIUM));

    Button touch = null!;
    ClipPlayer mysteryAnim = null!;
    Label prompt = null!;
    bool isOpening;

    public override Button TouchedAnywhere => touch;

    public static void Open(Action closed) => ViewControl.OpenPopup<RandomBoxOpenPopup>(
        new Params { useBtnX = false, recycle = false }, (_, _) => closed());

    protected override void OnBuild()
    {
        base.OnBuild();
        mysteryAnim.Play(idle.Name);
    }

    /// <summary>Opens the box. The back key does this, too.</summary>
    public override void OnBack()
    {
        // A second touch would start the clip and its sound again.
        if (isOpening)
            return;

        isOpening = true;
        prompt.Text = "";
        mysteryAnim.Play(opens.Name);
    }

    public void EachFrame()
    {
        // Without isOpening, a popup whose idle clip isn't playing yet could close untouched.
        if (isOpening && !mysteryAnim.IsPlaying)
            OnX();
    }

    /// <summary>
    /// The runtime calls this when the module is loaded, so the template is known before Open needs
    /// it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<RandomBoxOpenPopup>(
        "Custom/Popup_MyShop_Open", PopupWidth.Medium, static (frame, popup) =>
    {
        SceneObject box = Pieces.Box("Box", Pieces.Good("c-box-body", Size).Named("Body"), Pieces.Good("c-box-lid", Size).Named("Lid"));
        SceneObject show = Pieces.Box("Show", Spotlight.Light(Size), box.Sized(Size, Size)).Sized(Size, Size).MiddleAt(0.5f, 0.5f, 0, 14);
        // Both clips have to be added here, because OnBuild and OnBack play them by name.
        popup.mysteryAnim = show.Add<ClipPlayer>().Add(idle).Add(opens);
        popup.prompt = Text.Button(Say(COLLECT_REWARD_POP_TOUCH), Palette.Paper).Sized(400, 32).At(0.5f, 0, 0, 16);

        SceneObject all = SceneObject.WithRect("BtnTouch").Filling();
        all.Add<TouchArea>();
        // The touch area fills the stage and shares OnBack with the back key, so the row of
        // buttons is switched off below.
        popup.touch = all.Add(new Button { Transition = ControlTransition.None, Clicked = popup.OnBack });
        frame.Insert(Spotlight.Stage(frame.InnerWidth, Height, show, popup.prompt, all));
        frame.Buttons.Active = false;
    });
}
