/*
 * Checks where rows, columns and grids put their elements, and how texts report their size. Pieces
 * with a fixed wanted size stand in for content, and Edges turns a result into a short string to
 * compare. A change takes effect in the next Step, while the wanted sizes of a label can be read
 * at once. Languages are switched through static state, so tests set English again before they
 * end.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class LayoutTests : Sheet
{
    sealed class Piece : Component, ISized
    {
        public Vector2 Wanted { get; set; }
        /// <summary>
        /// Infinite unless set, so MinSize falls back to the wanted size and the piece can't
        /// shrink.
        /// </summary>
        public float Least { get; set; } = float.PositiveInfinity;

        public float WantedSize(Axis axis) => axis == Axis.X ? Wanted.X : Wanted.Y;
        public float MinSize(Axis axis) => Math.Min(Least, WantedSize(axis));
    }

    static RectTransform Add(Transform parent, float width, float height)
    {
        // The real size of 10 x 10 differs from the wanted one, which shows whether a layout sizes
        // its elements or just moves them.
        Piece piece = Put<Piece>(parent, "item", width: 10, height: 10);
        piece.Wanted = new Vector2(width, height);
        return piece.Object.Rect!;
    }

    /// <summary>Left, bottom, right and top, from the parent's lower left corner.</summary>
    static string Edges(RectTransform place)
    {
        // Adds the lower left corner of the bounds to the position, then counts from the parent's
        // corner, so the result doesn't depend on either pivot.
        Vector2 corner = (Vector2)place.LocalPosition + place.Bounds.Min - ((RectTransform)place.Parent!).Bounds.Min;
        return FormattableString.Invariant($"{corner.X:0.#} {corner.Y:0.#} {corner.X + place.Size.X:0.#} {corner.Y + place.Size.Y:0.#}");
    }

    [Fact]
    public void ARowGivesWhatIsWantedWhileThereIsRoom()
    {
        Row row = Put<Row>(Root, "row", width: 200, height: 50);
        row.Sizes = Axes.Both;
        row.Spacing = 10;
        row.Padding = new Margins(5);
        RectTransform a = Add(row.Transform, 30, 20), b = Add(row.Transform, 40, 5);
        b.Object.Get<Piece>()!.Least = 0;
        // Takes the place of the piece's own height of 5. The wanted 60 is more than the 40
        // between the paddings, so the element fills those 40.
        b.Object.Add(new LayoutElement { Height = 60, MinHeight = 0 });
        Step();
        // Elements start at the left and top: 5 + 30 = 35 across, and 50 - 5 - 20 = 25 as the
        // lower edge.
        Assert.Equal("5 25 35 45", Edges(a));
        Assert.Equal("45 5 85 45", Edges(b));

        row.Align = new Vector2(0.5f, 0);
        Step();
        // The content is 30 + 10 + 40 = 80 wide in a space of 190. Half of the 110 left over moves
        // it from 5 to 60, and the zero puts it at the bottom.
        Assert.Equal("60 5 90 25", Edges(a));

        // If there is too little room, only what has a smaller minimum shrinks.
        row.Object.Rect!.Resize(60, 50);
        Step();
        // Padding and spacing leave 40 for both. The first keeps its 30, as it can't shrink, and
        // the second gets the remaining 10.
        Assert.Equal("5 5 35 25", Edges(a));
        Assert.Equal("45 5 55 45", Edges(b));
    }

    [Fact]
    public void ARowIsNotMirroredInArabic()
    {
        Row row = Put<Row>(Root, "row", width: 200, height: 50);
        row.Sizes = Axes.Both;
        row.Spacing = 10;
        row.Padding = new Margins(5, 0, 0, 0);
        RectTransform first = Add(row.Transform, 30, 50), second = Add(row.Transform, 40, 50);
        Fonts.Language = "ar";
        Step();
        // Set back before the checks, so that a failed one doesn't leave Arabic to other tests.
        Fonts.Language = "en";
        Assert.Equal("5 0 35 50", Edges(first));
        Assert.Equal("45 0 85 50", Edges(second));
    }

    [Fact]
    public void AColumnRunsDownAndItsFrameFollowsItsContent()
    {
        Column column = Put<Column>(Root, "column", width: 200, height: 10);
        column.Spacing = 4;
        column.Object.Add<FitContent>().Axes = Axes.Y;
        RectTransform first = Add(column.Transform, 0, 0), second = Add(column.Transform, 0, 0);
        Step();
        // Two heights of 10 and one gap of 4.
        Assert.Equal(24, column.Object.Rect!.Size.Y);
        Assert.Equal("0 14 10 24", Edges(first));

        // Without sizing, elements keep their size and only move up.
        first.Resize(50, 100);
        Step();
        Assert.Equal(114, column.Object.Rect.Size.Y);
        // The frame has grown to 100 + 4 + 10, and the second element lies at its bottom.
        Assert.Equal("0 0 10 10", Edges(second));
        first.Object.Active = false;
        Step();
        // A hidden element gives up its gap as well as its height, so the frame shrinks to 10.
        Assert.Equal("0 0 10 10", Edges(second));
        Assert.Equal(10, column.Object.Rect.Size.Y);
    }

    /// <summary>
    /// Zero columns means as many as fit: three cells of 30 and two gaps of 5 fill the 100 exactly.
    /// The fourth cell then begins the second line, whose lower edge is 70 - 30 - 5 - 30 = 5.
    /// </summary>
    [Theory]
    [InlineData(0, "0 40 30 70", "70 40 100 70", "0 5 30 35")]
    [InlineData(2, "0 40 30 70", "0 5 30 35", "35 5 65 35")]
    public void AGridFillsLineByLine(int columns, string first, string third, string fourth)
    {
        Grid grid = Put<Grid>(Root, "grid", width: 100, height: 70);
        grid.CellSize = new Vector2(30);
        grid.Spacing = new Vector2(5);
        grid.Columns = columns;
        RectTransform[] cells = [.. Enumerable.Range(0, 4).Select(_ => Add(grid.Transform, 0, 0))];
        Step();
        Assert.Equal([first, third, fourth], [Edges(cells[0]), Edges(cells[2]), Edges(cells[3])]);
    }

    [Fact]
    public void TextsTellTheirSizeAtOnceAndWrapIntoTheirHeight()
    {
        Column column = Put<Column>(Root, "column", width: 100, height: 500);
        column.Sizes = Axes.Both;
        Label label = Put<Label>(column.Transform, "text");
        label.Style = new TextStyle { Size = 20, Wrap = true };
        label.Text = "word";
        // Read before any Step, so the label has to measure itself on demand.
        float width = label.WantedWidth;
        Step();
        float line = label.Object.Rect!.Size.Y;
        label.Text = "word word word word word";
        // The wanted width is that of the text on one line, five words and four spaces, although
        // the column is too narrow for it.
        Assert.InRange(label.WantedWidth, width * 5, width * 7);
        Assert.True(label.WantedHeight > line * 2);
        Step();
        Assert.Equal(label.WantedHeight, label.Object.Rect.Size.Y, 2);

        // The fonts of another language are higher.
        float english = label.WantedHeight;
        // The height must be measured anew although neither the text nor the style has changed.
        Fonts.Language = "ko";
        Assert.True(label.WantedHeight > english);
        Fonts.Language = "en";

        FitContent fit = Put<Label>(Root, "free").Object.Add<FitContent>();
        fit.Get<Label>()!.Text = "word";
        // Fits the frame at once, without waiting for a frame to pass.
        fit.Now();
        Assert.Equal(fit.Get<Label>()!.WantedWidth, fit.Object.Rect!.Size.X);
    }

    [Fact]
    public void NothingIsArrangedWhileNothingChanges()
    {
        Column column = Put<Column>(Root, "column", width: 100, height: 500);
        column.Sizes = Axes.Both;
        Row row = Put<Row>(column.Transform, "row");
        row.Sizes = Axes.Both;
        LayoutElement item = Put<LayoutElement>(row.Transform, "item");
        item.Height = 20;
        // Lets the first arrangement finish before the counter is read.
        Step(2);
        int runs = Layout.Runs;
        item.Height = 20;
        // Neither the same height again nor a moved column changes any size, so no run may follow.
        column.Object.Rect!.AnchoredPosition = new Vector2(7, 7);
        Step(5);
        Assert.Equal(runs, Layout.Runs);
        item.Height = 25;
        Step(5);
        // The new height passes through the row into the column, yet five frames bring a single
        // run.
        Assert.Equal(runs + 1, Layout.Runs);
        Assert.Equal(25, row.Object.Rect!.Size.Y);
    }
}
