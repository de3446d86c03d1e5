using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Has several layouts ready, and takes one of them.</summary>
public abstract class MultiApplicable : ManagedComponent
{
    /// <summary>Returns false if there is no layout with this index.</summary>
    public abstract bool Apply(int index);
}

/// <summary>Has several positions and sizes for its object.</summary>
public sealed class MultiTransform : MultiApplicable
{
    public TransformData[] Transforms { get; set; } = [];

    public TransformData? GetTransform(int index) => (uint)index < (uint)Transforms.Length ? Transforms[index] : null;

    public override bool Apply(int index)
    {
        if (GetTransform(index) is not { } data)
            return false;

        data.Apply(Transform);
        return true;
    }

    /// <summary>The position, the size and the rotation of an object.</summary>
    public sealed class TransformData
    {
        public Vec3 position;
        public Vector3 scale = Vector3.One;
        public Quaternion rotation = Quaternion.Identity;
        public Vector2 sizeDelta, anchorMin, anchorMax;
        public Vector2 pivot = new(0.5f);

        /// <summary>Copies the values of an object. Without one, they are those of an object at the origin.</summary>
        public TransformData(Transform? from = null)
        {
            if (from.IsAlive())
                Setup(from);
        }

        public void Setup(Transform from)
        {
            (position, scale, rotation) = (from.LocalPosition, from.LocalScale, from.LocalRotation);
            if (from is RectTransform rect)
            {
                sizeDelta = rect.SizeDelta;
                pivot = rect.Pivot;
                anchorMin = rect.AnchorMin;
                anchorMax = rect.AnchorMax;
            }
        }

        public void Apply(Transform to)
        {
            if (to is RectTransform rect)
            {
                rect.SizeDelta = sizeDelta;
                rect.Pivot = pivot;
                rect.AnchorMin = anchorMin;
                rect.AnchorMax = anchorMax;
            }

            // This has to be last, since the other values change what a rectangle's position means.
            (to.LocalPosition, to.LocalScale, to.LocalRotation) = (position, scale, rotation);
        }
    }
}

/// <summary>Sets the size of a canvas to one of several.</summary>
public sealed class MultiResolutionCanvasScaler : MultiApplicable
{
    public Canvas? CanvasScaler { get; set; }
    public Vector2[] Resolutions { get; set; } = [];

    public bool TryGetResolution(int index, out Vector2 resolution)
    {
        bool isThere = (uint)index < (uint)Resolutions.Length;
        resolution = isThere ? Resolutions[index] : default;
        return isThere;
    }

    public override bool Apply(int index)
    {
        if (!CanvasScaler.IsAlive() || !TryGetResolution(index, out Vector2 resolution))
            return false;

        CanvasScaler.Resolution = resolution;
        return true;
    }
}
