using System.Numerics;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>
/// The stage for a 3D card and its aura. A camera films it into a texture, so that a popup can show it between its own layers. Units on the
/// stage are those of the popup.
/// </summary>
public sealed class LiveThemeCanvas : Component
{
    /// <summary>A video file that can be played.</summary>
    public sealed record LivePhoto(string File, bool IsVideoSound);

    public sealed record Params(LiveThemeCardLargeView.Params Card, LivePhoto? LivePhoto);

    /// <summary>The side of the square that is filmed.</summary>
    public const float StageSize = 860;

    const float DefaultFieldOfView = 25, LandscapeCardScale = 1.42f, PortraitCardScale = 1.88f;

    /// <summary>The texture is finer than the window, which makes the card's edges smooth.</summary>
    const float PixelsPerWindowPixel = 1.5f, MostPixels = 2600;

    static readonly Clip enters = Turning("Enter", 0.7f, ClipWrap.Once, (0, -100, Easing.Out), (0.7f, 0))
        .Write<Transform, float>("", static (place, size) => place.LocalScale = new Vector3(size), (0, 0.6f, Easing.Overshoot), (0.6f, 1));

    static readonly Clip turnsOver = Turning("TurnOver", 1.1f, ClipWrap.Once, (0, 0, Easing.InOut), (1.1f, 360));
    static readonly Clip sways = Turning("Sway", 6, ClipWrap.Loop, (0, -7, Easing.InOut), (3, 7, Easing.InOut), (6, -7));

    readonly LiveThemeAuraItem[] auras = LiveThemeAuraItem.MakePresets();

    SceneObject layout = null!, place = null!, auraPlace = null!;
    Camera camera = null!;
    ClipPlayer auto = null!;
    Params? shown;
    (int Index, Color32 Color)? aura;

    public SolidCard Card { get; private set; } = null!;
    public AddTorque Torque { get; private set; } = null!;

    /// <summary>The image that shows the texture, until the card is hidden.</summary>
    public RawImage? Screen { get; set; }

    public static LiveThemeCanvas Make()
    {
        var canvas = new LiveThemeCanvas { layout = new SceneObject("Layout") { Active = false }, place = new SceneObject("Place") };
        float distance = StageSize / 2 / MathF.Tan(float.DegreesToRadians(DefaultFieldOfView / 2));
        canvas.camera = new SceneObject("Camera").Add(new Camera
        {
            IsOrthographic = false, Near = distance / 2, Far = distance * 2, Depth = -100, CullingMask = 1 << GameTemplate.ViewerLayer,
            Clear = CameraClear.Color, ClearColor = Color.Clear,
        });
        canvas.camera.Transform.LocalPosition = new Vec3(0, 0, -distance);

        canvas.auraPlace = Pieces.Box("Auras", [.. canvas.auras.Select(static preset => preset.Object)]);
        SceneObject sheet = Pieces.Box("AuraCanvas", canvas.auraPlace);
        sheet.Add(new Canvas { Camera = canvas.camera, Resolution = new Vector2(StageSize), Distance = distance });

        canvas.Card = SolidCard.Make(canvas.camera.Transform);
        canvas.Torque = canvas.Card.Object.Add<AddTorque>();
        ClipPlayer swaying = new SceneObject("Sway").With(canvas.Card).Plays(sways);
        canvas.auto = new SceneObject("TurnOver").With(swaying).Plays(turnsOver, atOnce: false);
        canvas.layout.With(canvas.camera, sheet, canvas.place.With(new SceneObject("Enter").With(canvas.auto).Plays(enters)));
        return new SceneObject("LiveThemeSystemCanvas").With(canvas.layout).Add(canvas);
    }

    /// <summary>Shows a card. Pictures that can't be loaded are left out.</summary>
    public void SetLiveThemeCard(Params p)
    {
        shown = p;
        Card.Photo.IsHidden = false;
        Load(p.Card.photoPath, Card.Photo);
        Load(p.Card.artistPath, Card.ArtistName);
        Load(p.Card.signaturePath, Card.Signature);

        void Load(WWWFile.DownloadPath? path, SolidCard.Layer layer)
        {
            layer.Texture = null;
            if (path == null)
                return;

            WWWManaged.GetCdnTexture(path, (_, texture) =>
            {
                if (ReferenceEquals(shown, p) && this.IsAlive())
                    layer.Texture = texture;
            });
        }
    }

    public void ShowLiveThemeCard()
    {
        if (layout.Active)
            return;

        int pixels = (int)Math.Min(MostPixels, StageSize * PixelsPerWindowPixel * Canvas.ScaleFactor);
        camera.TargetTexture = new Texture(pixels, pixels, "Live card");
        layout.Active = true;
        ShowFilm(camera.TargetTexture);
        if (aura is var (index, color))
            RefreshAura(index, color);
    }

    /// <summary>Hides the card and lets go of its pictures.</summary>
    public void HideLiveThemeCard()
    {
        HideAura();
        StopTurning();
        layout.Active = false;
        shown = null;
        Card.Video.Texture = Card.Photo.Texture = Card.ArtistName.Texture = Card.Signature.Texture = null;
        camera.TargetTexture?.Unload();
        ShowFilm(null);
        Screen = null;
    }

    /// <summary>Sets the card's size. In portrait mode it is larger, and the camera sees more unless the window is very wide.</summary>
    public void SetPresentation(bool isPortrait)
    {
        float aspect = Engine.Screen.Width / Engine.Screen.Height, scale = isPortrait ? PortraitCardScale : LandscapeCardScale;
        camera.FieldOfView = DefaultFieldOfView + (isPortrait && aspect <= 2 ? 2 / aspect : 0);
        place.Transform.LocalScale = new Vector3(scale);
        auraPlace.Transform.LocalScale = new Vector3(scale / LandscapeCardScale);
        StopTurning();
    }

    public void AutoAnimPlay() => auto.ForcePlay(rewind: true);

    public void HideAura()
    {
        aura = null;
        Array.ForEach(auras, static preset => preset.Hide());
    }

    /// <summary>Sets the aura. If the card isn't there yet, they appear together. Unknown numbers mean no aura.</summary>
    public void RefreshAura(int index, Color32 color)
    {
        aura = (index, color);
        if (layout.Active)
            auras.ElementAtOrDefault(index)?.Show(color);
    }

    protected override void Destroying() => camera.TargetTexture?.Unload();

    void StopTurning()
    {
        auto.ForceStop(rewind: true);
        Torque.Reset();
    }

    void ShowFilm(Texture? film)
    {
        if (Screen.IsAlive())
            (Screen.Texture, Screen.Enabled) = (film, film != null);
    }

    /// <summary>A clip that turns something about its vertical axis. The keys are in degrees.</summary>
    static Clip Turning(string name, float seconds, ClipWrap wrap, params ReadOnlySpan<CurveKey<float>> keys) =>
        new Clip(name, seconds, wrap).Write<Transform, float>("", static (turned, degrees) =>
            turned.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees)), keys);
}
