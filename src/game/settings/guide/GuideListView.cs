/*
 * Shows the pages of one guide entry in a scrolling list, each page a picture with its text below.
 * SetSlot gives the list a page count and two listeners, which fill a GuideListItemView and tell
 * its height. Turn moves by whole pages for the page keys of GuidePopup.
 */
using System.Numerics;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>The pages of an entry of the guide, one below the other.</summary>
public sealed class GuideListView : View
{
    public required FilledList scroller;

    public static GuideListView Make(float width, float height)
    {
        var list = FilledList.Make("Pages", width, height, () => GuideListItemView.Make(width - FilledList.BarRoom), gap: 0);
        list.Scroller.WheelStep = 120;
        return list.Object.Add(new GuideListView { scroller = list });
    }

    /// <summary>Scrolls to the next page or to the previous one.</summary>
    public void Turn(int step)
    {
        RecyclingList list = scroller.Scroller;
        int pages = list.Source?.GetNumberOfCells(list) ?? 0;
        // Nothing can scroll, and the division below would be by zero.
        if (list.ScrollSize <= 0)
            return;

        // Estimates the page from the share scrolled so far. With 4 pages, a scroll size of 900
        // and a position of 320, 320 / 900 * 3 is about 1.07, so page 1 counts as shown and a step
        // of 1 goes to page 2.
        int shown = (int)MathF.Round(list.ScrollPosition / list.ScrollSize * (pages - 1));
        list.JumpTo(Math.Clamp(shown + step, 0, pages - 1), glides: true);
    }

    /// <summary>
    /// The listener's height includes the picture, whose height is taken off before the list gets
    /// it: 600 becomes 600 - 356 = 244.
    /// </summary>
    public void SetSlot(int count, Func<int, GuideListItemView.Param> itemListener, Func<int, float> heightListener) =>
        scroller.Show<GuideListItemView>(count, (cell, page) => cell.SetItem(itemListener(page), page, count),
            page => heightListener(page) - GuideListItemView.PictureHeight);
}

/// <summary>A picture with its text below it.</summary>
public sealed class GuideListItemView : ListCell
{
    public sealed record Param(WWWFile.DownloadPath image, string description);

    public const float PictureHeight = 356;

    public required RawImage image;
    public required Label description;

    /// <summary>Both show that more pages follow below.</summary>
    public required Label counter;
    public required SceneObject fold;

    /// <summary>
    /// Shared with GuidePopup's measuring label, so that a measured text has the same style and
    /// width as a shown one.
    /// </summary>
    public static Label Description(float width) =>
        Text.Body(lines: int.MaxValue, align: TextAlign.Left).Named("Description").Sized(width, 24);

    public static SceneObject Make(float width)
    {
        RawImage image = SceneObject.WithRect("Image").Add(new RawImage { Touchable = false });
        SceneObject window = Pieces.Shape("Window", Shapes.Ticket(Bite.Large), Palette.Night)
            .Sized(width, PictureHeight).At(0.5f, 1).Object;
        window.Add<ShapeMask>();
        Label words = Description(width).At(0.5f, 1, 0, -PictureHeight - 12);
        words.Object.Add<FitContent>().Axes = Axes.Y;
        var cell = new GuideListItemView
        {
            image = image, description = words,
            counter = Text.Caption(color: Palette.Paper, align: TextAlign.Center).Filling(),
            fold = Marks.FoldAcross(width, Palette.Ink).At(0.5f, 0, 0, 64).Object,
        };
        SceneObject chip = Pieces.Shape("Counter", Shapes.Pill, Palette.Blue).Sized(56, 24).At(1, 0, -20, 10).Object.With(cell.counter);
        return Pieces.Box("Page", window.With(image, chip), cell.description, cell.fold).Sized(width, PictureHeight).Add(cell).Object;
    }

    /// <summary>
    /// Sets each changing part for the given page, switching the marks on as well as off, so a cell
    /// can be given another page later.
    /// </summary>
    public void SetItem(Param p, int page, int count)
    {
        float width = description.Object.Rect!.Size.X;
        description.Text = p.description;
        // The height depends on the new text, so the text has to be set first.
        description.Sized(width, description.HeightAt(width));
        // Pages count from 0, so page 0 of 3 reads "1 / 3". The counter's parent is its pill,
        // which is hidden for a single page; the fold is hidden on the last page.
        counter.Text = $"{page + 1} / {count}";
        (counter.Transform.Parent!.Object.Active, fold.Active) = (count > 1, page < count - 1);
        image.ShowFitted(p.image, new Vector2(width, PictureHeight));
    }

    protected override void Destroying() => image.Texture = null;
}
