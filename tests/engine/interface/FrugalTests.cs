/*
 * Counts the memory allocated while a long list scrolls and while an animated screen is touched,
 * and expects exactly zero. Each test builds its scene first and then hands a per-frame action to
 * Spent, which runs it for a number of frames in each of several rounds. Whatever the action and
 * the helpers do in these frames counts too, so they must not allocate either.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>A frame of the interface leaves nothing for the garbage collector.</summary>
public sealed class FrugalTests : Sheet
{
    /// <summary>
    /// Made once in advance, because building a title while a row is filled would itself allocate.
    /// Rows share them in turn: row 57 shows "Song 17".
    /// </summary>
    static readonly string[] titles = Enumerable.Range(0, 40).Select(i => $"Song {i}").ToArray();

    sealed class Song : ListCell
    {
        public Label Title = null!;
        public override void RefreshCellView() => Title.Text = titles[DataIndex % titles.Length];
    }

    sealed class Songs(Song template) : IListSource
    {
        public int GetNumberOfCells(RecyclingList scroller) => 1000;
        public float GetCellViewSize(RecyclingList scroller, int dataIndex) => 44;

        public ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
        {
            // RefreshCellView reads DataIndex straight away, so the row must know its index by the
            // time Take returns it.
            Song song = scroller.Take(template);
            song.RefreshCellView();
            return song;
        }
    }

    static SceneObject BuildSong()
    {
        var made = SceneObject.WithRect("song");
        made.Add<Image>();
        made.Add<Button>();
        Song song = made.Add<Song>();
        song.Title = Put<Label>(made.Transform, "title", width: 200, height: 30);
        song.Title.Style = song.Title.Style with { Ellipsis = true };
        return made;
    }

    /// <summary>The first rounds make what is used again later, and let the compiler finish.</summary>
    long Spent(int frames, Action<int> eachFrame) => Allocations.Of(() =>
    {
        // The index starts from zero in each round, so a later round repeats the same movement and
        // finds what earlier ones have made.
        for (int i = 0; i < frames; i++)
        {
            eachFrame(i);
            Step();
        }
    }, rounds: 21);

    [Fact]
    public void AListOfAThousandRowsScrollsForNothing()
    {
        RecyclingList list = Put<Image>(Root, "Scroller", width: 300, height: 400).Object.Add<RecyclingList>();
        Song template = Templates.Make(BuildSong, Root).Get<Song>()!;
        // The template serves for making rows and must not show up as a row itself.
        template.Object.Active = false;
        list.Source = new Songs(template);
        list.Reload();
        // A step of 37 is less than the row height of 44, so rows keep entering and leaving. The
        // last frame is at 11063 of 44000, far from the end.
        Assert.Equal(0, Spent(300, i => list.ScrollPosition = i * 37));
    }

    [Fact]
    public void AScreenThatMovesAndIsTouchedCostsNothing()
    {
        Column column = Put<Column>(Root, "column", width: 400, height: 600);
        column.Sizes = Axes.Both;
        for (int i = 0; i < 12; i++)
        {
            Image face = Put<Image>(column.Transform, "button", height: 40);
            face.Object.Add<Button>();
            Put<Label>(face.Transform, "text").Text = titles[i];
        }

        ClipPlayer player = column.Object.Add<ClipPlayer>();
        // Moves the column and changes a height at the same time, so the layout has work to do
        // during the measurement as well.
        player.Clip = new Clip("sway", 0.5f, ClipWrap.Loop)
            .Move("", (0, new Vector2(-5, 0)), (0.5f, new Vector2(5, 0)))
            .Write<LayoutElement, float>("button", static (element, height) => element.Height = height, (0, 30f), (0.5f, 50f));
        // The clip's height track writes to a LayoutElement, and of the twelve buttons this first
        // one gets it.
        column.Transform[0].Object.Add<LayoutElement>();
        player.Play();
        Assert.Equal(0, Spent(120, i =>
        {
            // The height repeats after 60 frames, running from 100 to 513. The finger hovers for
            // 30 frames, goes down in frame 30, drags, and lifts in frame 59. The 120 frames hold
            // two full cycles, so no touch is left open when the next round begins.
            var place = new Vector2(568, 100 + i % 60 * 7);
            InputKind kind = (i % 60) switch
            {
                < 30 => InputKind.Hover,
                30 => InputKind.TouchDown,
                59 => InputKind.TouchUp,
                _ => InputKind.TouchMove,
            };
            Input.Report(new InputEvent(kind) { Position = place });
        }));
    }
}
