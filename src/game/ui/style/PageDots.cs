/*
 * Shows the current page as one long pill in a row of short ones, restyling the same images at
 * each call of Show.
 */
namespace Glimmerix.Ui;

/// <summary>A dot for each page; that of the page shown is long.</summary>
public sealed class PageDots : Component
{
    const float Size = 8, Long = 20;

    readonly List<Image> dots = [];

    public Color On { get; set; }
    public Color Off { get; set; }

    public static PageDots Make(float width, bool onNight = false) => Pieces.Row("Dots", 6).Sized(width, Size).Add(new PageDots
    {
        On = onNight ? Palette.Marigold : Palette.Blue, Off = onNight ? Palette.PaperQuiet : Palette.SandLip,
    });

    public void Show(int count, int page)
    {
        // Dots are only ever added: going from 5 pages to 3 hides the last two for later use.
        while (dots.Count < count)
        {
            dots.Add(Pieces.Shape($"{dots.Count}", Shapes.Pill, Off));
            Object.With(dots[^1]);
        }

        for (int i = 0; i < dots.Count; i++)
        {
            dots[i].Object.Active = i < count;
            // Pages count from 0, so -1 leaves all dots short.
            dots[i].Sized(i == page ? Long : Size, Size).Color = i == page ? On : Off;
        }
    }
}
