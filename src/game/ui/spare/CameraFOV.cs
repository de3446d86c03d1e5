namespace Glimmerix.Ui;

/// <summary>Sets the field of view of a 3D camera so that it shows the designed width, and a little more on wide screens.</summary>
public sealed class CameraFOV : Component
{
    public Camera? cam;
    public float designTimeVerticalFieldOfView = 26;
    public int designTimeWidth = 1136, designTimeHeight = 640;

    protected override void FirstFrame()
    {
        if (!cam.IsAlive() || (Screen.Width == designTimeWidth && Screen.Height == designTimeHeight))
            return;

        float factor = ScreenHelper.GetScreenRatio() switch
        {
            ScreenHelper.ScreenType.ratio_3v2 or ScreenHelper.ScreenType.ratio_4v3 => 0.7f,
            ScreenHelper.ScreenType.ratio_16v10 or ScreenHelper.ScreenType.ratio_16v9 => 1,
            ScreenHelper.ScreenType.ratio_18v9 or ScreenHelper.ScreenType.ratio_18_5v9 => 1.05f,
            _ => 1.1f,
        };
        float halfWidth = (float)designTimeWidth / designTimeHeight * MathF.Tan(float.DegreesToRadians(designTimeVerticalFieldOfView) / 2);
        cam.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(factor * halfWidth / (Screen.Width / Screen.Height)));
    }
}
