using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

/// <summary>Pages that the real browser draws.</summary>
sealed partial class GameRun
{
    /// <summary>A browser takes its own time, and much of it on a busy machine.</summary>
    const double BrowserPatience = 180;

    public static Texture? PagePicture => WebviewRoot.Instance!.canvas.Texture;

    /// <summary>Shows pages with this browser, or with the one that is installed, until this run ends. Other tests have none.</summary>
    public void UseRealBrowser(string? program = null)
    {
        WebViewObject.Instead = null;
        KeepsRealTime = true;
        Environment.SetEnvironmentVariable("GLIMMERIX_BROWSER", program);
        Assert.True(WebViewObject.IsAvailable, "No browser is installed.");
    }

    public void WaitForBrowser(Func<bool> isSo, string what) => WaitUntil(isSo, what, BrowserPatience);

    /// <summary>Waits until the page stands still with a patch of this colour. Answers the place of the topmost one.</summary>
    public Vector2 WaitForColourOnPage(Color colour)
    {
        const int Patch = 6, Tolerance = 12;
        Vector2? place = null;
        Texture? seen = null;
        double since = 0;
        WaitForPage();
        WaitForBrowser(() =>
        {
            if (PagePicture is { } picture && picture != seen)
            {
                Vector2? found = Find(picture);
                (seen, since, place) = (picture, found == place ? since : TestTime.Seconds, found);
            }

            if (WebviewRoot.Instance!.wvView.IsLoading)
                since = TestTime.Seconds;
            return place != null && TestTime.Seconds > since + 1;
        }, $"The colour {colour} on the page");
        return place!.Value;

        Vector2? Find(Texture picture)
        {
            for (int y = picture.Height - 2 * Patch; y > 0; y -= Patch / 2)
                for (int x = Patch; x < picture.Width - 6 * Patch; x += Patch)
                    if (Fits(x, y) && Fits(x + 6 * Patch, y) && Fits(x, y + Patch) && Fits(x + 6 * Patch, y + Patch))
                        return new Vector2(x + 3 * Patch, y);
            return null;

            bool Fits(int x, int y) => picture.GetPixel(x, y) is var pixel
                && Math.Abs(pixel.R - colour.R * 255) + Math.Abs(pixel.G - colour.G * 255) + Math.Abs(pixel.B - colour.B * 255) < Tolerance;
        }
    }
}
