/*
 * Checks that drawing a frame allocates no managed memory once things have settled. Both tests
 * hand one frame of their scene, as a delegate, to AssertAllocatesNothing, which runs it for a
 * while and then measures. ScrolledRows is itself a Studio, so its Scroll changes one row and
 * draws the frame in the same call.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Tests.Benchmarks;

namespace Glimmerix.Tests;

public sealed class SteadyTests
{
    [Fact]
    public void BusyFramesAllocateNothing()
    {
        using var busy = new BusyScene();
        AssertAllocatesNothing(busy.Draw);
    }

    [Fact]
    public void RowsThatComeAndGoAllocateNothing()
    {
        using var list = new ScrolledRows();
        AssertAllocatesNothing(list.Scroll);
    }

    static void AssertAllocatesNothing(Action frame)
    {
        // First uses may allocate, so they happen before measuring. 200 frames are over eight full
        // rounds of ScrolledRows, in which a row goes off and on again within 24 frames.
        for (int i = 0; i < 200; i++)
            frame();

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (int i = 0; i < 100; i++)
                frame();
        }));
    }

    /// <summary>A masked column whose rows are switched off above it and on again below, as recycling lists do.</summary>
    sealed class ScrolledRows : Studio
    {
        readonly RectTransform[] rows = new RectTransform[12];
        int frame;

        public ScrolledRows()
        {
            Sheet.Add<RectMask>();
            for (int i = 0; i < rows.Length; i++)
            {
                var row = SceneObject.WithRect($"Row {i}", Sheet.Transform);
                rows[i] = row.Rect!.Place(Vector2.Zero, new Vector2(0, i * 60), new Vector2(400, 56));
                row.Add<Image>().Color = Color.Parse("#24308A");
                var text = SceneObject.WithRect("Text", row.Transform);
                text.Rect!.Fill();
                text.Add<Label>().Text = $"Row {i}";
            }
        }

        public void Scroll()
        {
            RectTransform row = rows[frame++ % rows.Length];
            // The counter has already moved on: calls 1 to 11 switch rows 0 to 10 off, call 12
            // switches row 11 on, calls 13 to 23 switch rows 0 to 10 on, and call 24 switches row
            // 11 off.
            row.Object.Active = frame / rows.Length % 2 == 1;
            row.AnchoredPosition = new Vector2(0, frame * 7 % 600);
            Step();
        }
    }
}
