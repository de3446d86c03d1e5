using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Knows the rectangle in which a button can be touched, in its parent's units.</summary>
public sealed class UIButtonCode : Component
{
    /// <summary>Whether to look up the collider again each time the button is shown.</summary>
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

    /// <summary>Moves the rectangle so that x is its left edge and y its upper edge.</summary>
    public void SetRect(float x, float y) => rect = rect with { X = x, Y = y - rect.Height };

    protected override void Enabling()
    {
        if (buttonCollider is null || isDynamic)
            buttonCollider = Get<BoxCollider>();
    }
}
