namespace Glimmerix.App;

/// <summary>What a scene's root view tells the scene's controller.</summary>
public enum SYSTEM_EVENT { Layout = 1001, Back = 1011, AppSuspend = 1021, AppResume = 1022 }

/// <summary>The root view of a scene. It holds the scene's canvases, so that they can be hidden behind a popup.</summary>
public class SceneView : View
{
    public Canvas[]? canvases;

    /// <summary>
    /// The part of the scene that stays visible behind a popup, only darker: a stage without its buttons, or a list. It can't be touched
    /// then. A wide popup hides it, since only its edges would be visible.
    /// </summary>
    public Canvas? scenery;

    /// <summary>The height of the buttons along the lower edge, if notices have to appear above them.</summary>
    public float footHeight;

    public Canvas[]? Canvases => canvases;
    public Canvas? FirstCanvas => canvases is [var first, ..] ? first : scenery;

    /// <summary>Sets the camera that shows the scene. From now on, its canvases fade in and out.</summary>
    public void StandBefore(Camera? camera)
    {
        foreach (Canvas canvas in canvases ?? [])
        {
            canvas.Camera = camera;
            if (canvas.Get<CanvasGroup>() is null)
                canvas.Object.Add(new CanvasGroup { Alpha = SceneControl.IsHideScene ? 0 : 1 });
        }

        scenery?.Camera = camera;
        scenery?.Object.Add(new CanvasGroup { Alpha = Popup.FillsScreen ? 0 : 1 });
    }

    /// <summary>Fades the scene out for a popup.</summary>
    public void GiveWay()
    {
        Afterimage.Leave();
        Hide();
    }

    public void CollectCanvases() => canvases = [.. Object.GetAllInTree<Canvas>(includeInactive: true)];

    public void ShowCanvases() => SwitchCanvases(true);
    public void HideCanvases() => SwitchCanvases(false);

    /// <summary>Shows or hides the scenery, depending on the popups in front of it.</summary>
    public void UpdateScenery()
    {
        if (scenery.Live()?.Get<CanvasGroup>() is not { } stage)
            return;

        Night.Switch(stage, !Popup.FillsScreen);
        stage.BlocksTouches = !SceneControl.IsHideScene;
    }

    // A canvas with a group stays enabled, so that its animations continue. It fades like the popup in front of it.
    void SwitchCanvases(bool visible)
    {
        scenery.Live()?.Get<CanvasGroup>()?.BlocksTouches = visible;
        foreach (Canvas canvas in canvases ?? [])
        {
            if (!canvas.IsAlive())
                continue;

            if (canvas.Get<CanvasGroup>() is { } group)
                Night.Switch(group, visible);
            else
                canvas.Enabled = visible;
        }
    }
}
