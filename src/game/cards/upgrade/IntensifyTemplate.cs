/*
 * Builds the animated stage and the buttons of the card intensify popup and hands their parts to
 * the popup's fields. Register adds two templates that share Build and differ only in the colour
 * of the arrow. Build lays out a "Before" and an "After" box on one stage, and the clips reach the
 * objects in them by path, so a name given in Build must match the path in the clips. The four
 * stage clips end up in the popup's anim player, while the turning of the rays runs on its own.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Cards.CardIntensifyPopup;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>The stage of the animation. "Before" has the card and the material, "After" the upgraded card with its stats.</summary>
static class IntensifyTemplate
{
    /// <summary>
    /// Flight and Outcome are both the length of a clip and the time of its last keys. The keys
    /// between have fixed times, up to 0.7 in a flight and 0.5 in an outcome, so a shorter length
    /// must stay above those.
    /// </summary>
    const float CardScale = 0.84f, StageHeight = 340, Flight = 0.9f, Outcome = 0.7f;
    /// <summary>
    /// Offsets from the middle of the stage. Build uses only the X of cardPlace, but the material
    /// flies to the whole vector, so a Y other than 0 would make it miss the card.
    /// </summary>
    static readonly Vector2 cardPlace = new(-140, 0), materialPlace = new(150, 0);

    /// <summary>
    /// Waits for the player. The first and last keys are equal, so the loop has no jump. The tracks
    /// with one key undo what the starting clip leaves behind: a material scaled to 0, a hidden
    /// arrow and a bright flash.
    /// </summary>
    static readonly Clip arrow = Stage(ANIM_ARROW, 1.2f, ClipWrap.Loop, isAfter: false)
        .Move("Before/Material", (0, materialPlace, Easing.InOut), (0.6f, materialPlace + new Vector2(0, 6), Easing.InOut),
            (1.2f, materialPlace))
        .Scale("Before/Material", (0, 1)).Turn("Before/Material", (0, -4)).Scale("Before/Target", (0, 1))
        .Move("Before/Arrow", (0, new Vector2(22, 0), Easing.InOut), (0.6f, new Vector2(8, 0), Easing.InOut), (1.2f, new Vector2(22, 0)))
        .Show("Before/Arrow", (0, true)).Fade("Rays", (0, 0.12f)).Fade("Flash", (0, 0));

    /// <summary>
    /// The material draws back until 0.2, reaches the card at 0.6 and is gone at 0.62, just before
    /// the card swells to 1.08 at 0.7. The flash ends at 0.9 and the succeed clip begins at 1,
    /// which covers the change from "Before" to "After".
    /// </summary>
    static readonly Clip starting = Stage(ANIM_STARTING, Flight, ClipWrap.Loop, isAfter: false)
        .Move("Before/Material", (0, materialPlace, Easing.Out), (0.2f, materialPlace + new Vector2(24, 16), Easing.In), (0.6f, cardPlace))
        .Scale("Before/Material", (0, 1), (0.2f, 1, Easing.In), (0.62f, 0)).Turn("Before/Material", (0, -4, Easing.In), (0.6f, 70))
        .Scale("Before/Target", (0, 1), (0.55f, 1, Easing.Out), (0.7f, 1.08f, Easing.InOut), (Flight, 1))
        .Show("Before/Arrow", (0, false)).Fade("Rays", (0, 0.12f), (0.6f, 0.3f), (0.7f, 0.8f), (Flight, 0.3f))
        .Fade("Flash", (0, 0), (0.55f, 0, Easing.Out), (Flight, 0.9f));

    static readonly Clip succeed = Stage(ANIM_SUCCEED, Outcome, ClipWrap.Once, isAfter: true)
        .Fade("Flash", (0, 1, Easing.Out), (0.5f, 0)).Fade("Rays", (0, 1, Easing.Out), (Outcome, 0.55f)).Show("Sparks", (0, true))
        .Scale("After/New", (0, 0.8f, Easing.Overshoot), (0.45f, 1)).Turn("After/New", (0, 0))
        .Scale("After/Header", (0, 1.8f, Easing.Overshoot), (0.4f, 1));

    /// <summary>
    /// Sets the same tracks as the succeed clip, so that either can follow the other without
    /// leftovers. The tilt to 3, for example, is taken back by the single Turn key there.
    /// </summary>
    static readonly Clip failed = Stage(ANIM_FAILED, Outcome, ClipWrap.Once, isAfter: true)
        .Fade("Flash", (0, 0.5f, Easing.Out), (0.25f, 0)).Fade("Rays", (0, 0.3f, Easing.Out), (0.4f, 0)).Show("Sparks", (0, false))
        .Scale("After/New", (0, 1, Easing.Out), (Outcome, 0.95f)).Turn("After/New", (0, 0, Easing.Out), (Outcome, 3))
        .Scale("After/Header", (0, 0.85f, Easing.Out), (0.4f, 1));

    /// <summary>
    /// The jump from -30 back to 0 goes unseen only if the picture of the rays looks the same after
    /// a turn of 30 degrees.
    /// </summary>
    static readonly Clip turns = new Clip("Turn", 5, ClipWrap.Loop).Turn("", (0, 0), (5, -30));

    /// <summary>
    /// The runtime calls this when the module is loaded, so no other code has to.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<CardIntensifyPopup>(
            Template, PopupWidth.Medium, static (frame, popup) => Build(frame, popup, Palette.Marigold));
        Popup.AddTemplate<CardIntensifyPopup>(
            TemplateOfR, PopupWidth.Medium, static (frame, popup) => Build(frame, popup, Color.Parse("FF7FA6")));
    }

    /// <param name="isSuccess">Null before the result is shown.</param>
    public static Sprite OutcomeMark(bool? isSuccess) =>
        VectorArt.Paint(
            $"""<use href="#card-mark-{isSuccess switch { true => "equip", false => "failed", null => "waiting" }}"/>""", 30, 30);

    static Clip Stage(string name, float length, ClipWrap wrap, bool isAfter)
    {
        Clip clip = new Clip(name, length, wrap).Show("Before", (0, !isAfter)).Show("After", (0, isAfter));
        // Clips for "After" must set the sparks themselves, since they are shown on success and
        // hidden on failure.
        return isAfter ? clip : clip.Show("Sparks", (0, false));
    }

    static void Build(PopupFrame frame, CardIntensifyPopup popup, Color light)
    {
        // The column beside the new card is 232 wide around 126, so it reaches from 10 to 242
        // right of the middle.
        const float Side = 232, SideX = 126;
        popup.NewCard = CardPieces.Large(CardScale).Named("New");
        popup.Stat = CardStatInfoView.Build(Side - 20);
        popup.selectedCard = CardPieces.Large(CardScale).Named("Target");
        popup.materialCard = CardPieces.Large(0.66f).Named("Material");
        popup.spentCard = CardPieces.Large(0.24f).Named("Spent");
        popup.header = Text.Header().Sized(Side, 52);
        popup.more = Text.Number(size: 20, align: TextAlign.Center).Filling();
        popup.outcomeMarks =
            [.. Enumerable.Range(0, InventoryControl.MaxMaterial).Select(static _ => Picture("Outcome", OutcomeMark(isSuccess: null)))];
        popup.WithButtons(frame, hasCancel: true);
        TicketButton start = Buttons.Make(ButtonLook.Primary, Say(CARD_INTENSIFY_POP_BTN_POWERUP), 256, 64, currency: "c-point");
        popup.btnTry = new ButtonCache(start.Named("BtnTry").Object);
        frame.Buttons.With(start);
        popup.header.Style = popup.header.Style with { Size = 34, Weight = 900, MinSize = 20 };
        popup.materialCard.Object.With(
            Shape("More", Shapes.Pill, Palette.Paper).Sized(48, 48).MiddleAt(1, 1, -6, -6).Object.With(popup.more));

        Image rays = Picture("Rays", CardArt.Rays, Palette.Dusk).Sized(640, 640).MiddleAt(0.5f, 0.5f, cardPlace.X);
        rays.Object.Plays(turns);
        // The material card gets no place here, because both "Before" clips set it at time 0.
        SceneObject stage = Spotlight.Stage(frame.InnerWidth, StageHeight,
            rays, Picture("Light", Shapes.Glow).Sized(440, 440).MiddleAt(0.5f, 0.5f, cardPlace.X),
            Box("Before",
                popup.selectedCard.MiddleAt(0.5f, 0.5f, cardPlace.X), Icon("ChevronTripleLeft", light, 56).Named("Arrow"),
                popup.materialCard).Filling(),
            Box("After",
                popup.NewCard.MiddleAt(0.5f, 0.5f, cardPlace.X), popup.header.MiddleAt(0.5f, 0.5f, SideX, 106),
                Shape("Numbers", Shapes.Ticket(Bite.Medium), Palette.Paper).Sized(Side, 108)
                    .MiddleAt(0.5f, 0.5f, SideX, 14).Object.With(popup.Stat),
                Row("Materials", 4, [popup.spentCard, .. popup.outcomeMarks]).Sized(Side, 80).MiddleAt(0.5f, 0.5f, SideX, -98)).Filling(),
            Widgets.Sparks(300, StageHeight, 24).MiddleAt(0.5f, 0.5f, cardPlace.X),
            Picture("Flash", null, Palette.Paper).Filling());
        popup.anim = stage.Add<ClipPlayer>().Add(arrow).Add(starting).Add(succeed).Add(failed);
        frame.Insert(stage);
    }
}
