namespace Glimmerix.App;

/// <summary>What a scene's root view tells the scene's controller.</summary>
public enum SYSTEM_EVENT { Layout = 1001, Back = 1011, AppSuspend = 1021, AppResume = 1022 }

/// <summary>The root view of a scene. It holds the scene's canvases, so that they can be hidden behind a popup.</summary>
public class SceneView : View
{
    public Canvas[]? canvases;

    public Canvas[]? Canvases => canvases;
    public Canvas? FirstCanvas => canvases is [var first, ..] ? first : null;

    public void CollectCanvases() => canvases = [.. Object.GetAllInTree<Canvas>(includeInactive: true)];

    public void ShowCanvases() => SwitchCanvases(true);
    public void HideCanvases() => SwitchCanvases(false);

    // A canvas with a group stays enabled, so that what it plays goes on.
    void SwitchCanvases(bool visible)
    {
        foreach (Canvas canvas in canvases ?? [])
        {
            if (!canvas.IsAlive())
                continue;

            if (canvas.Get<CanvasGroup>() is { } group)
                (group.Alpha, group.BlocksTouches) = (visible ? 1 : 0, visible);
            else
                canvas.Enabled = visible;
        }
    }
}
