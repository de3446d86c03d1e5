using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class LayoutTests : Sheet
{
    static RectTransform Add(Transform parent, float width, float height, float share = -1)
    {
        RectTransform place = Put<LayoutElement>(parent, "item", width: 10, height: 10).Object.Rect!;
        LayoutElement element = place.Object.Get<LayoutElement>()!;
        (element.Width, element.Height, element.ShareX) = (width, height, share);
        return place;
    }

    /// <summary>Left, bottom, right and top, from the parent's lower left corner.</summary>
    static string Edges(RectTransform place)
    {
        Vector2 corner = (Vector2)place.LocalPosition + place.Bounds.Min - ((RectTransform)place.Parent!).Bounds.Min;
        return FormattableString.Invariant($"{corner.X:0.#} {corner.Y:0.#} {corner.X + place.Size.X:0.#} {corner.Y + place.Size.Y:0.#}");
    }

    [Fact]
    public void ARowGivesWhatIsWantedAndSharesTheRest()
    {
        Row row = Put<Row>(Root, "row", width: 200, height: 50);
        (row.Sizes, row.Spacing, row.Padding) = (Axes.Both, 10, new Margins(5));
        RectTransform a = Add(row.Transform, 30, 20), b = Add(row.Transform, 40, 60);
        b.Object.Get<LayoutElement>()!.MinHeight = 0;
        Step();
        Assert.Equal("5 25 35 45", Edges(a));
        Assert.Equal("45 5 85 45", Edges(b));

        row.Align = new Vector2(0.5f, 0);
        Step();
        Assert.Equal("60 5 90 25", Edges(a));

        b.Object.Get<LayoutElement>()!.ShareX = 1;
        Step();
        Assert.Equal("45 5 195 45", Edges(b));

        // If there is too little room, only elements with a smaller minimum shrink.
        b.Object.Get<LayoutElement>()!.MinWidth = 0;
        row.Object.Rect!.Resize(60, 50);
        Step();
        Assert.Equal("5 5 35 25", Edges(a));
        Assert.Equal("45 5 55 45", Edges(b));
    }

    [Fact]
    public void ARowIsNotMirroredInArabic()
    {
        Row row = Put<Row>(Root, "row", width: 200, height: 50);
        (row.Sizes, row.Spacing, row.Padding) = (Axes.Both, 10, new Margins(5, 0, 0, 0));
        RectTransform first = Add(row.Transform, 30, 50), second = Add(row.Transform, 40, 50);
        Fonts.Language = "ar";
        Step();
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
        Assert.Equal(24, column.Object.Rect!.Size.Y);
        Assert.Equal("0 14 10 24", Edges(first));

        // Without sizing, elements keep their size and only move up.
        first.Resize(50, 100);
        Step();
        Assert.Equal(114, column.Object.Rect.Size.Y);
        Assert.Equal("0 0 10 10", Edges(second));
        first.Object.Active = false;
        Step();
        Assert.Equal("0 0 10 10", Edges(second));
        Assert.Equal(10, column.Object.Rect.Size.Y);
    }

    [Theory]
    [InlineData(0, 0, false, "0 40 30 70", "70 40 100 70", "0 5 30 35")]
    [InlineData(2, 0, false, "0 40 30 70", "0 5 30 35", "35 5 65 35")]
    [InlineData(0, 2, true, "0 40 30 70", "35 40 65 70", "35 5 65 35")]
    public void AGridFillsLineByLine(int columns, int rows, bool downFirst, string first, string third, string fourth)
    {
        Grid grid = Put<Grid>(Root, "grid", width: 100, height: 70);
        (grid.CellSize, grid.Spacing) = (new Vector2(30), new Vector2(5));
        (grid.Columns, grid.Rows, grid.DownFirst) = (columns, rows, downFirst);
        RectTransform[] cells = [.. Enumerable.Range(0, 4).Select(_ => Add(grid.Transform, 0, 0))];
        Step();
        Assert.Equal([first, third, fourth], [Edges(cells[0]), Edges(cells[2]), Edges(cells[3])]);
    }

    [Fact]
    public void TextsTellTheirSizeAtOnceAndWrapIntoTheirHeight()
    {
        Column column = Put<Column>(Root, "column", width: 100, height: 500);
        (column.Sizes, column.Spreads) = (Axes.Both, Axes.X);
        Label label = Put<Label>(column.Transform, "text");
        label.Style = new TextStyle { Size = 20, Wrap = true };
        label.Text = "word";
        float width = label.WantedWidth;
        Step();
        float line = label.Object.Rect!.Size.Y;
        label.Text = "word word word word word";
        Assert.InRange(label.WantedWidth, width * 5, width * 7);
        Assert.True(label.WantedHeight > line * 2);
        Step();
        Assert.Equal(label.WantedHeight, label.Object.Rect.Size.Y, 2);

        // The fonts of another language are higher.
        float english = label.WantedHeight;
        Fonts.Language = "ko";
        Assert.True(label.WantedHeight > english);
        Fonts.Language = "en";

        FitContent fit = Put<Label>(Root, "free").Object.Add<FitContent>();
        fit.Get<Label>()!.Text = "word";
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
        RectTransform item = Add(row.Transform, 20, 20);
        Step(2);
        int runs = Layout.Runs;
        item.Object.Get<LayoutElement>()!.Width = 20;
        column.Object.Rect!.AnchoredPosition = new Vector2(7, 7);
        Step(5);
        Assert.Equal(runs, Layout.Runs);
        item.Object.Get<LayoutElement>()!.Width = 25;
        Step(5);
        Assert.Equal(runs + 1, Layout.Runs);
        Assert.Equal(25, row.Object.Rect!.Size.X);
    }
}
