namespace Glimmerix.App;

/// <summary>What a scene's root view tells the scene's controller.</summary>
public enum SYSTEM_EVENT { Layout = 1001, Back = 1011, AppSuspend = 1021, AppResume = 1022 }

/// <summary>The root view of a scene. It holds the scene's canvases, so that they can be hidden behind a popup.</summary>
public class SceneView : View
{
    public Canvas[]? canvases;

    /// <summary>
    /// What stays in sight under the night behind a popup: a stage without its buttons, or a list. It takes no touches there, and goes,
    /// too, behind a popup that leaves only its edges in sight.
    /// </summary>
    public Canvas? scenery;

    /// <summary>How high the buttons along the lower edge reach, if notices have to come up above them.</summary>
    public float footHeight;

    public Canvas[]? Canvases => canvases;
    public Canvas? FirstCanvas => canvases is [var first, ..] ? first : scenery;

    /// <summary>Lets a camera show it. Its canvases come and go softly from now on.</summary>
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

    /// <summary>Hides it for a popup, softly.</summary>
    public void GiveWay()
    {
        Afterimage.Leave();
        Hide();
    }

    public void CollectCanvases() => canvases = [.. Object.GetAllInTree<Canvas>(includeInactive: true)];

    public void ShowCanvases() => SwitchCanvases(true);
    public void HideCanvases() => SwitchCanvases(false);

    /// <summary>Lets the scenery come or go with the popups before it.</summary>
    public void UpdateScenery()
    {
        if (scenery.Live()?.Get<CanvasGroup>() is not { } stage)
            return;

        Night.Switch(stage, !Popup.FillsScreen);
        stage.BlocksTouches = !SceneControl.IsHideScene;
    }

    // A canvas with a group stays enabled, so that what it plays goes on, and comes and goes as the popup before it does.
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
