using System.Numerics;
using Glimmerix.Native;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>
/// Plays one video at a time, once or over and over. The picture follows the sound, and sleeps with it. A packaged video can be a
/// template of that name: then it is drawn, sharp at any size, and moves by its own clip.
/// </summary>
public sealed class MediaPlayer : Component, IEachFrame
{
    /// <summary>After a stall it catches up by this many pictures a frame.</summary>
    const int MostAtOnce = 3;

    SceneObject? drawn;
    VideoReader? reader;
    VideoSound? sound;
    string? path;
    int picturesShown;
    bool isReady, isFinished;
    (Vector2 Area, bool Covers)? frame;

    /// <summary>Shows the video. Without it, <see cref="Texture"/> can go onto a material.</summary>
    public RawImage? Picture { get; init; }

    /// <summary>The current picture, in the video's own shape. It is another one for each video.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Counts from the next start of a video on; it may be set just after opening one.</summary>
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }

    /// <summary>The first picture of a newly opened video can be shown.</summary>
    public event Action<MediaPlayer>? FirstFrameReady;

    /// <summary>A video that doesn't loop has played to its end. Its last picture stays.</summary>
    public event Action<MediaPlayer>? Finished;

    /// <summary>The video that was opened has no picture: its file is broken, or nothing here can play it.</summary>
    public event Action<MediaPlayer>? Failed;

    public bool HasControl => drawn.IsAlive() || path != null;
    public bool IsPlaying { get; private set; }

    /// <summary>Whether its file's first picture is on its way: after opening, and after rewinding.</summary>
    internal bool IsStarting => reader != null && picturesShown == 0;

    /// <summary>Seconds since its start.</summary>
    public double Position { get; private set; }

    /// <summary>A player with a picture that fits a box of this size, or covers it and is cut to it.</summary>
    public static MediaPlayer Make(float width, float height, bool covers = false)
    {
        var box = SceneObject.WithRect("Video");
        box.Rect!.Resize(width, height);
        if (covers)
            box.Add<RectMask>();

        RawImage picture = SceneObject.WithRect("Picture", box.Transform).Add(new RawImage { Enabled = false, Touchable = false });
        return box.Add(new MediaPlayer { Picture = picture, frame = (new Vector2(width, height), covers) });
    }

    /// <param name="packaged">The path is one of the packaged folder, else of the folder with what is kept, or a whole one.</param>
    public void OpenVideoFromFile(bool packaged, string relativePath, bool autoPlay)
    {
        CloseVideo();
        if (packaged && Templates.Make(relativePath, Transform) is { } made)
            drawn = made;
        else
            path = Path.Combine(packaged ? AppPaths.Packaged : AppPaths.Persistent, relativePath);

        Switch(autoPlay);
    }

    /// <summary>Goes on, or begins again after its end.</summary>
    public void Play()
    {
        if (isFinished)
            Rewind();
        Switch(true);
    }

    public void Pause() => Switch(false);

    /// <summary>Back to the first picture. The one shown stays until that has been read.</summary>
    public void Rewind()
    {
        foreach (ClipPlayer clips in Clips)
            clips.Rewind();

        sound?.Stop();
        reader?.Dispose();
        reader = null;
        Position = 0;
        picturesShown = 0;
        isFinished = false;
    }

    public void Stop()
    {
        Pause();
        Rewind();
    }

    public void CloseVideo()
    {
        Stop();
        drawn.Live()?.Destroy();
        sound?.Dispose();
        Texture?.Unload();
        drawn = null;
        path = null;
        sound = null;
        Texture = null;
        isReady = false;
        if (Picture.IsAlive())
            (Picture.Texture, Picture.Enabled) = (null, false);
    }

    /// <summary>Lets the picture cover an area; it may stand out.</summary>
    public void Cover(Vector2 area) => Frame(area, covers: true);

    public void EachFrame()
    {
        if (drawn.IsAlive() && !isReady)
            TellReady();
        if (path is null || isFinished)
            return;

        reader ??= new VideoReader(path, Loops);
        if (!IsMuted)
            sound ??= new VideoSound(path);

        if (picturesShown == 0)
            ShowFirstPicture(reader);
        else if (IsPlaying && !MiniAudio.mina_is_asleep())
            Advance(reader);
    }

    // Its sound must not go on while nobody moves the picture.
    protected override void Disabling() => sound?.Stop();
    protected override void Destroying() => CloseVideo();

    /// <summary>It is shown even while the video is paused.</summary>
    void ShowFirstPicture(VideoReader from)
    {
        if (from.HasEnded)
        {
            if (Ffmpeg.IsInstalled)
                WWWFile.RemoveDamaged(path!);
            CloseVideo();
            Failed?.Invoke(this);
            return;
        }

        if (!from.HasPicture || sound is { IsSettled: false })
        {
            from.AwaitPicture();
            return;
        }

        from.TryRead(Texture ??= new Texture(from.Width, from.Height, "Video"));
        picturesShown = 1;
        if (!isReady)
            TellReady();
    }

    void Advance(VideoReader from)
    {
        if (IsMuted)
            sound?.Stop();
        else
            sound?.Play(Position, Loops);

        // A loop never ends, so where nothing is drawn its pictures needn't be read.
        if (Loops && !Screen.IsDrawn)
            return;

        // The sound of a loop starts again at 0, while its pictures go on counting.
        Position = !Loops && sound?.Position is { } heard ? heard : Position + Clock.UnscaledDelta;
        int due = (int)(Position * VideoReader.PicturesPerSecond) + 1;
        for (int left = Math.Min(due - picturesShown, MostAtOnce); left > 0 && from.TryRead(Texture); left--)
            picturesShown++;

        if (picturesShown >= due || from.HasPicture)
            return;

        if (from.HasEnded)
            Finish();
        else if (Loops)
            Position = (double)picturesShown / VideoReader.PicturesPerSecond;
        else
            from.AwaitPicture();
    }

    void Finish()
    {
        Pause();
        isFinished = true;
        Finished?.Invoke(this);
    }

    void TellReady()
    {
        isReady = true;
        if (Picture.IsAlive())
            (Picture.Texture, Picture.Enabled) = (Texture, Texture != null);
        if (frame is var (area, covers))
            Frame(area, covers);
        FirstFrameReady?.Invoke(this);
    }

    void Frame(Vector2 area, bool covers)
    {
        frame = (area, covers);
        if (Texture is null || !Picture.IsAlive())
            return;

        Vector2 size = new(Texture.Width, Texture.Height), scale = area / size;
        Picture.Object.Rect!.SizeDelta = size * (covers ? Math.Max(scale.X, scale.Y) : Math.Min(scale.X, scale.Y));
    }

    void Switch(bool plays)
    {
        IsPlaying = plays;
        if (!plays)
            sound?.Stop();

        foreach (ClipPlayer clips in Clips)
            foreach (ClipState clip in clips.States)
                clip.Speed = plays ? 1 : 0;
    }

    IEnumerable<ClipPlayer> Clips => drawn.Live()?.GetAllInTree<ClipPlayer>() ?? [];
}
