using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>
/// Plays one video at a time, over and over. A packaged video can be a template of that name: then it is drawn, sharp at any size,
/// and moves by its own clip.
/// </summary>
public sealed class MediaPlayer : Component, IEachFrame
{
    const int PictureWidth = 1280, PictureHeight = 720;
    const double PictureTime = 1.0 / VideoReader.PicturesPerSecond;

    SceneObject? drawn;
    VideoReader? file;
    string path = "";
    double nextPicture;
    bool isReady;

    /// <summary>Shows the pictures of a file.</summary>
    public required RawImage Picture { get; init; }

    /// <summary>The first picture of a newly opened video can be shown.</summary>
    public event Action<MediaPlayer>? FirstFrameReady;

    /// <summary>The video that was opened has no picture: its file is broken, or nothing here can play it.</summary>
    public event Action<MediaPlayer>? Failed;

    public bool HasControl => drawn.IsAlive() || file != null;
    public bool IsPlaying { get; private set; }

    /// <param name="packaged">The path is one of the packaged folder, else of the folder with what is kept.</param>
    public void OpenVideoFromFile(bool packaged, string relativePath, bool autoPlay)
    {
        CloseVideo();
        path = $"{(packaged ? AppPaths.Packaged : AppPaths.Persistent)}/{relativePath}";
        if (packaged && Templates.Make(relativePath, Transform) is { } made)
            drawn = made;
        else
            OpenFile();

        if (autoPlay)
            Play();
        else
            Pause();
    }

    public void Play() => Switch(true);
    public void Pause() => Switch(false);

    public void Rewind()
    {
        foreach (ClipPlayer clips in Clips)
            clips.Rewind();

        if (file != null)
            OpenFile();
    }

    public void Stop()
    {
        Pause();
        Rewind();
    }

    public void CloseVideo()
    {
        drawn.Live()?.Destroy();
        file?.Dispose();
        (drawn, file, isReady, IsPlaying) = (null, null, false, false);
        Picture.Enabled = false;
    }

    public void EachFrame()
    {
        if (drawn.IsAlive() && !isReady)
            TellReady();

        // The first picture is shown even when it is paused.
        if (file is null || isReady && (!IsPlaying || Clock.Unscaled < nextPicture))
            return;

        Picture.Texture ??= new Texture(PictureWidth, PictureHeight, "Video");
        if (!file.TryRead(Picture.Texture))
        {
            if (!isReady && file.HasEnded)
            {
                CloseVideo();
                Failed?.Invoke(this);
            }

            return;
        }

        nextPicture = Math.Max(nextPicture + PictureTime, Clock.Unscaled);
        if (!isReady)
            TellReady();
    }

    protected override void Destroying()
    {
        file?.Dispose();
        Picture.Texture?.Unload();
    }

    /// <summary>Covers an area with pictures of 16 to 9, which may stand out.</summary>
    public void Cover(Vector2 area)
    {
        float height = Math.Max(area.Y, area.X * PictureHeight / PictureWidth);
        Picture.Object.Rect!.Resize(height * PictureWidth / PictureHeight, height);
    }

    void OpenFile()
    {
        file?.Dispose();
        file = new VideoReader(path, PictureWidth, PictureHeight);
        isReady = false;
    }

    void TellReady()
    {
        isReady = true;
        Picture.Enabled = file != null;
        FirstFrameReady?.Invoke(this);
    }

    void Switch(bool plays)
    {
        IsPlaying = plays;
        foreach (ClipPlayer clips in Clips)
            foreach (ClipState clip in clips.States)
                clip.Speed = plays ? 1 : 0;
    }

    IEnumerable<ClipPlayer> Clips => drawn.Live()?.GetAllInTree<ClipPlayer>() ?? [];
}
