using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A player's info card as a picture of its own, drawn off screen: the statistics lie below the rest.</summary>
sealed class InfoPicture
{
    const float Rim = 20, Width = InfoBasicView.Width + 2 * Rim, HalfHeight = InfoBasicView.Height + Rim, Height = 2 * HalfHeight + Rim;
    const int PixelsPerUnit = 2;

    /// <summary>Nothing else in the world stands there.</summary>
    const int Layer = 28;

    readonly SceneObject studio = new("InfoPicture");
    readonly Texture film = new((int)Width * PixelsPerUnit, (int)Height * PixelsPerUnit, "Info card");
    readonly Camera camera;
    readonly Canvas sheet;

    public InfoPicture(InfoBasicView.Params? card, InfoStatisticsView.Params? figures)
    {
        // Switched on, it would draw in every frame while the popup opens.
        camera = new SceneObject("Camera", studio.Transform).Add(new Camera
        {
            Enabled = false, TargetTexture = film, CullingMask = 1 << Layer, Clear = CameraClear.Color, ClearColor = Palette.Paper,
        });
        var basic = InfoBasicView.Make();
        var statistics = InfoStatisticsView.Make(InfoBasicView.Width);
        sheet = SceneObject.WithRect("Sheet", studio.Transform).Add(new Canvas { Resolution = new Vector2(Width, Height) });
        sheet.Object.With(basic.At(0.5f, 1, 0, -Rim), statistics.At(0.5f, 0, 0, Rim)).Layer = Layer;

        // Buttons and hints are for the card's owner.
        basic.Refresh(card?.ForOthers());
        statistics.Refresh(figures);
        statistics.BtnCardbook.Object.Active = false;
    }

    /// <summary>The whole picture, and the upper half alone. Null where nothing is drawn.</summary>
    public (Texture Whole, Texture Basic)? Take()
    {
        camera.Enabled = true;
        sheet.Camera = camera;
        if (camera.Capture() is not { } whole)
            return null;

        const float UpperHeight = HalfHeight + Rim;
        return (whole, whole.Crop(new Rect(0, (Height - UpperHeight) * PixelsPerUnit, whole.Width, UpperHeight * PixelsPerUnit)));
    }

    public void Destroy()
    {
        studio.Destroy();
        film.Unload();
    }
}
