using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Finds what lies in front at a pixel of the screen: the last thing drawn there that stops touches.</summary>
public static class TouchTest
{
    static readonly List<Canvas> sheets = [];

    public static Graphic? Find(Vector2 pixel, out Camera? camera)
    {
        for (int i = Camera.Live.Count - 1; i >= 0; i--)
        {
            camera = Camera.Live[i];
            if (!camera.PixelArea.Contains(pixel))
                continue;

            SortSheets(camera);
            for (int j = sheets.Count - 1; j >= 0; j--)
                if (Find(sheets[j].Transform, camera, pixel, CanvasGroup.LetsTouchesIn(sheets[j].Transform.Parent), isSheet: true) is { } found)
                    return found;
        }

        camera = null;
        return null;
    }

    /// <summary>Where a pixel's line of sight meets the plane of an object, in the object's units.</summary>
    public static Vector2 Place(Camera camera, Vector2 pixel, Transform on)
    {
        (Vec3 origin, Vector3 direction) = camera.Ray(pixel);
        Affine toLocal = on.Placement.Inverse();
        Vec3 from = toLocal.Point(origin);
        Vector3 along = toLocal.Direction(direction);

        // Interface code often leaves z at scale 0; such an object is met straight on.
        return (Vector2)(along.Z == 0 ? from : from + (Vec3)along * (-from.Z / along.Z));
    }

    static Graphic? Find(Transform place, Camera camera, Vector2 pixel, bool isOpen, bool isSheet = false)
    {
        SceneObject target = place.Object;
        if (!target.IsActiveInTree)
            return null;

        Graphic? graphic = null;
        IMask? mask = null;
        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.IsLive)
                continue;

            if (component is Graphic found)
                graphic ??= found;
            else if (component is CanvasGroup group)
                isOpen = group.BlocksTouches && (isOpen || group.IgnoreParents);
            else if (component is Canvas && !isSheet)
                return null;
            else if (component is IMask edge)
                mask ??= edge;
        }

        if (graphic is null && mask is null)
            return FindBelow(place, camera, pixel, isOpen);

        Vector2 local = Place(camera, pixel, place);
        if (mask is null || Shows(mask, graphic, place, local))
            if (FindBelow(place, camera, pixel, isOpen) is { } below)
                return below;

        return graphic is { Touchable: true } && isOpen && camera.Sees(target.Layer) && graphic.Covers(local) ? graphic : null;
    }

    static Graphic? FindBelow(Transform place, Camera camera, Vector2 pixel, bool isOpen)
    {
        for (int i = place.ChildCount - 1; i >= 0; i--)
            if (Find(place[i], camera, pixel, isOpen) is { } found)
                return found;

        return null;
    }

    static bool Shows(IMask mask, Graphic? graphic, Transform place, Vector2 local) =>
        mask.CutsByPicture && graphic != null ? graphic.Covers(local) : place is not RectTransform rect || rect.Bounds.Contains(local);

    static void SortSheets(Camera camera)
    {
        sheets.Clear();
        for (int i = 0; i < Canvas.Live.Count; i++)
        {
            Canvas canvas = Canvas.Live[i];
            if (canvas.Camera != camera)
                continue;

            int at = sheets.Count;
            while (at > 0 && Canvas.IsBefore(canvas, sheets[at - 1]))
                at--;

            sheets.Insert(at, canvas);
        }
    }
}
