/*
 * Builds ready-to-use toggles, accordions and spark effects from plain pieces. Each builder makes
 * the pictures and objects first, then adds the component that drives them and returns that
 * component, not its object. An accordion is a column around entries that exist already, so the
 * entries have to be built before it. Sizes that depend on each other are worked out from the same
 * constants, so change those rather than single numbers.
 */
using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Things that the player switches and chooses.</summary>
public static partial class Widgets
{
    /// <summary>
    /// Colours the ground at first and again in the off item, so a new toggle already looks
    /// switched off.
    /// </summary>
    static readonly Color off = Color.Parse("B9AE9E");

    /// <summary>A switch with a caption on its knob.</summary>
    public static ButtonToggle Slide(string onText, string offText, float width = 200, bool isRehearsed = false)
    {
        const float Height = 44, Margin = 4;
        // The knob's middle moves between -way and way. With a width of 200 the knob is 120 wide
        // and way is 40 - 4 = 36, so at the left it reaches from -96 to 24 and keeps the margin of
        // 4 to the edge at -100.
        float knobWidth = width * 0.6f, way = (width - knobWidth) / 2 - Margin;
        Image ground = Pieces.Shape("Ground", Shapes.Pill, off).Filling();
        Image knob = Pieces.Shape("Knob", Shapes.Pill, Palette.Paper).Sized(knobWidth, Height - 2 * Margin).MiddleAt(0.5f, 0.5f, -way);
        ButtonToggle toggle = isRehearsed ? new RehearsalToggle() : new ButtonToggle();
        toggle.background = ground;
        toggle.follower = knob.Transform;
        toggle.totalTime = 0.24f;
        toggle.switchTime = 0.12f;
        // An item is named after the state it shows, but its button asks for the opposite one: a
        // click on the On item calls OnClick(false).
        toggle.onItem = Item("On", onText, Palette.Good, way, turnsOn: false);
        toggle.offItem = Item("Off", offText, off, -way, turnsOn: true);
        SceneObject made = SceneObject.WithRect("Toggle").Sized(width, Height)
            .With(ground, knob, toggle.onItem.button!, toggle.offItem.button!);
        // Comes last, as the ground, the knob and both items must be in place before Setup. The
        // false fits the knob's start at the left.
        made.Add(toggle).Setup(false, onText, offText);
        return toggle;

        ButtonToggle.Item Item(string name, string text, Color color, float x, bool turnsOn)
        {
            // Leaves 8 units free on both sides of the knob: 104 of 120 for a toggle 200 wide.
            Label caption = Text.Small(text, align: TextAlign.Center).Sized(knobWidth - 16, Height - 2 * Margin).MiddleAt(0.5f, 0.5f, x);
            SceneObject place = SceneObject.WithRect(name).Filling().With(caption);
            place.Add<TouchArea>();
            Button button = place.Add(new Button { Transition = ControlTransition.None, Clicked = () => toggle.OnClick(turnsOn) });
            return new ButtonToggle.Item
            {
                backgroundColor = color, button = button, target = caption.Transform, text = caption, textString = text,
            };
        }
    }

    /// <summary>Makes a column of entries that open and close.</summary>
    public static UIAccordion Accordion(float width, params ReadOnlySpan<SceneObject> entries)
    {
        SceneObject column = Pieces.Column("Accordion", 8, entries).Sized(width, 0);
        column.Get<Column>()!.Sizes = Axes.Y;
        // Works out the height from the entries, so the 0 above is only a start.
        column.Add<FitContent>().Axes = Axes.Y;
        // With the pivot at the top edge, the column grows downwards when an entry opens, and its
        // top stays where it is.
        column.Rect!.Pivot = new Vector2(0.5f, 1);
        return column.Add(new UIAccordion { transition = UIAccordion.Transition.Tween });
    }

    /// <summary>Makes an entry that opens to show its children.</summary>
    public static UIAccordionElement Entry(string title, float width, params ReadOnlySpan<SceneObject> children)
    {
        const float Closed = 52;
        Image ground = Pieces.Shape("Ground", Shapes.Ticket(Bite.Medium), Palette.PaperInset),
            open = Pieces.Shape("Open", Shapes.Ticket(Bite.Medium), Palette.PaperEmpty);
        ground.Touchable = true;
        ground.Filling().Unlined();
        open.Filling().Unlined();
        SceneObject content = Pieces.Column("Children", 4, children).Sized(width, 0);
        content.Get<Column>()!.Padding = new Margins(0, 8, 0, 0);
        content.Add<FitContent>().Axes = Axes.Y;
        SceneObject element = Pieces.Column(title, 0, ground, open, Text.Row(title).Sized(width - 40, Closed).Object.High(Closed), content)
            .Sized(width, Closed);
        // Cuts off what reaches below the entry. At the closed height of 52 only the title row
        // fits, as it is just as high.
        element.Add<RectMask>();
        // Starts at the same height as m_MinHeight, so the entry takes up only its title's room in
        // the accordion at first.
        element.Add(new LayoutElement { Height = Closed });
        return element.Add(new UIAccordionElement
        {
            m_MinHeight = Closed, pressImage = ground, selectImage = open, childrenObject = content,
        });
    }

    /// <summary>Small lights that rise from a rectangle and fade.</summary>
    public static ParticleEngine Sparks(float width, float height, int most = 40)
    {
        SceneObject place = SceneObject.WithRect("Sparks").Sized(width, height);
        // The sparks are all made here in advance, so their number is fixed at most. Zero gives an
        // empty pool, and a negative number throws.
        var items = new PoolCache[most];
        for (int i = 0; i < most; i++)
        {
            Image picture = Pieces.Picture("Picture", Shapes.Glow).Sized(24, 24).MiddleAt(0.5f, 0.5f);
            SceneObject item = SceneObject.WithRect("Spark").Sized(24, 24).With(picture);
            items[i] = item.Add(new ParticleCache { graphic = picture, canvasGroup = item.Add<CanvasGroup>() });
            place.With(item);
        }

        return place.Add(new ParticleEngine
        {
            Items = items, CacheBase = place.Transform, emissionRate = 20, showLimitRect = new Vector2(width, height) / 2,
            particleInfo =
            [
                new ParticleCache.Info
                {
                    // Both fades together take 0.8, less than the shortest life of 1, so even the
                    // briefest spark has time for them.
                    fadeInTime = 0.2f, fadeOutTime = 0.6f, minLifeTime = 1, maxLifeTime = 2.5f, minSpeed = 0.3f, maxSpeed = 1.2f,
                    maxRadius = height / 2,
                    minSize = 0.5f, maxSize = 1.6f, minFlashTime = 0.2f, maxFlashTime = 0.5f,
                },
            ],
        });
    }
}
