/*
 * Checks how a frame treats a sprite whose Painter is still at work. Slow makes such a sprite: its
 * Painter returns a task that ends when a test completes painting, and asked counts the calls of
 * its cut function. So a test can tell whether a frame passed the sprite over or cut it at once.
 */
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class LateDrawingTests() : Studio(keepsPace: true)
{
    static readonly Color32 black = new(0, 0, 0), white = Color32.White;

    readonly TaskCompletionSource painting = new();
    int asked;

    [Fact]
    public void ANewDrawingThatTakesLongComesAfterTheRest()
    {
        Add(Slow());
        // The tuple is evaluated from left to right, so asked is read after both frames.
        Assert.Equal((black, black, 0), (Middle(Shoot()), Middle(Shoot()), asked));

        painting.SetResult();
        Assert.Equal(white, Middle(Shoot()));
    }

    [Fact]
    public void ACaptureWaitsForIt()
    {
        Add(Slow());
        Step();
        // Nothing completes painting here, so the white must come from calling the cut function
        // without the Painter's end.
        Assert.Equal(white, Middle(WorldRenderer.Current!.Capture()));
    }

    [Fact]
    public void OneThatReplacesAnotherLeavesNoGap()
    {
        Image image = Add(new Sprite(Texture.White));
        Step();
        image.Sprite = Slow();
        // The old sprite is white too, so asked has to prove that the new one was cut.
        Assert.Equal(white, Middle(Shoot()));
        Assert.NotEqual(0, asked);
    }

    static Color32 Middle(Texture picture) => picture.GetPixel(picture.Width / 2, picture.Height / 2);

    Sprite Slow() => new("Slow", new(1, 1), () =>
    {
        asked++;
        return new SpriteCut(Texture.White, Rect.Unit, default, 1);
    })
    { Painter = () => painting.Task };

    Image Add(Sprite sprite)
    {
        var place = SceneObject.WithRect("Drawing", Sheet.Transform);
        place.Rect!.Resize(2000, 2000);
        return place.Add(new Image { Sprite = sprite });
    }
}
