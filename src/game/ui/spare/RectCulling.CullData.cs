/*
 * Holds what the culling needs to test one element against its window. UpdateTransform stores the
 * parts that seldom change: the inverse scale and rotation, the size, and the way from the pivot
 * to the middle. Update then applies them to the current position, so it relies on an earlier
 * UpdateTransform. The constructor makes the first such call, and a changed size, scale or pivot
 * needs another.
 */
using System.Numerics;

namespace Glimmerix.Ui;

public sealed partial class RectCulling
{
    /// <summary>An element that is activated and deactivated, and its rectangle around the middle of the world.</summary>
    public sealed class CullData
    {
        readonly RectTransform? target;
        float m00, m01, m10, m11;
        Vector2 offset;
        Rect rect;

        public CullData(RectTransform? target)
        {
            this.target = target;
            UpdateEnable();
            UpdateTransform();
        }

        public RectTransform? Target => target.Live();
        public Rect Rect => rect;

        /// <summary>Whether the culling activates and deactivates this element.</summary>
        public bool IsEnabled { get; set; }

        public bool IsActivate => Target is { Object.Active: true };
        internal bool IsCulled => IsEnabled && target.IsAlive();

        public void UpdateEnable() => IsEnabled = IsActivate;

        public void SetEnableAndActivate(bool value)
        {
            IsEnabled = value;
            if (Target is { } element)
                element.Object.Active = value;
        }

        public void UpdateTransform()
        {
            if (Target is not { } element)
                return;

            Affine toLocal = element.Placement.Inverse();
            m00 = toLocal.X.X;
            m01 = toLocal.Y.X;
            m10 = toLocal.X.Y;
            m11 = toLocal.Y.Y;
            rect = element.Bounds;
            offset = ToMiddle(element, rect.Size);
        }

        public void Update()
        {
            if (Target is not { } element)
                return;

            Vec3 place = element.Position;
            // Only the position is read afresh. Without scale or rotation, a pivot X of 0, a width
            // of 40 and a position of 100 give a middle of 120 and a left edge of 100.
            double x = m00 * place.X + m01 * place.Y + offset.X, y = m10 * place.X + m11 * place.Y + offset.Y;
            rect = rect with { X = (float)x - rect.Width / 2, Y = (float)y - rect.Height / 2 };
        }
    }
}
