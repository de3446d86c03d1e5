using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>The rectangle outside which a panel's widgets aren't drawn.</summary>
public sealed partial class UIPanel
{
    const float LeastChange = 1e-10f;

    UIDrawCall.Clipping ownClipping;
    Vector4 ownClipRange;
    Vector2 ownClipSoftness = new(40, 40);
    Vector2 clipMin, clipMax;

    public UIDrawCall.Clipping clipping
    {
        get => ownClipping;
        set
        {
            if (ownClipping == value)
                return;

            (ownClipping, checkVisibility) = (value, true);
            UpdateDrawcalls();
        }
    }

    /// <summary>The middle, width and height in the panel's units. If width or height is 0, that of the screen is used.</summary>
    public Vector4 clipRange
    {
        get => ownClipRange;
        set
        {
            if (Vector4.DistanceSquared(ownClipRange, value) < LeastChange)
                return;

            (ownClipRange, checkVisibility) = (value, true);
            UpdateDrawcalls();
        }
    }

    /// <summary>The distance from the edges within which a soft clip fades.</summary>
    public Vector2 clipSoftness
    {
        get => ownClipSoftness;
        set
        {
            if (Vector2.DistanceSquared(ownClipSoftness, value) < LeastChange)
                return;

            ownClipSoftness = value;
            UpdateDrawcalls();
        }
    }

    Camera? Camera => camera = camera.Live() ?? UICamera.FindCameraForLayer(Object.Layer)?.cachedCamera ?? FindCamera(Object.Layer);

    static Camera? FindCamera(int layer)
    {
        for (int i = 0; i < Engine.Camera.Live.Count; i++)
            if (Engine.Camera.Live[i].Sees(layer))
                return Engine.Camera.Live[i];

        return null;
    }

    /// <summary>The size of what the camera shows, in the panel's units. Without a camera, it is the screen's size in pixels.</summary>
    internal Vector2 ViewSize
    {
        get
        {
            if (Camera is not { IsOrthographic: true } view)
                return Screen.Size;

            Vector3 scale = Transform.WorldScale;
            float height = 2 * view.OrthographicSize;
            return new Vector2(height * view.Aspect / scale.X, height / scale.Y);
        }
    }

    internal Vector2 ClipSize
    {
        get
        {
            Vector2 size = new(ownClipRange.Z, ownClipRange.W);
            if (size.X != 0 && size.Y != 0)
                return size;

            Vector2 view = ViewSize;
            return new Vector2(size.X == 0 ? view.X : size.X, size.Y == 0 ? view.Y : size.Y);
        }
    }

    void UpdateTransformMatrix()
    {
        if (isMatrixCurrent)
            return;

        isMatrixCurrent = true;
        Affine now = Transform.Placement.Inverse();
        if (now.X != worldToLocal.X || now.Y != worldToLocal.Y || now.Z != worldToLocal.Z || now.Origin != worldToLocal.Origin)
            (worldToLocal, checkVisibility) = (now, true);

        if (ownClipping == UIDrawCall.Clipping.None)
            return;

        // If a size of the screen is used, the rectangle also changes with the window.
        Vector2 middle = new(ownClipRange.X, ownClipRange.Y), half = ClipSize / 2;
        if (clipMin != middle - half || clipMax != middle + half)
        {
            clipMin = middle - half;
            clipMax = middle + half;
            checkVisibility = true;
        }
    }

    public bool IsVisible(UIWidget widget) => widget.visible && CheckVisible(widget);

    /// <summary>Whether any part of a widget is within the clip rectangle.</summary>
    public bool CheckVisible(UIWidget widget)
    {
        if (ownClipping == UIDrawCall.Clipping.None)
            return true;

        UpdateTransformMatrix();
        Rect area = widget.AreaIn(worldToLocal);
        return area.Right >= clipMin.X && area.Top >= clipMin.Y && area.Left <= clipMax.X && area.Bottom <= clipMax.Y;
    }

    /// <summary>Whether this pixel of a camera's picture is within the clip rectangle.</summary>
    internal bool ContainsPixel(Camera view, Vector2 pixel)
    {
        if (!IsLive)
            return false;

        if (ownClipping == UIDrawCall.Clipping.None)
            return true;

        Vector2 place = (Vector2)Transform.ToLocal(view.ScreenToWorld(pixel)), half = ClipSize / 2;
        return Math.Abs(place.X - ownClipRange.X) <= half.X && Math.Abs(place.Y - ownClipRange.Y) <= half.Y;
    }
}
