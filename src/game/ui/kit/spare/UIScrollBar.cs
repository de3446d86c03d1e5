using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Shows a value from 0 to 1 as the place of a thumb on a track, and lets the player move it.</summary>
public sealed class UIScrollBar : Component, IEachFrame
{
    public enum Direction { Horizontal, Vertical }

    const float LeastAlpha = 0.001f;

    public Action<UIScrollBar>? onChange;

    /// <summary>Called when the player releases the thumb.</summary>
    public Action<UIScrollBar>? onEnd;

    UISprite? track, thumb;
    Direction axis;
    bool isInverted, isDirty = true;
    float value, size, grip;

    /// <summary>The id of the finger that moves the thumb. Null if there is none.</summary>
    int? holder;

    public UISprite? background { get => track.Live(); set => (track, isDirty) = (value, true); }
    public UISprite? foreground { get => thumb.Live(); set => (thumb, isDirty) = (value, true); }
    public Direction direction { get => axis; set => (axis, isDirty) = (value, true); }

    /// <summary>Whether 0 is at the right or lower end.</summary>
    public bool inverted
    {
        get => isInverted;
        set
        {
            isDirty |= isInverted != value;
            isInverted = value;
        }
    }

    public float scrollValue { get => value; set => Set(ref this.value, value); }

    /// <summary>The length of the thumb as a part of the track.</summary>
    public float barSize { get => size; set => Set(ref size, value); }

    public float alpha
    {
        get => foreground?.alpha ?? background?.alpha ?? 0;
        set
        {
            Show(foreground);
            Show(background);

            void Show(UISprite? sprite)
            {
                if (sprite is null)
                    return;

                sprite.alpha = value;
                sprite.Object.Active = value > LeastAlpha;
            }
        }
    }

    void Set(ref float field, float to)
    {
        to = Math.Clamp(to, 0, 1);
        if (field == to)
            return;

        (field, isDirty) = (to, true);
        onChange?.Invoke(this);
    }

    public void EachFrame()
    {
        if (isDirty)
            ForceUpdate();
    }

    /// <summary>Moves the thumb to its place.</summary>
    public void ForceUpdate()
    {
        isDirty = false;
        if (background is not { } back || foreground is not { } front)
            return;

        float way = (isInverted ? 1 - value : value) * FreeWay;
        Vec3 place = front.Transform.LocalPosition, start = back.Transform.LocalPosition;
        front.Transform.LocalPosition = axis == Direction.Horizontal ? place with { X = start.X + way } : place with { Y = start.Y - way };
    }

    /// <summary>How far the thumb can move.</summary>
    float FreeWay
    {
        get
        {
            Vector3 scale = background!.Transform.LocalScale;
            float length = axis == Direction.Horizontal ? scale.X : scale.Y;
            return Math.Max(0, length - length * size);
        }
    }

    protected override void FirstFrame()
    {
        Listen(background, onThumb: false);
        Listen(foreground, onThumb: true);

        void Listen(UISprite? sprite, bool onThumb)
        {
            if (sprite?.Get<BoxCollider>() is null)
                return;

            UIEventListener listener = sprite.Object.GetOrAdd<UIEventListener>();
            listener.Dragged += _ => Follow();
            listener.Pressed += isPressed =>
            {
                if (holder != null && holder != UICamera.currentTouchID)
                    return;

                holder = isPressed ? UICamera.currentTouchID : null;
                if (!isPressed)
                {
                    onEnd?.Invoke(this);
                    return;
                }

                // If the player takes the thumb beside its middle, the finger keeps that distance.
                grip = onThumb ? Finger - ThumbMiddle : 0;
                if (!onThumb)
                    Follow();
            };
        }
    }

    /// <summary>Brings the thumb under the finger.</summary>
    void Follow()
    {
        if (background is null || foreground is null || FreeWay <= 0 || holder != UICamera.currentTouchID)
            return;

        float way = Finger - grip - ThumbMiddle;
        if (axis == Direction.Vertical)
            way = -way;

        scrollValue = value + (isInverted ? -way : way) / FreeWay;
        ForceUpdate();
    }

    /// <summary>The finger's position along the bar, in the bar's units.</summary>
    float Finger
    {
        get
        {
            if (UICamera.currentCamera is not { } camera)
                return ThumbMiddle;

            Vec3 place = Transform.ToLocal(camera.ScreenToWorld(UICamera.lastTouchPosition));
            return (float)(axis == Direction.Horizontal ? place.X : place.Y);
        }
    }

    float ThumbMiddle
    {
        get
        {
            Vector2 middle = foreground!.AreaIn(Transform.Placement.Inverse()).Center;
            return axis == Direction.Horizontal ? middle.X : middle.Y;
        }
    }
}
