/*
 * Checks what the play screen draws and where: the points of the road, angles, card pictures in
 * their atlas, and the note sprites, along with a draft chart that plays itself. The card tests
 * stamp a picture that is black on the left and white on the right, then read pixels back through
 * SeenOn to tell which part has arrived.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Sounds;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Tests;

public sealed class TrackArtTests : TrackStage
{
    /// <summary>
    /// An odd count has a point at 0 and an even one has none. With five undivided points the inner
    /// gaps are 67 and the outer ones 100.
    /// </summary>
    [Theory]
    [InlineData(4, true, -150f, -50f, 50f, 150f)]
    [InlineData(4, false, -150f, -50f, 50f, 150f)]
    [InlineData(3, true, -150f, 0f, 150f)]
    [InlineData(5, false, -167f, -67f, 0f, 67f, 167f)]
    [InlineData(0, true)]
    public void TheRoadsPointsLieEvenlyAroundItsMiddle(int count, bool isDivide, params float[] places) => Assert.Equal(
        places, new Perspective2dSettings(100, -100, 45, count, 1, isDivide).BottomPos.Select(static point => MathF.Round(point.X)));

    /// <summary>
    /// From 350 to 10 the way leads up through 360: 350 + 0.75 * 20 = 365, which is given as 5.
    /// Negative results wrap too, so -45 becomes 315.
    /// </summary>
    [Theory]
    [InlineData(10, 50, 0.5, 30)]
    [InlineData(350, 10, 0.75, 5)]
    [InlineData(-90, 90, 0.25, 315)]
    public void AnglesAreCrossedTheWayTheyGrow(float from, float to, float part, float angle) =>
        Assert.Equal(angle, Perspective2dSphereSettings.LerpDegree(from, to, part));

    [Theory]
    [InlineData(2, 2)]
    [InlineData(238, 303)]
    public void APictureOfAnySizeFillsItsSlotAlsoAfterTheWindowHasGrown(int width, int height)
    {
        var cards = CardAtlas.Make();
        Step();
        var picture = new Texture(width, height);
        for (int i = 0; i < picture.Pixels.Length; i++)
            picture.Pixels[i] = i % width < width / 2 ? Color.Black : Color.White;
        cards.Stamp(CardAtlas.CardSlot(14), picture);
        // The source goes before any pixel is read, so the atlas must keep the picture by itself,
        // even when the window grows.
        picture.Unload();

        foreach (float scale in (float[])[1, 3])
        {
            Screen.Set(Canvas.DesignSize * scale);
            Step(120);
            Assert.Equal([Color.Black, Color.White], new[] { Seen(new Vector2(0.02f)), Seen(new Vector2(0.98f)) });
        }

        Color Seen(Vector2 part) => SeenOn(cards, 14, part);
    }

    /// <summary>
    /// At 80 by 40 the picture holds two poses side by side: grade A gets the left one, S and R the
    /// right. At 80 by 200 it is a single pose and is shown whole.
    /// </summary>
    [Theory]
    [InlineData(CardGrade.A, 40, "Black, Black")]
    [InlineData(CardGrade.S, 40, "White, White")]
    [InlineData(CardGrade.R, 40, "White, White")]
    [InlineData(CardGrade.R, 200, "Black, White")]
    public void AWideCardPictureHoldsAPoseForHighGrades(CardGrade grade, int height, string seen)
    {
        var cards = CardAtlas.Make();
        Step();
        var picture = new Texture(80, height);
        for (int i = 0; i < picture.Pixels.Length; i++)
            picture.Pixels[i] = i % 80 < 40 ? Color.Black : Color.White;
        cards.Stamp(CardAtlas.CardSlot(0), picture, CardArt.PoseOf(grade, picture));

        Color[] edges = [SeenOn(cards, 0, new Vector2(0.02f)), SeenOn(cards, 0, new Vector2(0.98f))];
        Assert.Equal(seen, string.Join(", ", edges.Select(static edge => edge == Color.Black ? "Black" : "White")));
    }

    static Color SeenOn(CardAtlas cards, int card, Vector2 part)
    {
        Texture all = cards.Atlas.texture!;
        Rect slot = cards.Atlas.ToTexture(cards.Atlas.GetSprite(CardAtlas.CardSlot(card))!.outer);
        // The row is cut to a whole number before it is multiplied by the width; a fraction left
        // in it would shift the column.
        return all.Pixels[(int)((slot.Bottom + slot.Height * part.Y) * all.Height) * all.Width
            + (int)((slot.Left + slot.Width * part.X) * all.Width)];
    }

    [Fact]
    public void NoNoteStaysOnTheScreenAfterTheLast()
    {
        Start(Taps(1));
        UIBatchSprite gems = View.Renderer.NoteBatchSprite;
        At(Notes[0], -0.2);
        Assert.NotEqual(0, gems.SpriteRenderCount);
        // The chart ends 2 s after its last note, so at 1.5 s the play still runs and the sprite
        // has gone by itself.
        At(Notes[0], 1.5);
        Assert.Equal(0, gems.SpriteRenderCount);
    }

    [Fact]
    public void AChartThatIsBeingWrittenPlaysItselfFromATickOn()
    {
        string path = Path.Combine(TestProcess.Folder, "draft.seq");
        File.WriteAllText(path, Chart(7, "3 0", "6 0", "6 12", "7 4"));
        float[] song = new float[9 * 44_100];
        File.WriteAllBytes(Path.Combine(TestProcess.Folder, "song"), OggWriter.Encode(song, song, 44_100));
        IngameView.Tool = new IngameView.ToolChart(path, 480);
        // Prepare is not called here, as the chart comes from the tool's path. Tick 480 is 5 s,
        // and the song, which starts at 1 s, must be at 4 s.
        Start();
        Assert.InRange(View.Sequencer!.Sec, 5, 5.1);
        Assert.InRange(MiniAudioCS.GetSecTime(View.AudioHandle), 4, 4.1);
        ToTheEnd();
        // The note at 3 s lies before the start and counts as a miss; the other three are played
        // as S.
        Assert.Equal([1, 0, 0, 3], View.JudgementCount);
    }
}
