/*
 * Assembles the object tree of small and large cards and hands back the view that controls it. The
 * public builders create a view and fill the fields that differ by kind, then Card adds the common
 * parts and stacks them all. Star and level fields must be set before Card runs, because it hides
 * them and puts them in the tree. Clickable cards go through Marked first and get their button
 * afterwards. What is built shows only the back; the views switch the other parts on later.
 */
using System.Numerics;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>
/// Builds cards for templates. A card takes as much room as the card itself, times its scale. The grade's badge, marks and light reach a
/// little beyond that. It shows its back until it is refreshed, and doesn't take touches unless it is made a button.
/// </summary>
public static partial class CardPieces
{
    /// <summary>
    /// CardArt.Back scales its drawing from LargeSize, so a small back is drawn at 92/226, about
    /// 0.41, of the large one. Changing LargeSize therefore changes small backs too.
    /// </summary>
    public static readonly Vector2 SmallSize = new(92, 130), LargeSize = new(226, 318);

    /// <summary>The height of the name plate's middle above the lower edge of a large card.</summary>
    const float PlateLine = 30;

    /// <summary>
    /// Built once and added to every large card's player. The grades must cover those for which
    /// CardLargeView.ShowSelectEffect plays a clip by name, which are A to R.
    /// </summary>
    static readonly Clip[] selectEffects = [.. ((CardGrade[])[CardGrade.A, CardGrade.S, CardGrade.R]).Select(CardArt.SelectEffect)];

    public static CardSmallView Small(float scale = 1) => Marked(new CardSmallView(), scale);
    public static CardEventView Event(float scale = 1) => Pressable(new CardEventView(), scale);
    public static CardCollectionView Collection(float scale = 1) => Pressable(new CardCollectionView(), scale);

    public static CardLargeView Large(float scale = 1)
    {
        var view = new CardLargeView
        {
            background = Raw("Background"), backgroundAnim = Raw("BackgroundAnim"), emblem = Raw("Emblem").Sized(38, 38),
            themeName = Raw("ThemeName"), artistName = Raw("ArtistName").At(0, 0.5f),
            halo = Off(Picture("Halo", Shapes.Glow).Sized(440, 520)),
            particle = Off(Sparkles("particle", LargeSize * 1.5f, 44)),
        };
        // The clips address their target by the name "Rays", so the picture must keep it. The
        // sparkles lie inside this box and are seen only while it is active, even if their own
        // flag is on.
        view.selectEffect = Off(Box("SelectEffect", Picture("Rays", CardArt.Rays).Sized(560, 560), view.particle)).Add<ClipPlayer>();
        Array.ForEach(selectEffects, clip => view.selectEffect.Add(clip));

        view.starLevel = Picture("Stars", null).Sized(74, 18).MiddleAt(1, 0, -51, PlateLine);
        view.levelText = Text.Number(size: 15, color: Palette.Ink).Sized(70, 22).MiddleAt(1, 0, -53, PlateLine);
        // The number has no strip of its own here, so both fields mean the same piece, and hiding
        // one hides the other.
        view.numberLevel = view.levelText;
        return Card(view, LargeSize, Bite.Large, scale,
            behind: [view.halo, view.selectEffect], ground: [view.background, view.backgroundAnim],
            captions:
            [
                Box("EmblemPlace", view.emblem).MiddleAt(1, 1, -36, -34),
                Box("ThemePlace", view.themeName).MiddleAt(1, 0, -36, 78),
                Box("NamePlace", view.artistName).Sized(0, 0).MiddleAt(0, 0, 20, PlateLine),
            ]);
    }

    static T Pressable<T>(T view, float scale) where T : CardEventView
    {
        // Marked has to come first: it calls Card, which creates the photo that the button below
        // takes as its target.
        Marked(view, scale).Object.Add<TouchArea>();
        view.Object.Add(new Button { TargetGraphic = view.photo });
        // CardEventView sets Button.Interactable on every refresh, so this must be filled before
        // the card is first shown.
        view.Button = new ButtonCache(view.Object);
        return view;
    }

    static T Marked<T>(T view, float scale) where T : CardMarkedView
    {
        view.starLevel = Picture("Stars", null).Sized(74, 18).MiddleAt(0.5f, 0, 0, 16);
        view.levelText = Text.Number(size: 12, color: Palette.Paper, align: TextAlign.Center).Filling();
        // The label sits inside the strip, so switching numberLevel off hides the number as well.
        view.numberLevel = Picture("Level", CardArt.FoilStrip).MiddleAt(0.5f, 0, 0, 16).Object.With(view.levelText);
        view.mark = Picture("Mark", CardArt.Mark(CardMarkedView.MARK_INDEX.New)).MiddleAt(1, 1, -9, -10);
        return Card(view, SmallSize, Bite.Small, scale, behind: [], ground: [], captions: [Off(view.mark)]);
    }

    /// <summary>
    /// Expects starLevel, levelText and numberLevel to be set by the caller. Parts in behind come
    /// before the glow, those in ground lie between glow and back, and captions come last, on top
    /// of the face.
    /// </summary>
    static T Card<T>(T view, Vector2 size, Bite bite, float scale, SceneObject[] behind, SceneObject[] ground, SceneObject[] captions)
        where T : CardView
    {
        view.back = Picture("Back", CardArt.Back(size.X, size.Y));
        view.photo = Raw("Photo");
        view.tier = Raw("Frame");
        view.plainFrame = Shape("PlainFrame", Shapes.TicketRing(bite), Color.Parse("566088")).Filling(1, 1, 1, 1);
        view.reflection = Reflection(size, bite);
        // The order counts: the stack below takes entry 0, the glow, behind the card and entry 1,
        // the sparkles, in front of it.
        view.effect =
        [
            Picture("Glow", Shapes.Glow, Color.Parse("FFB3D0")).Sized(size.X * 1.9f, size.Y * 1.7f), Sparkles("Sparkles", size, size.X / 5),
        ];
        // The back is left out of this list, which is why an unrefreshed card shows it. The photo
        // and the frame are already off, as Raw makes them so.
        foreach (SceneObject part in (SceneObject[])[view.plainFrame, view.starLevel, view.numberLevel, view.reflection, .. view.effect])
            Off(part);

        SceneObject card = Box("Face",
        [
            .. behind, view.effect[0], .. ground, view.back, view.photo, view.plainFrame, view.tier, view.starLevel, view.numberLevel,
            view.reflection, view.effect[1], .. captions,
        ]).Sized(size.X, size.Y);
        // Only the inner box is scaled. The outer one gets the scaled size instead, so layouts
        // reserve the right room: a small card at 0.9 takes 82.8 by 117.
        card.Transform.LocalScale = new Vector3(scale, scale, 1);
        return Box("Card", card).Sized(size.X * scale, size.Y * scale).Add(view);
    }

    /// <summary>
    /// A tilted strip of light crosses the card in 1.1 seconds and then rests beyond the right edge
    /// until the 3-second loop starts again. The ticket shape serves only as a mask that cuts the
    /// light to the card's outline.
    /// </summary>
    static SceneObject Reflection(Vector2 size, Bite bite)
    {
        Image light = Picture("Light", CardArt.Light, Color.White.WithAlpha(0.45f)).Sized(size.X * 0.45f, size.Y * 1.3f);
        light.Transform.LocalAngle = -18;
        SceneObject window = Shape("Reflection", Shapes.Ticket(bite), Color.White).Filling().Object.With(light);
        window.Add<ShapeMask>().ShowsShape = false;
        return window.Plays(new Clip("Reflect", 3, ClipWrap.Loop)
            .Move("Light", (0, new Vector2(-size.X, 0), Easing.InOut), (1.1f, new Vector2(size.X, 0))));
    }

    /// <summary>Three sparkles at the edge of an area, so that they don't cover the face.</summary>
    static SceneObject Sparkles(string name, Vector2 area, float size)
    {
        SceneObject sparkles = Box(name).Sized(area.X, area.Y);
        foreach ((int index, (float x, float y)) in (((float, float)[])[(0.94f, 0.68f), (0.06f, 0.34f), (0.62f, 0.96f)]).Index())
            sparkles.With(Picture($"{index}", CardArt.Sparkle).Sized(size, size).MiddleAt(x, y));

        return sparkles.Plays(CardArt.Twinkle);
    }

    static RawImage Raw(string name) => Off(SceneObject.WithRect(name)).Add(new RawImage { Touchable = false });

    /// <summary>
    /// Returns its argument, so that a piece can be hidden in the middle of a building expression.
    /// </summary>
    static SceneObject Off(SceneObject piece)
    {
        piece.Active = false;
        return piece;
    }
}
