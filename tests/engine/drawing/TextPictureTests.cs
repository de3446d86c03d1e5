/*
 * Checks texts by the pixels they leave in a drawn frame: their extent, their sharpness at rest
 * and their borders in the atlas. Words or a NumberLabel is put on the canvas of Studio, Shoot
 * draws it, and the picture is measured by Ink or compared pixel by pixel with an earlier one. The
 * atlas test also reaches into the texture that the text is drawn from and paints around it.
 */
using System.Numerics;
using System.Reflection;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class TextPictureTests : Studio
{
    [Theory]
    [InlineData("ko", "터치해서 시작")]
    [InlineData("en", "Tap to start, quickly")]
    [InlineData("es", "¡Pulsa para comenzar!")]
    [InlineData("pt", "Toque para começar")]
    [InlineData("ar", "اضغط للبدء")]
    [InlineData("id", "Ketuk untuk memulai")]
    [InlineData("zh-Hans", "直接开始")]
    [InlineData("zh-Hant", "直接開始")]
    [InlineData("ja", "直ちに開始")]
    [InlineData("th", "แตะเพื่อเริ่ม ที่นี่")]
    public void EveryLanguageHasInkAndStaysInItsMeasuredBox(string language, string text)
    {
        Fonts.Language = language;
        var style = new TextStyle { Size = 40, Weight = 700 };
        Vector2 size = TextLayout.Measure(text, style);
        var place = SceneObject.WithRect("Text", Sheet.Transform);
        // The object gets exactly the measured size, so ink beyond the box means that Measure was
        // too small.
        place.Rect!.Resize(size);
        Words words = place.Add<Words>();
        (words.Text, words.Style) = (text, style);

        Rect ink = Ink(Shoot());
        // The object sits in the middle of the canvas, so its box is worked out from the middle of
        // the screen. Two pixels around it allow for soft edges.
        Rect box = new Rect((Screen.Width - size.X) / 2, (Screen.Height - size.Y) / 2, size.X, size.Y).Grow(2);

        Assert.InRange(ink.Width, size.X * 0.9f, size.X + 4);
        Assert.InRange(ink.Height, size.Y * 0.3f, size.Y + 4);
        Assert.True(box.Contains(ink.Min) && box.Contains(ink.Max), $"{ink} leaves {box}");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ARestingTextLiesOnWholePixelsAndAMovingOneGlides()
    {
        var place = SceneObject.WithRect("Text", Sheet.Transform);
        place.Rect!.Place(Vector2.Zero, new Vector2(100, 100), new Vector2(300, 60));
        place.Add<Words>().Text = "Steady";
        Color32[] sharp = Shoot().Pixels.ToArray();

        // The shift is under half a pixel. In the first frame the text counts as moving and is
        // drawn at the fraction; in the second it rests, and 100.4 and 99.6 both become 100 again.
        place.Rect.AnchoredPosition = new Vector2(100.4f, 99.6f);
        Assert.NotEqual(sharp, Shoot().Pixels.ToArray());
        Assert.Equal(sharp, Shoot().Pixels.ToArray());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATiltedTextShowsNothingOfItsNeighboursInTheAtlas(bool isNumber)
    {
        var place = SceneObject.WithRect("Text", Sheet.Transform);
        place.Rect!.Place(Vector2.Zero, new Vector2(200, 200), new Vector2(300, 60));
        // On a tilted text, samples fall between the pixels of the atlas, so those at its border
        // could mix in what lies beside it.
        place.Transform.LocalAngle = 10;
        Graphic text = isNumber ? place.Add<NumberLabel>() : place.Add(new Words { Text = "Tilted" });
        AtlasPiece piece = Painted();
        // Surround writes at Left - 1 and Bottom - 1, which must lie inside the texture.
        while (piece.Area is not { Left: > 0, Bottom: > 0 })
        {
            // At the edge of the atlas it has no neighbours there. Painted again, it stands beside the old picture or above it.
            piece.IsGone = true;
            piece = Painted();
        }

        Color32[] alone = Shoot().Pixels.ToArray();
        Surround(Color32.White);
        Assert.Equal(alone, Shoot().Pixels.ToArray());
        // Clears the border again, so no white stays in the atlas.
        Surround(default);

        AtlasPiece Painted()
        {
            var quads = new VertexList();
            text.Fill(quads);
            // Reads a private field by its name: if it is renamed, GetField returns null and this
            // line throws.
            return (AtlasPiece)typeof(VertexList).GetField("piece", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(quads)!;
        }

        // Paints a frame one pixel wide just outside the piece. Top and Right are already outside,
        // Left and Bottom still inside: for 10 to 20 across and 5 to 9 up, the rows go to 9 and 4
        // and the columns to 20 and 9. The four corners stay as they are.
        void Surround(Color32 color)
        {
            PixelArea own = piece.Area;
            Color32[] row = [.. Enumerable.Repeat(color, own.Width)], column = [.. Enumerable.Repeat(color, own.Height)];
            piece.Texture.Write(own.Left, own.Top, row, own.Width);
            piece.Texture.Write(own.Left, own.Bottom - 1, row, own.Width);
            piece.Texture.Write(own.Right, own.Bottom, column, 1);
            piece.Texture.Write(own.Left - 1, own.Bottom, column, 1);
        }
    }

    /// <summary>
    /// Finds the smallest box around the pixels whose red is at least 60. The far edges are one
    /// beyond the last pixel, so a single pixel at (3, 4) gives a box of 1 by 1. If nothing is
    /// drawn, min keeps its huge start value and the caller's range checks fail.
    /// </summary>
    static Rect Ink(Texture picture)
    {
        Vector2 min = new(float.MaxValue), max = default;
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                if (picture.GetPixel(x, y).R < 60)
                    continue;

                min = Vector2.Min(min, new Vector2(x, y));
                max = Vector2.Max(max, new Vector2(x + 1, y + 1));
            }
        }

        return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }
}
