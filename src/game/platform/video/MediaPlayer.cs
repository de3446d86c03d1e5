using System.Numerics;
using Glimmerix.Native;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>
/// Plays a video, once or in a loop. The picture keeps up with the sound. If there is a template with the name of a packaged video, the
/// video is drawn, so it is sharp at any size.
/// </summary>
public sealed class MediaPlayer : Component, IEachFrame
{
    /// <summary>After a delay, at most this many pictures are read in each frame to catch up.</summary>
    const int MostAtOnce = 3;

    SceneObject? drawn;
    VideoReader? reader;
    VideoSound? sound;
    Task<bool>? examination;
    string? path;
    int picturesShown;
    bool isReady, isFinished;
    (Vector2 Area, bool Covers)? frame;

    /// <summary>Shows the video. If it is null, <see cref="Texture"/> can be used for a material.</summary>
    public RawImage? Picture { get; init; }

    /// <summary>The current picture, in the video's own proportions. Each video has a new texture.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Whether the video repeats. A change applies when a video starts, so it can still be set right after opening one.</summary>
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }

    /// <summary>Raised when the first picture of a newly opened video can be shown.</summary>
    public event Action<MediaPlayer>? FirstFrameReady;

    /// <summary>Raised when a video that doesn't loop has ended. Its last picture stays visible.</summary>
    public event Action<MediaPlayer>? Finished;

    /// <summary>Raised when the opened video can't be shown: its file is damaged, or there is no program to decode it.</summary>
    public event Action<MediaPlayer>? Failed;

    public bool HasControl => drawn.IsAlive() || path != null;
    public bool IsPlaying { get; private set; }

    /// <summary>Whether the first picture of the file is being read, after opening or rewinding.</summary>
    internal bool IsStarting => reader != null && picturesShown == 0;

    /// <summary>The time since the video's start, in seconds.</summary>
    public double Position { get; private set; }

    /// <summary>Makes a player whose picture fits into this size. If <paramref name="covers"/> is set, it fills it and is cut.</summary>
    public static MediaPlayer Make(float width, float height, bool covers = false)
    {
        var box = SceneObject.WithRect("Video");
        box.Rect!.Resize(width, height);
        if (covers)
            box.Add<RectMask>();

        RawImage picture = SceneObject.WithRect("Picture", box.Transform).Add(new RawImage { Enabled = false, Touchable = false });
        return box.Add(new MediaPlayer { Picture = picture, frame = (new Vector2(width, height), covers) });
    }

    /// <param name="packaged">Whether the path is in the packaged folder, instead of absolute or in the folder for stored files.</param>
    public void OpenVideoFromFile(bool packaged, string relativePath, bool autoPlay)
    {
        CloseVideo();
        if (packaged && Templates.Make(relativePath, Transform) is { } made)
            drawn = made;
        else
            path = Path.Combine(packaged ? AppPaths.Packaged : AppPaths.Persistent, relativePath);

        Switch(autoPlay);
    }

    /// <summary>Continues the video, or starts it again if it has ended.</summary>
    public void Play()
    {
        if (isFinished)
            Rewind();
        Switch(true);
    }

    public void Pause() => Switch(false);

    /// <summary>Goes back to the first picture. Until that has been read, the current one stays visible.</summary>
    public void Rewind()
    {
        foreach (ClipPlayer clips in Clips)
            clips.Rewind();

        sound?.Stop();
        reader?.Dispose();
        reader = null;
        examination = null;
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

    /// <summary>Enlarges the picture so that it covers an area. It may extend beyond it.</summary>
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

    // Without this, the sound would continue while the picture stands still.
    protected override void Disabling() => sound?.Stop();
    protected override void Destroying() => CloseVideo();

    /// <summary>Reads the first picture of the file. It is shown even if the video is paused.</summary>
    void ShowFirstPicture(VideoReader from)
    {
        if (from.HasEnded)
        {
            Fail();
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

    /// <summary>Deletes the file if it is to blame, and not ffmpeg.</summary>
    void Fail()
    {
        string file = path!;
        examination ??= Workers.Run(() => Ffmpeg.IsDamaged(file));
        if (!examination.IsCompleted)
            return;

        if (examination is { IsCompletedSuccessfully: true, Result: true })
            WWWFile.RemoveDamaged(file);
        CloseVideo();
        Failed?.Invoke(this);
    }

    void Advance(VideoReader from)
    {
        if (IsMuted)
            sound?.Stop();
        else
            sound?.Play(Position, Loops);

        // If nothing is drawn, the pictures of a loop don't have to be read, since it has no end to wait for.
        if (Loops && !Screen.IsDrawn)
            return;

        // In a loop the sound's position starts again at 0, but the pictures are counted on.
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
