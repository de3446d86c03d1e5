using System.Numerics;

namespace Glimmerix.Ui.Kit;

public partial class UIBatchSprite
{
    /// <summary>Quads to draw, from <see cref="Start"/> up to <see cref="Count"/>. Each has four corners.</summary>
    public interface IBatchSpritable
    {
        int Order { get; set; }
        int Count { get; }
        int Start { get; }
        Vector2 GetPosition(int index);
        Vector2 GetUV(int index);
        Color32 GetColor(int index);
    }

    /// <summary>One quad. Its corners run from the upper right one clockwise.</summary>
    public sealed partial class DefaultSpriteCache : IBatchSpritable
    {
        public readonly Vector2[] pos = new Vector2[4], uv = new Vector2[4];
        public Color32 color = Color32.White;

        /// <summary>The index of its picture, or -1 before it has one.</summary>
        public int sprIdx = -1;

        public int Order { get; set; }
        public int Count => 1;
        public int Start => 0;
        public Vector2 GetPosition(int index) => pos[index];
        public Vector2 GetUV(int index) => uv[index];
        public Color32 GetColor(int index) => color;

        public void UpdatePosition(Vector2 place, Vector2 size, UIWidget.Pivot pivot)
        {
            Vector2 corner = place + CalcPivotOffset(pivot) * size;
            pos[0] = corner with { X = corner.X + size.X };
            pos[1] = new Vector2(corner.X + size.X, corner.Y - size.Y);
            pos[2] = corner with { Y = corner.Y - size.Y };
            pos[3] = corner;
        }

        public void UpdateUV(UIBatchSprite batchSprite, int sprIdx) => UpdateUV(batchSprite, sprIdx, 0, 0, 0, 0);

        public void UpdateUV(UIBatchSprite batchSprite, int sprIdx, int xMinOffset, int xMaxOffset, int yMinOffset, int yMaxOffset)
        {
            this.sprIdx = sprIdx;
            Rect area = batchSprite.CalcSpriteUV(sprIdx, xMinOffset, xMaxOffset, yMinOffset, yMaxOffset);
            uv[0] = area.Max;
            uv[1] = new(area.Right, area.Bottom);
            uv[2] = area.Min;
            uv[3] = new(area.Left, area.Top);
        }

        public void UpdateColor(Color32 color) => this.color = color;
    }

    /// <summary>A picture's place on the texture with changed edges. It is calculated once and kept.</summary>
    public sealed class UVSet
    {
        public int Index, xMinOffset, xMaxOffset, yMinOffset, yMaxOffset;

        public Rect UV { get; set; }

        public void Reset(UIBatchSprite batchSprite) =>
            UV = batchSprite.CalcSpriteUV(Index, xMinOffset, xMaxOffset, yMinOffset, yMaxOffset);
    }
}
