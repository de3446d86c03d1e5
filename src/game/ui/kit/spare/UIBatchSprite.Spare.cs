using System.Numerics;

namespace Glimmerix.Ui.Kit;

public partial class UIBatchSprite
{
    /// <summary>Changes the atlas, and returns the old one.</summary>
    public UIAtlas? ChangeAtlas(UIAtlas? atlas)
    {
        UIAtlas? before = Atlas;
        Atlas = atlas;
        LoadIndexes();
        return before;
    }

    public sealed partial class DefaultSpriteCache
    {
        /// <summary>A time that other code can use. The batch doesn't read it.</summary>
        public float deltaTime;

        public void UpdatePosition(float x, float y, float w, float h, UIWidget.Pivot pivot) =>
            UpdatePosition(new Vector2(x, y), new Vector2(w, h), pivot);

        /// <summary>Places the quad and turns it about the pivot.</summary>
        public void UpdatePositionAndRotation(Vector2 place, Vector2 size, UIWidget.Pivot pivot, Quaternion rotation)
        {
            UpdatePosition(Vector2.Zero, size, pivot);
            for (int i = 0; i < pos.Length; i++)
                pos[i] = place + Vector2.Transform(pos[i], rotation);
        }

        public void UpdatePositionAndRotation(float x, float y, float w, float h, UIWidget.Pivot pivot, Quaternion rotation) =>
            UpdatePositionAndRotation(new Vector2(x, y), new Vector2(w, h), pivot, rotation);
    }
}
