/*
 * Turns a pixel into the object that gets the finger's events. Panels are entered in a shared
 * list, and Raycast asks the event cameras one after the other. For each camera it first marks the
 * panels whose clip area misses the pixel, then casts with IsCulled as the filter, which reads
 * those marks. It also leaves the camera in currentCamera, which the touch code uses afterwards.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Finds the object under a finger.</summary>
public sealed partial class UICamera
{
    /// <summary>A panel whose clip rectangle can make objects untouchable.</summary>
    public sealed class RaycastingPanelInfo(UIPanel panel)
    {
        public readonly UIPanel panel = panel;

        /// <summary>Whether the finger is outside its clip rectangle.</summary>
        public bool isCulled;
    }

    static readonly Func<BoxCollider, bool> isCulled = IsCulled;

    /// <summary>All panels that are active.</summary>
    public static FastArray<RaycastingPanelInfo> RaycastingPanelList { get; } = new(16);

    public static int FindRaycastingPanelIndex(UIPanel panel)
    {
        for (int i = 0; i < RaycastingPanelList.Count; i++)
            if (RaycastingPanelList[i].panel == panel)
                return i;

        return -1;
    }

    /// <summary>
    /// Adding a panel twice has no effect, so a single removal is enough.
    /// </summary>
    public static void AddRaycastingPanel(UIPanel panel)
    {
        if (FindRaycastingPanelIndex(panel) < 0)
            RaycastingPanelList.Add(new RaycastingPanelInfo(panel));
    }

    public static void RemoveRaycastingPanel(UIPanel panel)
    {
        if (FindRaycastingPanelIndex(panel) is >= 0 and var index)
            RaycastingPanelList.RemoveAt(index);
    }

    /// <summary>Whether a finger on the middle of this collider would touch it.</summary>
    public static bool Reaches(BoxCollider box) =>
        eventHandler is { allowUseTouch: true } && box.IsLive
        && FindCameraForLayer(box.Object.Layer)?.cachedCamera is { } camera
        && Raycast((Vector2)camera.WorldToScreen(box.Transform.Placement.Point(box.Center)), out RayHit hit) && hit.Collider == box;

    /// <summary>Finds the nearest collider under a pixel. Parts that a panel has clipped are ignored.</summary>
    public static bool Raycast(Vector2 screenPos, out RayHit hit)
    {
        // The order of the list decides: a hit of an earlier camera wins, even if a later camera
        // has a nearer collider.
        foreach (UICamera eventCamera in list)
        {
            if (!eventCamera.IsWorking)
                continue;

            Camera view = eventCamera.cachedCamera!;
            // Set before the cast, so after a miss it is the last working camera that was tried.
            currentCamera = view;
            Vector2 size = view.TargetSize;
            if (screenPos.X < 0 || screenPos.X > size.X || screenPos.Y < 0 || screenPos.Y > size.Y)
                continue;

            // The marks hold for one camera and pixel only, so they are renewed before each cast.
            for (int i = 0; i < RaycastingPanelList.Count; i++)
                RaycastingPanelList[i].isCulled = !RaycastingPanelList[i].panel.ContainsPixel(view, screenPos);

            // A range of zero or less means the whole depth of the view.
            float range = eventCamera.rangeDistance > 0 ? eventCamera.rangeDistance : view.Far - view.Near;
            if (Rays.Cast(view, screenPos, out hit, range, eventCamera.eventReceiverMask, isCulled))
                return true;
        }

        hit = default;
        return false;
    }

    static SceneObject? FindTouched(Vector2 screenPos)
    {
        // On a miss lastHit keeps its old value, and the fallback objects are tried in this order.
        if (!Raycast(screenPos, out RayHit hit))
            return fallThrough.Live() ?? genericEventHandler.Live();

        lastHit = hit;
        return hit.Collider.Object;
    }

    static bool IsCulled(BoxCollider box)
    {
        // Goes from the collider's own object up to the root, so one clipped panel is enough, even
        // if a nearer panel contains the pixel. Panels that aren't in the list don't clip.
        for (Transform? place = box.Transform; place != null; place = place.Parent)
            if (place.Object.Get<UIPanel>() is { } panel && FindRaycastingPanelIndex(panel) is >= 0 and var index
                && RaycastingPanelList[index].isCulled)
                return true;

        return false;
    }
}
