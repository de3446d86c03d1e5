/*
 * Checks how batched sprites become quads. One test follows the corners of a single quad; the
 * other fills two batches that share an atlas and lets a sorter merge them in the panel. Each
 * frame has to begin the sorter and the batches, request and fill the sprites, end each batch with
 * an order from the sorter, and end the sorter last.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui.Kit;
using static Glimmerix.Ui.Kit.UIBatchSprite;

namespace Glimmerix.Tests.Kit;

public sealed class BatchTests : KitStage
{
    /// <summary>
    /// Corners run from right top to right bottom, left bottom and left top. Turned by 90 degrees,
    /// the first one's offset of (2, 1) from the pivot becomes (-1, 2), which gives (9, 22).
    /// </summary>
    [Theory]
    [InlineData(UIWidget.Pivot.Center, 0, new float[] { 12, 21, 12, 19, 8, 19, 8, 21 })]
    [InlineData(UIWidget.Pivot.BottomLeft, 0, new float[] { 14, 22, 14, 20, 10, 20, 10, 22 })]
    [InlineData(UIWidget.Pivot.Center, 90, new float[] { 9, 22, 11, 22, 11, 18, 9, 18 })]
    public void AQuadStandsOnItsPivot(UIWidget.Pivot pivot, float degrees, float[] expected)
    {
        var quad = new DefaultSpriteCache();
        quad.UpdatePositionAndRotation(10, 20, 4, 2, pivot, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees)));
        Assert.Equal(expected, quad.pos.SelectMany(corner => new[] { MathF.Round(corner.X, 3), MathF.Round(corner.Y, 3) }));
    }

    [Fact]
    public void AllBatchesOfAnAtlasAreDrawnByOrderInOneCall()
    {
        UIBatchSpriteSorter sorter = new SceneObject("Sorter", Panel.Transform).Add(
            new UIBatchSpriteSorter { Atlas = Atlas, RectangleMaxNum = 16, IsSorting = true });
        UIBatchSprite notes =
            new SceneObject("Notes").Add(new UIBatchSprite { Atlas = Atlas, SpriteMaxCount = 3, SpriteNames = ["first", "missing"] });
        UIBatchPolySprite lanes =
            new SceneObject("Lanes").Add(new UIBatchPolySprite { Atlas = Atlas, SpriteMaxCount = 1, SpriteNames = ["second"] });
        Step(2);
        // Three sprites a frame use up SpriteMaxCount, so later frames work only if the sprites of
        // the one before are free again.
        for (int frame = 0; frame < 3; frame++)
        {
            sorter.BeginUpdate();
            notes.BeginUpdate();
            lanes.BeginUpdate();
            foreach (int order in (int[])[5, 1, 3])
            {
                var quad = (DefaultSpriteCache)notes.RenderSprite(order);
                // With no size, all four corners fall on x = order, so the order can be read back
                // from the mesh.
                quad.UpdatePosition(order, 0, 0, 0, UIWidget.Pivot.Center);
                quad.UpdateUV(notes, order == 1 ? 1 : 0);
            }

            var shape = (UIBatchPolySprite.PolyCache)lanes.RenderSprite(2);
            (shape.start, shape.count) = (1, 3);
            Array.Fill(shape.pos, new Vector2(2, 0));
            notes.EndUpdate(sorter.UpdateRenderingOrder());
            lanes.EndUpdate(sorter.UpdateRenderingOrder());
            sorter.EndUpdate();
            Step();
        }

        // Order 2 appears twice because the polygon takes two quads.
        Assert.Equal([1, 2, 2, 3, 5], Corners(Panel)[..20].Chunk(4).Select(quad => (int)MathF.Round(quad[0].X)));
        Assert.Equal(1, Panel.drawCalls.size);
        Assert.False(notes.IsAvailablePool);
        Assert.Throws<OverflowException>(() => notes.RenderSprite(0));
        Assert.Equal(default, notes.GetSpriteUV(1));
        // The offsets draw each edge one pixel inwards, to 1 and 63 across and 1 and 31 down.
        // Heights count from the bottom, hence the subtraction from 1.
        Assert.Equal(Rect.FromEdges(1 / 256f, 1 - 31 / 256f, 63 / 256f, 1 - 1 / 256f), notes.CalcSpriteUV(0, 1, -1, 1, -1));
    }
}
