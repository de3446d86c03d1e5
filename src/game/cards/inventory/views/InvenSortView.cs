/*
 * Lets the player pick the list's order and flip its switches. A press on the button, a row or the
 * space beside the panel only raises an event; the marks and the label change when Open or Close
 * is called with the new values. Open sets the marks, Close writes the chosen order on the button,
 * and the panel's Active flag is what tells whether it is open.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>The list's order, and the panel that opens above it: three orders, three switches.</summary>
public sealed class InvenSortView : View
{
    public enum EVENT
    {
        Open, Close,

        /// <summary>Sent with the order.</summary>
        Sort,

        /// <summary>Sent with the switch's index: group, materials first, locked first.</summary>
        Switch,
    }

    const float Width = 200, PanelWidth = 280, RowHeight = 46;

    /// <summary>
    /// The position in this array is the number of the SORT_TYPE: Build casts it for the event, and
    /// Open and Close look rows up by it. Reordering the texts alone would mislabel the orders.
    /// </summary>
    static readonly int[] orders = [INVENTORY_SORT_TEXT_LOW_GRADE, INVENTORY_SORT_TEXT_HIGH_GRADE, INVENTORY_SORT_TEXT_NEWSET];
    static readonly int[] switches = [INVENTORY_SORT_TEXT_SWITCH, INVENTORY_SORT_TEXT_MATERIAL, INVENTORY_SORT_TEXT_LOCK];

    readonly SceneObject[] orderMarks = new SceneObject[orders.Length], switchMarks = new SceneObject[switches.Length];
    SceneObject opened = null!;
    Label label = null!;

    public void Open(CardOrder.SORT_TYPE type, bool[] isSwitch)
    {
        opened.Active = true;
        // One loop serves both sets of marks because both have three entries; isSwitch needs at
        // least three too, or the indexing throws.
        for (int i = 0; i < orders.Length; i++)
            (orderMarks[i].Active, switchMarks[i].Active) = (i == (int)type, isSwitch[i]);
    }

    public void Close(CardOrder.SORT_TYPE type)
    {
        opened.Active = false;
        // A type outside the three orders falls back to the nearest one: -1 shows the first text,
        // 5 the last.
        label.Text = Say(orders[Math.Clamp((int)type, 0, orders.Length - 1)]);
    }

    // The panel closes with its list, since it belongs to that list only.
    protected override void Disabling() => opened.Active = false;

    internal static InvenSortView Build()
    {
        var view = new InvenSortView
        {
            label = Text.Small(color: Palette.Paper, align: TextAlign.Center).Named("Text").Filling(40, 2, 14, 2),
        };
        Image pill = Shape("Ground", Shapes.Pill, Palette.SurfaceRaised).Filling(0, 3, 0, 3);
        Button sort = Box("BtnSort", pill, Icon("i-sort", Palette.Paper, 20).At(0, 0.5f, 14), view.label).Filling().Pressable(pill);
        sort.Get<TouchArea>()!.TouchMargin = 3;
        sort.Clicked = () => view.DoEvent(view.opened.Active ? EVENT.Close : EVENT.Open, null);

        // Six rows of 46 and 36 more make 312: each group of three takes 138 and a margin of 12,
        // which leaves 12 in the middle.
        SceneObject panel = PaperPanel("Panel").Sized(PanelWidth, 6 * RowHeight + 36).At(1, 0, 0, 48);
        panel.Add<TouchArea>();
        for (int i = 0; i < orders.Length; i++)
            panel.With(Choice(orders[i], Shapes.Pill, out view.orderMarks[i]).Raising(view, EVENT.Sort, (CardOrder.SORT_TYPE)i)
                .At(0.5f, 1, 0, -12 - i * RowHeight));
        // Counted up from the lower edge, so the index is turned round: switch 0 sits at 104,
        // switch 2 at 12.
        for (int i = 0; i < switches.Length; i++)
            panel.With(Choice(switches[i], Shapes.Ticket(Bite.Small), out view.switchMarks[i]).Raising(view, EVENT.Switch, i)
                .At(0.5f, 0, 0, 12 + (2 - i) * RowHeight));

        SceneObject beside = Backdrop.Make(() => view.DoEvent(EVENT.Close, null));
        view.opened = Box("Opened", beside, panel.With(Marks.FoldAcross(PanelWidth - 40, Palette.Ink))).Filling();
        view.opened.Active = false;
        return Box("Sort", view.opened, sort).Sized(Width, 38).Add(view);

        static Button Choice(int text, Sprite shape, out SceneObject mark)
        {
            Image ground = Shape("Ground", Shapes.Ticket(Bite.Small), Palette.Paper).Filling();
            mark = Shape("On", shape, Palette.Good).Filling().Object.With(Icon("i-check", Color.White, 18));
            return Box("Choice",
                ground, Shape("Box", shape, Palette.PaperEmpty).Sized(28, 28).At(0, 0.5f, 12).Object.With(mark),
                Text.Row(Say(text)).Named("Text").Filling(52, 0, 8)).Sized(PanelWidth - 24, RowHeight).Pressable(ground);
        }
    }
}
