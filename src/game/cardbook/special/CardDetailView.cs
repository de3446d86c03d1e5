/*
 * Builds and runs the tiltable card through a chain of pictures: spaceCam films the scenery and
 * the member into a texture, that texture is the card's face, and cardCamera films the card into
 * the picture on the stage. Build creates the hidden parts, and Load fills them once the frame,
 * the member's picture and the scenery file are there. From then on OnDrag tilts the card, and
 * LateFrame changes the scenery when nextChange is reached. ClearResources has to run at the end,
 * to free the textures collected by Own.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>
/// A card that looks like a window. One camera films the member in front of the scenery, and its picture is the face of the card. Another
/// camera films the card, which the player can tilt. The scenery then moves, too.
/// </summary>
public sealed class CardDetailView : SceneView, IDrag, ILateFrame
{
    const float RotationLimitAngle = 35, RotationSpeed = 0.05f, SpacePositionValue = 0.1f, CardCameraBasicFov = 60;

    /// <summary>The height of the card in the world, and the distance of each camera from what it films.</summary>
    const float CardHeight = 32, SpaceDistance = 50, CardDistance = 38;

    /// <summary>
    /// About 34.8 units, so the frame is some 2.8 units taller than the face.
    /// </summary>
    const float FrameHeight = CardHeight * 346 / 318, StageSize = 640;

    /// <summary>The distance of the two sets from each other, and from what the screen's cameras see.</summary>
    const float Aside = 100_000;

    /// <summary>
    /// Starts as opaque white and fades out within 0.8 seconds, which covers the sudden change of
    /// scenery.
    /// </summary>
    static readonly Clip spaceChanges =
        new Clip("Change", 0.8f).Recolor("", (0, Color.White, Easing.Out), (0.8f, Color.White.WithAlpha(0)));

    /// <summary>The textures that the view has made. It frees them when the scene closes.</summary>
    readonly List<Texture> textures = [];

    Camera cardCamera = null!, spaceCam = null!;
    SceneObject contents = null!, card = null!, spaceObject = null!, gradeEffect = null!;
    RawImage stage = null!;
    ClipPlayer spaceAnim = null!;
    SpaceController spaces = null!;
    /// <summary>
    /// The maximum keeps LateFrame idle until RefreshSpace has set a real time.
    /// </summary>
    DateTime nextChange = DateTime.MaxValue;

    /// <summary>How far the card is turned about its vertical axis, in degrees.</summary>
    public float Angle { get; private set; }

    /// <summary>The index of the space that is shown; -1 for none.</summary>
    public int CurrentValue { get; private set; } = -1;

    static DateTime Now => DeviceClock.UtcNow.ToLocalTime();

    public override void Show() => contents.Active = true;
    public override void Hide() => contents.Active = false;

    /// <param name="done">Gets whether the card can be shown.</param>
    public void Load(CardControl.Data master, SpecialTypeDataControl.Data type, CardGrade grade, Action<bool> done)
    {
        // The downloads run one after the other: the member's picture is requested in the callback
        // of the frame.
        WWWManaged.GetCdnTexture(type.GetGradePath(grade), (_, frame) => WWWManaged.GetCdnTexture(master.RemoveImagePath, (_, artist) =>
        {
            // The scene may have closed during the downloads, and then no routine may start on it.
            if (this.IsAlive())
                StartRoutine(Arrange(frame, artist));
        }));

        IEnumerator Arrange(Texture? frame, Texture? artist)
        {
            string path = type.AssetBundle.FilePath!;
            // Reading also decodes all the pictures, which would hold up the frame if it were done
            // here.
            Task<SceneryFile?> reading = Workers.Run(() => SceneryFile.Read(path));
            yield return reading;
            // Only the space that is in force now is uploaded ahead. Null entries don't match the
            // pattern below, so they can't keep the loop waiting.
            List<EarlyUpload?> uploads = [.. reading.Result?.PicturesAt(Now).Select(EarlyUpload.Of) ?? []];
            while (uploads.Exists(static upload => upload is { IsDone: false }))
                yield return null;

            // SetSpace stands last because it has effects: it builds objects or removes the file.
            // It runs only if both pictures have arrived.
            bool isWhole = frame != null && artist != null && SetSpace(reading.Result, path);
            if (isWhole)
            {
                // The member is a child of spaceObject itself, not of one space, so it moves with
                // the scenery but stays visible when the spaces change.
                Sheet("Artist", spaceObject, artist!, CardHeight, master.CardAristPosition).LocalScale = master.CardAristScale;
                SetCard(frame!, type.BackgroundColor);
                gradeEffect.Active = grade == CardGrade.R;
                RefreshSpace();
            }

            done(isWhole);
        }
    }

    /// <summary>
    /// Whatever uses the textures is detached, destroyed or disabled before they are unloaded. The
    /// frame and the member's picture come from WWWManaged and never enter the list, so they are
    /// not unloaded here.
    /// </summary>
    public void ClearResources()
    {
        nextChange = DateTime.MaxValue;
        stage.Texture = null;
        card.Destroy();
        spaceObject.Destroy();
        cardCamera.Enabled = spaceCam.Enabled = false;
        textures.ForEach(static texture => texture.Unload());
        textures.Clear();
    }

    public void OnDrag(PointerEvent eventData)
    {
        // With a scale factor of 1, a drag of 100 to the right lowers the angle by 5 degrees. The
        // scenery then turns by only -0.5 degrees and shifts by -0.5 units, which gives the
        // impression of depth.
        Angle = Math.Clamp(Angle - eventData.Delta.X / Canvas.ScaleFactor * RotationSpeed, -RotationLimitAngle, RotationLimitAngle);
        card.Transform.LocalRotation = Turn(Angle);
        spaceObject.Transform.LocalRotation = Turn(SpacePositionValue * Angle);
        spaceObject.Transform.LocalPosition = new Vec3(SpacePositionValue * Angle, 0, 0);

        static Quaternion Turn(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees));
    }

    public void LateFrame()
    {
        // RefreshSpace moves nextChange ahead, so the flash plays once for each change and not in
        // each frame.
        if (Now < nextChange)
            return;

        spaceAnim.Play(spaceChanges.Name);
        RefreshSpace();
    }

    bool SetSpace(SceneryFile? file, string path)
    {
        // Read gives null for a missing file as well as for a damaged one, so both come here.
        if (file is null)
        {
            WWWFile.RemoveDamaged(path);
            return false;
        }

        foreach (SceneryFile.Space space in file.Spaces)
        {
            var set = new SceneObject($"From{space.StartHour}");
            spaceObject.With(set);
            // The entries keep the order of the file, earliest hour first. SpaceAt relies on that,
            // and its index is used for this list.
            spaces.infos.Add(new(set, (SpaceController.Hour)space.StartHour));
            foreach (SceneryFile.Layer layer in space.Layers)
                Sheet("Layer", set, Own(layer.Picture), layer.Height, new Vector3(0, 0, layer.Depth));
        }

        return true;
    }

    void SetCard(Texture frame, Color ground)
    {
        // The face is 32 units high, and the shape of this texture makes it about 22.7 wide.
        spaceCam.TargetTexture = Own(new Texture(678, 954, "Space"));
        spaceCam.ClearColor = ground;
        cardCamera.TargetTexture = stage.Texture = Own(new Texture(1280, 1280, "Card"));
        Sheet("Face", card, spaceCam.TargetTexture, CardHeight, default);
        // The depth of -0.2 puts the frame in front of the face, with order 2 against 0.
        Sheet("Frame", card, frame, FrameHeight, new Vector3(0, 0, -0.2f));
        cardCamera.Enabled = spaceCam.Enabled = true;
    }

    void RefreshSpace()
    {
        // SpaceAt divides by the number of hours, so it must not get an empty list. nextChange
        // then stays at its maximum.
        if (spaces.infos.Count == 0)
            return;

        (CurrentValue, nextChange) = SceneryFile.SpaceAt(spaces.infos.ConvertAll(static info => (int)info.startTime), Now);
        // With start hours 6 and 18, index 1 is active at 20:00 until 6:00 tomorrow, and also at
        // 3:00 until 6:00 today.
        foreach ((int index, SpaceController.SpaceInfo info) in spaces.infos.Index())
            info.space!.Active = index == CurrentValue;
    }

    Texture Own(Texture texture)
    {
        // Whatever passes through here is unloaded by ClearResources, so shared textures must not.
        textures.Add(texture);
        return texture;
    }

    /// <summary>A flat picture in the world. Nearer ones cover those behind them.</summary>
    static Transform Sheet(string name, SceneObject parent, Texture picture, float height, Vector3 place)
    {
        var sheet = new SceneObject(name);
        parent.With(sheet);
        sheet.Transform.LocalPosition = new Vec3(place.X, place.Y, place.Z);
        // Dividing the pixels by the wanted height makes the sheet that many units high at any
        // resolution. The order drops fractions, so depths less than 0.1 apart can get the same
        // one.
        return sheet.Add(new SpriteRenderer
        {
            Sprite = new Sprite(picture, new Rect(0, 0, picture.Width, picture.Height), name, pixelsPerUnit: picture.Height / height),
            Order = (int)(place.Z * -10),
        }).Transform;
    }

    /// <summary>
    /// Runs when the assembly's module is initialized, so the template is registered without anyone
    /// calling this.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.CardDetail], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("CardDetailScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        var view =
            new CardDetailView { canvases = [sheet.Add<Canvas>()], card = new SceneObject("Card"), spaceObject = new SceneObject("Space") };
        view.spaces = view.spaceObject.Add<SpaceController>();
        view.spaceCam = Film(view.spaceObject, 2, SpaceDistance);
        // About 35.5 degrees: at a distance of 50, exactly 32 units fill the height, so the
        // scenery camera's picture matches the face.
        view.spaceCam.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(CardHeight / 2 / SpaceDistance));
        // At a distance of 38, a view of 60 degrees is about 43.9 units high, which leaves a
        // margin around the frame.
        view.cardCamera = Film(view.card, 1, CardDistance);

        // The camera's picture is a square, so the card is equally large in all shapes of window.
        view.cardCamera.FieldOfView = CardCameraBasicFov;

        view.stage = SceneObject.WithRect("Stage").Sized(StageSize, StageSize).Add(new RawImage { Touchable = true });
        view.gradeEffect = Picture("Rays", CardArt.Rays, Color.Parse("FF7FA6")).Sized(900, 900).Object.Plays(Moves.RaysTurn);
        view.spaceAnim = Picture("Flash", Shapes.Glow, Color.White.WithAlpha(0)).Sized(900, 900).Object.Plays(spaceChanges, atOnce: false);
        view.contents = Box("Contents", Spotlight.Light(420), view.gradeEffect, view.stage, view.spaceAnim,
            Icon("GestureSwipeHorizontal", Palette.PaperQuiet, 48).At(0, 0, 48, 48),
            Buttons.Close().Raising(view, SYSTEM_EVENT.Back).At(1, 1, -32, -24),
            InvenPieces.TextButton("BtnOk", ButtonLook.Primary.OnNight, LocaleCodes.COMMON_OK, 214, 64)
                .Raising(view, SYSTEM_EVENT.Back).At(1, 0, -40, 40)).Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);
        Image dusk = Picture("Dusk", null, Palette.Night.WithAlpha(0.8f)).Filling();
        dusk.Touchable = true;
        sheet.With(dusk, view.contents);
        return scene.Add(view);

        Camera Film(SceneObject subject, int set, float distance)
        {
            // The camera is the subject's sibling, so it stays still when the subject is tilted.
            // It sees 300 units at most, far less than the distance between the sets, and stays
            // disabled until SetCard has given it a target.
            SceneObject place = new($"Set{set}"), eye = new("Camera");
            scene.With(place.With(subject, eye));
            place.Transform.LocalPosition = new Vec3(set * Aside, 0, 0);
            eye.Transform.LocalPosition = new Vec3(0, 0, -distance);
            return eye.Add(new Camera
            {
                IsOrthographic = false, Near = 1, Far = 300, Depth = -100 - set, Clear = CameraClear.Color, ClearColor = Color.Clear,
                Enabled = false,
            });
        }
    }
}
