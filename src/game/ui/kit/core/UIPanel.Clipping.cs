using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>The rectangle through which a panel's widgets are seen.</summary>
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

    /// <summary>Middle, width and height in the panel's units. A width or height of 0 is the screen's.</summary>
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

    /// <summary>How far inside its edges a soft clip begins to fade.</summary>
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

    /// <summary>How much its camera shows, in the panel's units; the screen's pixels while nothing shows it.</summary>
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

        // Where the screen clips, this also changes with the window's size.
        Vector2 middle = new(ownClipRange.X, ownClipRange.Y), half = ClipSize / 2;
        if (clipMin != middle - half || clipMax != middle + half)
            (clipMin, clipMax, checkVisibility) = (middle - half, middle + half, true);
    }

    public bool IsVisible(UIWidget widget) => widget.visible && CheckVisible(widget);

    /// <summary>Whether a widget lies within the clip rectangle, at least with an edge.</summary>
    public bool CheckVisible(UIWidget widget)
    {
        if (ownClipping == UIDrawCall.Clipping.None)
            return true;

        UpdateTransformMatrix();
        Rect area = widget.AreaIn(worldToLocal);
        return area.Right >= clipMin.X && area.Top >= clipMin.Y && area.Left <= clipMax.X && area.Bottom <= clipMax.Y;
    }

    /// <summary>Whether what lies under a pixel of a camera's picture is within the clip rectangle.</summary>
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
