/*
 * Searches against the order of drawing, so that the first hit is what lies in front: cameras and
 * their canvases from last to first, then down each canvas's tree, children before their parent.
 * Sight turns the pixel into a point in each object's own units, and Place gives PointerEvent the
 * same result. The outer Find refills one shared list of canvases for each camera, so a search
 * must end before another begins.
 */
using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Finds what lies in front at a pixel of the screen: the last thing drawn there that stops touches.</summary>
public static class TouchTest
{
    static readonly List<Canvas> sheets = [];

    /// <summary>One pixel as one camera sees it.</summary>
    readonly struct Sight(Camera camera, Vector2 pixel)
    {
        readonly (Vec3 Origin, Vector3 Direction) ray = camera.Ray(pixel);

        /// <summary>Where the line of sight meets the plane of an object, in the object's units.</summary>
        public Vector2 On(Transform place)
        {
            ref readonly Affine to = ref place.Placement;

            // The usual case: a flat object seen straight on.
            float area = to.X.X * to.Y.Y - to.X.Y * to.Y.X;
            if (to.X.Z == 0 && to.Y.Z == 0 && ray.Direction.X == 0 && ray.Direction.Y == 0 && area != 0)
            {
                // Solves for the two axes by their determinant. With X (2, 0), Y (0, 4), origin
                // (10, 20) and a ray from (16, 28), x is 6, y is 8 and area 8, which gives (3, 2).
                double x = ray.Origin.X - to.Origin.X, y = ray.Origin.Y - to.Origin.Y;
                return new Vector2((float)((x * to.Y.Y - y * to.Y.X) / area), (float)((y * to.X.X - x * to.X.Y) / area));
            }

            Affine toLocal = to.Inverse();
            Vec3 from = toLocal.Point(ray.Origin);
            Vector3 along = toLocal.Direction(ray.Direction);
            // Follows the ray to where local Z is 0: from Z 10 with a direction of -2, that is 5
            // steps. A ray parallel to the plane never gets there, so its start is used and
            // nothing is divided by zero.
            return (Vector2)(along.Z == 0 ? from : from + (Vec3)along * (-from.Z / along.Z));
        }
    }

    public static Graphic? Find(Vector2 pixel, out Camera? camera)
    {
        for (int i = Camera.Live.Count - 1; i >= 0; i--)
        {
            camera = Camera.Live[i];
            if (camera.TargetTexture != null || !new Rect(0, 0, Screen.Width, Screen.Height).Contains(pixel))
                continue;

            var sight = new Sight(camera, pixel);
            SortSheets(camera);
            for (int j = sheets.Count - 1; j >= 0; j--)
            {
                Transform sheet = sheets[j].Transform;
                // The walk starts at the canvas itself, so groups above it must be asked here.
                // Without isSheet the canvas would be turned away as a nested one.
                if (Find(sheet, sight, CanvasGroup.LetsTouchesIn(sheet.Parent), isSheet: true) is { } found)
                    return found;
            }
        }

        camera = null;
        return null;
    }

    /// <summary>Where a part of an object is seen on the screen, in pixels. Empty where no camera shows it.</summary>
    public static Rect OnScreen(Transform place, Rect part)
    {
        if (place.Object.GetInParents<Canvas>()?.Camera is not { } camera)
            return default;

        // A turned or mirrored object can swap the corners, so the edges are sorted: (300, 50) and
        // (100, 90) give 100 to 300 across.
        Vec3 a = camera.WorldToScreen(place.ToWorld(part.Min)), b = camera.WorldToScreen(place.ToWorld(part.Max));
        return Rect.FromEdges((float)Math.Min(a.X, b.X), (float)Math.Min(a.Y, b.Y), (float)Math.Max(a.X, b.X), (float)Math.Max(a.Y, b.Y));
    }

    public static Vector2 Place(Camera camera, Vector2 pixel, Transform on) => new Sight(camera, pixel).On(on);

    static Graphic? Find(Transform place, in Sight sight, bool isOpen, bool isSheet = false)
    {
        SceneObject target = place.Object;
        if (!target.IsActiveInTree)
            return null;

        Graphic? graphic = null;
        IMask? mask = null;
        IReadOnlyList<Component> components = target.Components;
        // The first live graphic and mask count. One closed group shuts everything below, and a
        // nested canvas is left to its own turn in the sorted list.
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.IsLive)
                continue;

            if (component is Graphic found)
                graphic ??= found;
            else if (component is CanvasGroup group)
                isOpen &= group.BlocksTouches;
            else if (component is Canvas && !isSheet)
                return null;
            else if (component is IMask edge)
                mask ??= edge;
        }

        if (graphic is null && mask is null)
            return FindBelow(place, sight, isOpen);

        Vector2 local = sight.On(place);
        // A mask hides only what is below: the object's own graphic is still tested where the mask
        // cuts.
        if (mask is null || Shows(mask, graphic, place, local))
            if (FindBelow(place, sight, isOpen) is { } below)
                return below;

        return graphic is { Touchable: true } && isOpen && graphic.Covers(local) ? graphic : null;
    }

    static Graphic? FindBelow(Transform place, in Sight sight, bool isOpen)
    {
        for (int i = place.ChildCount - 1; i >= 0; i--)
            if (Find(place[i], sight, isOpen) is { } found)
                return found;

        return null;
    }

    /// <summary>
    /// Without a graphic to cut by, the rectangle decides, and without a rectangle nothing is cut
    /// off.
    /// </summary>
    static bool Shows(IMask mask, Graphic? graphic, Transform place, Vector2 local) =>
        mask.CutsByPicture && graphic != null ? graphic.Covers(local) : place is not RectTransform rect || rect.Bounds.Contains(local);

    static void SortSheets(Camera camera)
    {
        sheets.Clear();
        for (int i = 0; i < Canvas.Live.Count; i++)
        {
            Canvas canvas = Canvas.Live[i];

            // As in drawing, everything on a canvas counts as being on the canvas's layer.
            if (canvas.Camera != camera || !camera.Sees(canvas.Object.Layer))
                continue;

            int at = sheets.Count;
            // Stops at the first canvas that this one doesn't come before, so equals keep their
            // order in Canvas.Live.
            while (at > 0 && Canvas.IsBefore(canvas, sheets[at - 1]))
                at--;

            sheets.Insert(at, canvas);
        }
    }
}
