using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Draws many shapes of an atlas in one call, each made of several quads.</summary>
public sealed partial class UIBatchPolySprite : UIBatchSprite
{
    /// <summary>The highest number of quads in a shape.</summary>
    public int QuadCapacity = 16;

    /// <summary>For how many quads a place on the texture is stored. All quads are drawn with the first one.</summary>
    public int UVCapacity = 1;

    protected override void OnMakePool() => Pool = new FixedPool<IBatchSpritable>(
        SpriteMaxCount, SpriteMaxCount, _ => new PolyCache(QuadCapacity, UVCapacity));

    /// <summary>A shape of several quads in one colour. The caller writes directly into its arrays.</summary>
    public sealed partial class PolyCache(int quads, int uvs) : IBatchSpritable
    {
        public readonly Vector2[] pos = new Vector2[quads * 4], uv = new Vector2[uvs * 4];
        public Color32 color = Color32.White;
        public int sprIdx = -1;

        /// <summary>The quads from <see cref="start"/> up to <see cref="count"/> are drawn.</summary>
        public int count, start;

        public int Order { get; set; }
        public int Count => count;
        public int Start => start;
        /// <summary>Shows a picture on the first quads. The corners go counter-clockwise from the picture's lower right one.</summary>
        public void Show(UIBatchSprite batchSprite, int sprIdx, int count, Color32 color)
        {
            start = 0;
            this.count = count;
            this.color = color;
            if (this.sprIdx == sprIdx)
                return;

            this.sprIdx = sprIdx;
            Rect area = batchSprite.GetSpriteUV(sprIdx);
            uv[0] = new(area.Right, area.Bottom);
            uv[1] = area.Max;
            uv[2] = new(area.Left, area.Top);
            uv[3] = area.Min;
        }

        public Vector2 GetPosition(int index) => pos[index];
        public Vector2 GetUV(int index) => uv[index % 4];
        public Color32 GetColor(int index) => color;
    }
}
