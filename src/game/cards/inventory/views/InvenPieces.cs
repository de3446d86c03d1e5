using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>What the inventory's views and popups share.</summary>
static class InvenPieces
{
    public const float Edge = 24, PanelWidth = 532, PanelHeight = 280;

    public static SceneObject NightPanel(string name) => Shape(name, Shapes.Ticket(Bite.Large), Palette.Night.WithAlpha(0.6f));

    public static SceneObject PaperPanel(string name) => Box(name,
        Shape("Shadow", Shapes.Ticket(Bite.Large), Palette.Shadow).Filling(0, -6, 0, 6),
        Shape("Paper", Shapes.Ticket(Bite.Large), Palette.Paper).Filling());

    public static TicketButton TextButton(string name, ButtonLook look, int text, float width, float height, string? icon = null) =>
        Buttons.Make(look, Say(text), width, height, icon).Named(name);

    /// <summary>Makes something without a background pressable. This part of it changes colour while it is pressed.</summary>
    public static Button Pressable(this SceneObject piece, Graphic? tinted)
    {
        piece.Add<TouchArea>();
        return piece.Add(new Button { TargetGraphic = tinted });
    }

    /// <summary>A switch with a padlock. If there is room, it says what a press would do.</summary>
    public static SlideSwitch LockSwitch(float width = 44) => Switch("Lock", width,
        ("LockOpenVariantOutline", LocaleCodes.INVENTORY_LOCK_TEXT), ("Lock", LocaleCodes.INVENTORY_UNLOCKED_TEXT),
        Palette.Ink, Palette.Paper);

    public static SlideSwitch LeaderSwitch() => Switch("Leader", 44, ("CrownOutline", 0), ("Crown", 0), Palette.Marigold, Palette.Ink);

    static SlideSwitch Switch(
        string name, float width, (string Icon, int Text) off, (string Icon, int Text) on, Color onGround, Color onInk)
    {
        Image ground = Face(name, off, Palette.Sand, Palette.Ink);
        ground.Touchable = true;
        SceneObject lit = Face("On", on, onGround, onInk).Filling();
        return ground.Object.With(lit).Add(new SlideSwitch { On = lit, TargetGraphic = ground });

        Image Face(string face, (string Icon, int Text) shown, Color color, Color ink)
        {
            Image pill = Shape(face, Shapes.Pill, color).Sized(width, 44);
            pill.Object.With(Icon(shown.Icon, ink).MiddleAt(0, 0.5f, width > 44 ? 26 : 22));
            if (width > 44)
                pill.Object.With(Text.Small(Say(shown.Text), ink, TextAlign.Center).Named("Text").Filling(42, 2, 12, 2));
            return pill;
        }
    }

    /// <summary>A list that goes sideways, in a window that cuts it off.</summary>
    public static RecyclingList Scroller(string name, IListSource source)
    {
        SceneObject window = Box(name);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        return window.Add(new RecyclingList { Source = source, Horizontal = true, Vertical = false });
    }

    /// <summary>Makes the template for a list's cells. It stays below <paramref name="keeper"/> and is never shown.</summary>
    public static T CellTemplate<T>(Func<SceneObject> builder, SceneObject keeper) where T : ListCell
    {
        SceneObject template = Templates.Make(builder, keeper.Transform);
        template.Active = false;
        return template.Get<T>()!;
    }
}
