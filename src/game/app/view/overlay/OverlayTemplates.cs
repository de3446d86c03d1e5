using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The overlays, which lie in front of scenes and popups for a short time.</summary>
static class OverlayTemplates
{
    const float Circle = 96, Emblem = 56;

    /// <summary>An emblem comes, stays, and makes room for the next.</summary>
    static readonly Clip showEmblem = new Clip("Show", 1.6f)
        .Scale("Image", (0, 0.6f, Easing.Overshoot), (0.25f, 1), (1.4f, 1, Easing.In), (1.6f, 0.6f))
        .Fade("Image", (0, 0, Easing.Out), (0.2f, 1), (1.4f, 1, Easing.In), (1.6f, 0));

    public static SceneObject Afterimage(bool hasPopups)
    {
        RawImage image = SceneObject.WithRect("Image").Filling().Add(new RawImage { Touchable = false });
        return Hidden("Afterimage", image).Add(new Afterimage { image = image, hasPopups = hasPopups }).Object;
    }

    public static SceneObject Fade()
    {
        Image fill = Pieces.Picture("Fill", null).Filling();
        fill.Touchable = true;
        return Hidden("Fade", fill).Add(new Fade { fill = fill });
    }

    public static SceneObject Wait()
    {
        SceneObject touchLock = SceneObject.WithRect("Lock").Filling();
        touchLock.Add<TouchArea>();
        touchLock.Active = false;
        return Hidden("Wait", touchLock).Add(new Wait { lockObject = touchLock });
    }

    public static SceneObject Busy()
    {
        Image shadow = Pieces.Picture("Shadow", null, Palette.Night).Filling(-2000, -2000, -2000, -2000);
        shadow.Touchable = true;
        Image circle = Pieces.Picture("Circle", VectorArt.Paint("""
            <circle cx="48" cy="48" r="48" fill="#0C1034"/>
            <g fill="none" stroke-width="9" stroke-linecap="round">
              <circle cx="48" cy="48" r="41" stroke="#FFF8EE" opacity=".25"/>
              <path d="M48 7a41 41 0 0 1 41 41" stroke="#FFC53D"/><path d="M7 48a41 41 0 0 0 2 12" stroke="#FFC53D"/>
            </g>
            """, Circle, Circle)).MiddleAt(0.5f, 0.5f);
        Label words = Text.Body(color: Palette.Paper).Filling(24, 6, 24, 6);
        Image ticket = Pieces.Shape("Words", Shapes.Ticket(Bite.Small), Palette.Night).Sized(420, 96).MiddleAt(0.5f, 0.5f, 0, -112);
        ticket.Object.With(words);
        SceneObject busy = Hidden("LoadingIndicator", shadow, circle, ticket), slot = Templates.Make(EmblemSlot, busy.Transform);
        slot.Active = false;
        return busy.Add(new LoadingIndicator
        {
            loading = circle, cacheBase = slot, sight = busy.Add(new CanvasGroup { Alpha = 0 }),
            words = words, wordsCanvasGroup = ticket.Object.Add(new CanvasGroup { Alpha = 0 }),
            circleCanvasGroup = circle.Object.Add<CanvasGroup>(), shadowCanvasGroup = shadow.Object.Add<CanvasGroup>(),
        });
    }

    static SceneObject EmblemSlot()
    {
        RawImage image = SceneObject.WithRect("Image").Sized(Emblem, Emblem).Add(new RawImage { Touchable = false });
        image.Object.Add<CanvasGroup>();
        SceneObject slot = Pieces.Box("Emblem", image.MiddleAt(0.5f, 0.5f)).Filling();
        slot.Add<ClipPlayer>().Add(showEmblem);
        return slot;
    }

    public static SceneObject Toast()
    {
        // The toast hangs from the upper edge, where it hides neither a title nor a balance.
        Image ticket = Pieces.Shape("Ticket", Shapes.Ticket(Bite.Small), Palette.Marigold).At(0.5f, 1, 0, App.Toast.Hidden);
        ticket.Touchable = true;
        Label label = Text.Body(lines: 4, color: Palette.Ink).Named("Text").At(0.5f, 0, 0, 1);
        label.Style = label.Style with { Weight = 700, LineSpacing = 1.15f };
        return Hidden("Toast", ticket.Object.With(label)).Add(new Toast { background = ticket, label = label });
    }

    static SceneObject Hidden(string name, params ReadOnlySpan<SceneObject> parts)
    {
        SceneObject overlay = Pieces.Box(name, parts).Filling();
        overlay.Active = false;
        return overlay;
    }
}
