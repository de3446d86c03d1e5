using Glimmerix.Native;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>Reads the file of a video picture by picture. The picture keeps up with the sound.</summary>
sealed class Film(string path) : IDisposable
{
    public enum Step { Nothing, FirstPicture, End, Failure }

    /// <summary>After a delay, at most this many pictures are read in each frame to catch up.</summary>
    const int MostAtOnce = 3;

    VideoReader? reader;
    VideoSound? sound;
    Task<bool>? examination;
    int picturesShown;

    public Texture? Texture { get; private set; }

    /// <summary>Whether the first picture is being read, at the beginning or after rewinding.</summary>
    public bool IsStarting => reader != null && picturesShown == 0;

    /// <summary>The time since the video's start, in seconds.</summary>
    public double Position { get; private set; }

    /// <summary>Moves on by a frame. The first picture is read even if the video is paused.</summary>
    /// <param name="loops">A change applies when the video starts.</param>
    public Step Advance(bool plays, bool loops, bool isMuted)
    {
        reader ??= new VideoReader(path, loops);
        if (!isMuted)
            sound ??= new VideoSound(path);

        if (picturesShown == 0)
            return ReadFirstPicture(reader);
        if (!plays || MiniAudio.mina_is_asleep())
            return Step.Nothing;

        if (isMuted)
            sound?.Stop();
        else
            sound?.Play(Position, loops);
        return ReadPictures(reader, loops);
    }

    public void Silence() => sound?.Stop();

    /// <summary>Goes back to the first picture. Until that has been read, the current one stays visible.</summary>
    public void Rewind()
    {
        Silence();
        reader?.Dispose();
        reader = null;
        examination = null;
        Position = 0;
        picturesShown = 0;
    }

    public void Dispose()
    {
        Rewind();
        sound?.Dispose();
        Texture?.Unload();
    }

    Step ReadFirstPicture(VideoReader from)
    {
        if (from.HasEnded)
            return IsExamined() ? Step.Failure : Step.Nothing;

        if (!from.HasPicture || sound is { IsSettled: false })
        {
            from.AwaitPicture();
            return Step.Nothing;
        }

        from.TryRead(Texture ??= new Texture(from.Width, from.Height, "Video"));
        picturesShown = 1;
        return Step.FirstPicture;
    }

    /// <summary>Finds out why there is no picture, and deletes the file if it is to blame, and not ffmpeg.</summary>
    bool IsExamined()
    {
        examination ??= Workers.Run(() => Ffmpeg.IsDamaged(path));
        if (!examination.IsCompleted)
            return false;

        if (examination is { IsCompletedSuccessfully: true, Result: true })
            WWWFile.RemoveDamaged(path);
        return true;
    }

    Step ReadPictures(VideoReader from, bool loops)
    {
        // If nothing is drawn, the pictures of a loop don't have to be read, since it has no end to wait for.
        if (loops && !Screen.IsDrawn)
            return Step.Nothing;

        // In a loop the sound's position starts again at 0, but the pictures are counted on.
        Position = !loops && sound?.Position is { } heard ? heard : Position + Clock.UnscaledDelta;
        int due = (int)(Position * VideoReader.PicturesPerSecond) + 1;
        for (int left = Math.Min(due - picturesShown, MostAtOnce); left > 0 && from.TryRead(Texture); left--)
            picturesShown++;

        if (picturesShown >= due || from.HasPicture)
            return Step.Nothing;
        if (from.HasEnded)
            return Step.End;

        if (loops)
            Position = (double)picturesShown / VideoReader.PicturesPerSecond;
        else
            from.AwaitPicture();
        return Step.Nothing;
    }
}
