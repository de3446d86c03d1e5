/*
 * Tests a list that keeps just the rows in view as objects and fills them again as it scrolls.
 * Rows supplies the data: the list asks for count and sizes, then calls GetCellView, which takes a
 * row made from the template and refreshes it. List builds a window of 100, and Seen reads the
 * indices that the visible rows were filled with. A changed count or spacing shows after Reload.
 * Row 2 is 60 high and the others 40, so each position behind it is shifted by 20.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class ListTests : Sheet
{
    sealed class Row : ListCell
    {
        /// <summary>
        /// No row has this index, so a row that was never filled stands out.
        /// </summary>
        public int Shows = -1;
        public override void RefreshCellView() => Shows = DataIndex;
    }

    sealed class Rows(Row template, int count) : IListSource
    {
        public int Count = count, Filled;

        /// <summary>Rows whose button can't be pressed.</summary>
        public Range Dead = ..0;

        public int GetNumberOfCells(RecyclingList scroller) => Count;
        /// <summary>
        /// The one odd size exposes any calculation that takes all rows to be equal.
        /// </summary>
        public float GetCellViewSize(RecyclingList scroller, int dataIndex) => dataIndex == 2 ? 60 : 40;

        public ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
        {
            Row row = scroller.Take(template);
            // Take must already have put the row under its parent, and that parent must be active
            // unless the list itself is not.
            Assert.True(row.Transform.Parent!.Object.IsActiveInTree || !scroller.Object.IsActiveInTree, "A row is filled out of sight.");
            row.RefreshCellView();
            // Value ignores whether an index counts from the end, so the range has to be given
            // from the start. The empty default leaves each row enabled.
            row.Object.Get<Button>()!.Interactable = dataIndex < Dead.Start.Value || dataIndex >= Dead.End.Value;
            Filled++;
            return row;
        }
    }

    static SceneObject BuildRow()
    {
        var row = SceneObject.WithRect("row");
        row.Add<Image>();
        row.Add<Button>();
        row.Add<Row>();
        return row;
    }

    /// <summary>A window of 100 x 100.</summary>
    (RecyclingList List, Rows Rows) List(int count, bool isEndless = false, bool isAcross = false)
    {
        RecyclingList list = Put<Image>(Root, "Scroller").Object.Add<RecyclingList>();
        list.Horizontal = isAcross;
        list.Vertical = !isAcross;
        list.IsEndless = isEndless;
        Row template = Templates.Make(BuildRow, Root).Get<Row>()!;
        // The template must not be seen or pressed itself.
        template.Object.Active = false;
        var rows = new Rows(template, count);
        list.Source = rows;
        list.Reload();
        return (list, rows);
    }

    static string Seen(RecyclingList list)
    {
        // The cells are between the two spacers. Screens look for them there, too.
        Transform container = list.Transform.Find("Container")!;
        var names = new List<string>();
        // Leaves out the first and the last child, which are the spacers.
        for (int i = 1; i < container.ChildCount - 1; i++)
        {
            // Compares the name with what was filled in, which catches a reused row that still has
            // old content.
            Assert.Equal(container[i].Object.Name, container[i].Object.Get<Row>()!.Shows.ToString());
            names.Add(container[i].Object.Name);
        }

        return string.Join(" ", names);
    }

    [Fact]
    public void OnlyRowsInViewExistAndComeBackWithOtherContent()
    {
        (RecyclingList list, Rows rows) = List(1000);
        // Rows 0 and 1 end at 80, and row 2 reaches from there past the window's edge at 100.
        Assert.Equal("0 1 2", Seen(list));
        Assert.Equal(1000 * 40 + 20, list.ContentSize);
        list.ScrollPosition = 100;
        // The window now shows 100 to 200: row 2 ends at 140, row 3 at 180 and row 4 at 220.
        Assert.Equal("2 3 4", Seen(list));
        Assert.Equal((2, 4), (list.StartDataIndex, list.EndDataIndex));
        ListCell third = list.Find(3)!;
        Assert.Equal(new Vector2(100, 40), third.Object.Rect!.Size);
        // Row 3 begins 40 below the window's top, which is 50 above the middle, and its own middle
        // is 20 further down.
        Assert.Equal(50 - 40 - 20, third.Transform.LocalPosition.Y + third.Transform.Parent!.LocalPosition.Y, 3);

        int objects = World.Count;
        for (int i = 0; i < 200; i++)
            list.ScrollPosition += 33;

        // After 6600 units of scrolling, two more objects are the most allowed, so rows must have
        // been used again.
        Assert.True(World.Count <= objects + 2);
        // After a reload the list stays where it is. A shorter list shows its end.
        list.ScrollPosition = 420;
        list.Reload();
        // Row 10 begins at 10 * 40 + 20 = 420, exactly at the window's top.
        Assert.Equal("10 11 12", Seen(list));
        rows.Count = 5;
        list.Reload();
        // Five rows are 220 high, so the position is held at 120, inside row 2.
        Assert.Equal("2 3 4", Seen(list));
        list.Reload(0);
        Assert.Equal("0 1 2", Seen(list));
        rows.Count = 2;
        list.Reload();
        Assert.Equal("0 1", Seen(list));
        // Two rows are 80 high and leave nothing to scroll.
        Assert.Equal(0, list.ScrollSize);
    }

    [Fact]
    public void ItJumpsToARowAtOnceOrGliding()
    {
        (RecyclingList list, _) = List(50);
        bool arrived = false;
        // Puts the middle of row 10 at the middle of the window: 420 + 20 - 50 = 390.
        list.JumpTo(10, offset: 0.5f, cellOffset: 0.5f);
        Assert.Equal(10 * 40 + 20 + 20 - 50, list.ScrollPosition, 3);
        list.JumpTo(49, glides: true, () => arrived = true);
        Step(5);
        Assert.False(arrived);
        Assert.InRange(list.ScrollPosition, 400, list.ScrollSize - 1);
        Step(30);
        Assert.True(arrived);
        // Row 49 begins at 1980, but the list of 2020 ends its scrolling at 1920, so the glide
        // stops there.
        Assert.Equal(list.ScrollSize, list.ScrollPosition, 3);
        Assert.Equal("47 48 49", Seen(list));
    }

    [Fact]
    public void ASwipeTurnsOnePageAndReportsIt()
    {
        (RecyclingList list, _) = List(5, isAcross: true);
        var pages = new List<int>();
        list.Snaps = true;
        list.Snapped += (_, dataIndex) => pages.Add(dataIndex);
        Down(0, 0);
        Move(-25, 0);
        Move(-55, 0);
        Up(-55, 0);
        Step(60);
        // The drag of 55 ends within row 1, which covers 40 to 80. The list settles at its start
        // and reports it once.
        Assert.Equal([1], pages);
        Assert.Equal(40, list.ScrollPosition, 3);
    }

    [Fact]
    public void AnEndlessListGoesRoundBothWays()
    {
        (RecyclingList list, _) = List(4, isEndless: true);
        list.ScrollPosition = -30;
        // One round is 180 long, so -30 is the same place as 150, inside row 3, and row 0 follows
        // at 180.
        Assert.Equal("3 0 1", Seen(list));
        list.ScrollPosition = 180 * 7 + 150;
        Assert.Equal("3 0 1", Seen(list));
        list.JumpTo(0, glides: true);
        Step(60);
        // From 1410 the next row 0 is 30 ahead, so the list glides on into round eight instead of
        // back to zero.
        Assert.Equal(180 * 8, list.ScrollPosition, 1);
        Assert.Equal("0 1 2", Seen(list));
    }

    [Fact]
    public void TabGoesThroughAListToItsEndButLeavesAnEndlessOne()
    {
        (RecyclingList list, _) = List(12);
        // Rows are now 110 or more apart in a window of 100, so the next one is often out of view
        // and has to be scrolled in.
        list.Spacing = 70;
        list.Reload();
        Put<Image>(Root, "below", y: -200).Object.Add<Button>();
        string[] way = [.. Enumerable.Range(0, 12).Select(static row => $"{row}"), "below"];
        // The items of the second sequence just count the presses: thirteen, one for each expected
        // name.
        Assert.Equal(way, way.Select(_ => Next(default)));
        // Starts on "below", so twelve presses lead back from row 11 to row 0.
        Assert.Equal(way.Reverse().Skip(1), way.Skip(1).Select(_ => Next(KeyModifiers.Shift)));

        list.IsEndless = true;
        list.Reload(0);
        // An endless list has no last row to leave from, yet thirteen presses must be enough to
        // get out.
        Assert.Contains("below", way.Select(_ => Next(default)));

        string Next(KeyModifiers modifiers)
        {
            Press(Key.Tab, modifiers);
            // Gives the list time to finish scrolling before the selection is read.
            Step(60);
            return Pointer.Main.Selected!.Name;
        }
    }

    /// <summary>
    /// Rows 2 to 8 can't be pressed. With 12 rows the keyboard has to cross them from 1 to 9. With
    /// 9 rows nothing follows them, so it has to go on to "below".
    /// </summary>
    [Theory]
    [InlineData(Key.Tab, 12, "9")]
    [InlineData(Key.Down, 12, "9")]
    [InlineData(Key.Tab, 9, "below")]
    [InlineData(Key.Down, 9, "below")]
    public void RowsWithNothingToPressAreNoEndOfTheList(Key key, int count, string next)
    {
        (RecyclingList list, Rows rows) = List(count);
        rows.Dead = 2..9;
        list.Reload();
        // Moved in front of the list, so there is a control on either side and leaving by the
        // wrong one is noticed.
        Put<Image>(Root, "above", y: 200).Object.Add<Button>().Transform.SiblingIndex = 0;
        Put<Image>(Root, "below", y: -200).Object.Add<Button>();
        Pointer.Main.Select(list.Find(0)!.Object);
        List<string> way = [];
        // Stops at the expected name, or after 20 presses if it is not reached.
        for (int press = 0; press < 20 && way.LastOrDefault() != next; press++)
        {
            Press(key);
            Step(key == Key.Tab ? 300 : 25);
            // A press that scrolls without choosing another control adds no entry.
            if (Pointer.Main.Selected is { } chosen && chosen.Name != way.LastOrDefault())
                way.Add(chosen.Name);
        }
        // The first press may leave the selection on row 0, so leading zeros don't count.
        Assert.Equal(["1", next], way.SkipWhile(static name => name == "0"));
    }

    [Fact]
    public void TheKeyboardGoesFromRowToRowAndScrolls()
    {
        (RecyclingList list, _) = List(30);
        Put<Image>(Root, "below", y: -200).Object.Add<Button>();
        Press(Key.Tab);
        Assert.Equal("0", Pointer.Main.Selected!.Name);
        for (int i = 1; i <= 6; i++)
        {
            Press(Key.Down);
            // The window can't hold all these rows, so the list must have time to follow before
            // the next press.
            Step(25);
            Assert.Equal(i.ToString(), Pointer.Main.Selected!.Name);
        }

        // Scrolled out of view, the row is no longer chosen, whatever its object shows now.
        list.ScrollPosition = 0;
        Step(2);
        Assert.Null(Pointer.Main.Selected);
        list.ScrollPosition = list.ScrollSize;
        // Find can return the last row here because the line before has scrolled it into view.
        Pointer.Main.Select(list.Find(29)!.Object);
        Press(Key.Down);
        Assert.Equal("below", Pointer.Main.Selected!.Name);

        // Page keys scroll from wherever the keyboard is. The row that was cut off comes first.
        list.ScrollPosition = 0;
        // At position zero this is row 2, which reaches from 80 to 140 and is cut at 100.
        string cut = Seen(list).Split(' ')[^1];
        Press(Key.PageDown);
        Step(60);
        Assert.StartsWith(cut + " ", Seen(list));
        Press(Key.PageUp);
        Step(60);
        Assert.Equal(0, list.ScrollPosition, 1);

        // A list that is switched off for a while stays where it is, also afterwards.
        list.Enabled = false;
        Press(Key.PageDown);
        // The key pressed in the meantime must be forgotten, not carried out now.
        list.Enabled = true;
        Step(60);
        Assert.Equal(0, list.ScrollPosition, 1);

        // If the chosen row disappears, the keyboard goes on beside it.
        Press(Key.Up);
        string gone = Pointer.Main.Selected!.Name;
        Pointer.Main.Selected!.Active = false;
        Press(Key.Up);
        // If row 2 has disappeared, for example, Up has to lead to row 1, so its place is still
        // known.
        Assert.Equal(int.Parse(gone) - 1, int.Parse(Pointer.Main.Selected!.Name));
    }
}
