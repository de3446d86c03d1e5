using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Knows the rectangle in which a button can be touched, in its parent's units.</summary>
public sealed class UIButtonCode : Component
{
    /// <summary>Whether its collider is looked up again whenever it is shown.</summary>
    public bool isDynamic;

    BoxCollider? collider;

    public Rect rect { get; set; }

    public BoxCollider? buttonCollider
    {
        get => collider.Live();
        set
        {
            collider = value;
            if (value is null)
                return;

            Vector3 scale = Transform.LocalScale, center = value.Center * scale, size = value.Size * scale;
            Vec3 place = Transform.LocalPosition;
            rect = new Rect((float)place.X + center.X - size.X / 2, (float)place.Y + center.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// <summary>Moves the rectangle: its left edge to x, its upper one to y.</summary>
    public void SetRect(float x, float y) => rect = rect with { X = x, Y = y - rect.Height };

    protected override void Enabling()
    {
        if (buttonCollider is null || isDynamic)
            buttonCollider = Get<BoxCollider>();
    }
}
