/*
 * Checks sprites painted from SVG markup by looking at single pixels of drawn frames. Add places
 * an image with its lower left corner at (100, 100), a test gives it a sprite from VectorArt, and
 * AssertIs names the color found at a point. Further checks cover what is kept between paintings:
 * the same symbol returns the same sprite, and a collected drawing is found again in its old
 * place.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class VectorArtTests : Studio
{
    /// <summary>
    /// A green square with red corners of 10 units. SVG counts y downwards, so they are at the
    /// upper left and the lower right.
    /// </summary>
    const string Ticket = """<rect width="40" height="40" fill="#00FF00"/><path d="M0 0H10V10H0zM30 30H40V40H30z" fill="#FF0000"/>""";

    [Fact]
    public void ASlicedSpriteKeepsItsCornersAndFollowsTheWindow()
    {
        Sprite sprite = VectorArt.Paint(Ticket, 40, 40, new Border(10));
        Image image = Add(new Vector2(200, 100));
        (image.Sprite, image.Kind) = (sprite, ImageKind.Sliced);

        foreach (int divisor in new[] { 1, 2 })
        {
            // Halving the screen makes a pixel cover two units: the sprite must have 0.5 pixels
            // per unit while its size in units stays 40.
            Screen.Set(new Vector2(1136, 640) / divisor);
            Texture picture = Shoot();
            Assert.Equal(1f / divisor, sprite.PixelsPerUnit);
            Assert.Equal(new Vector2(40), sprite.Size);

            // The red corners are 10 units wide: upper left and lower right.
            int left = 100 / divisor, top = 200 / divisor, right = 300 / divisor, bottom = 100 / divisor, corner = 10 / divisor;
            // Top and right are the first pixels outside, so the points lie a little within. For
            // half the screen the edges are 50, 100, 150 and 50, with corners of 5.
            AssertIs("red", picture, left + 1, top - 2);
            AssertIs("red", picture, left + corner - 1, top - corner);
            // Twice the corner is already green. If the sprite were stretched as a whole, its
            // corner would be 50 units wide and still red here.
            AssertIs("green", picture, left + corner * 2, top - 2);
            AssertIs("green", picture, left + 1, top - corner * 2);
            AssertIs("red", picture, right - 2, bottom + 1);
            AssertIs("green", picture, right - 2, top - 2);
            AssertIs("black", picture, right + 1, bottom + 1);
        }
    }

    [Fact]
    public void AForgottenDrawingIsFoundAgainWhereItLies()
    {
        (WeakReference first, Rect place) = PaintAndForget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Fails if anything, such as a cache, still holds the sprite strongly.
        Assert.False(first.IsAlive);

        Image image = Add(new Vector2(37));
        image.Sprite = VectorArt.Paint(Ticket, 37, 37);

        AssertIs("green", Shoot(), 120, 120);
        // The same place means that the earlier painting was used again, though its sprite is
        // gone.
        Assert.Equal(place, image.Sprite.Rect);

        // Kept out of line so that no local of the caller keeps the sprite alive during the
        // collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (WeakReference, Rect) PaintAndForget()
        {
            Sprite sprite = VectorArt.Paint(Ticket, 37, 37);
            return (new WeakReference(sprite), sprite.Rect);
        }
    }

    [Fact]
    public void DrawingsTakeColorsAndBringWhatTheyUse()
    {
        Image image = Add(new Vector2(240, 320));
        image.Sprite = VectorArt.Symbol("face-oval", new Rect(0, 0, 240, 320), Color.Parse("#00FF00"), Color.Parse("#FF0000"));

        Texture picture = Shoot();

        // The middle across, and 100 units below the upper edge, as y counts upwards in the frame.
        AssertIs("green", picture, 100 + 120, 100 + 320 - 100);
        Assert.Empty(Complaints);
        Assert.Same(image.Sprite, VectorArt.Symbol("face-oval", new Rect(0, 0, 240, 320), Color.Parse("#00FF00"), Color.Parse("#FF0000")));
        Assert.Equal(new Vector2(24), VectorArt.Icon("Heart").Size);
        Assert.Throws<ArgumentException>(() => VectorArt.Icon("No such icon"));
    }

    [Fact]
    public void BrokenMarkupIsReportedAndStaysEmpty()
    {
        Add(new Vector2(50)).Sprite = VectorArt.Paint("<path d=", 10, 10);

        // The point lies inside the image, which covers 100 to 150, so black shows that nothing
        // was painted.
        AssertIs("black", Shoot(), 120, 120);
        Assert.StartsWith("This is no SVG", Assert.Single(Complaints));
    }

    Image Add(Vector2 size)
    {
        var place = SceneObject.WithRect("Image", Sheet.Transform);
        place.Rect!.Place(Vector2.Zero, new Vector2(100), size);
        return place.Add<Image>();
    }

    static void AssertIs(string color, Texture picture, int x, int y)
    {
        // The limits leave room for blending; a color that fits none is reported by its own
        // values.
        Color32 pixel = picture.GetPixel(x, y);
        string seen = pixel switch
        {
            { R: > 200, G: < 50 } => "red",
            { R: < 50, G: > 200 } => "green",
            { R: < 50, G: < 50, B: < 50 } => "black",
            _ => pixel.ToString(),
        };
        Assert.True(color == seen, $"({x}, {y}) is {seen}, not {color}");
    }
}
