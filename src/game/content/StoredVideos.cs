using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Content;

/// <summary>Helps the screens that play installed videos.</summary>
public static class StoredVideos
{
    /// <summary>The installed file that a playable copy was made of; null for any other file.</summary>
    public static string? OriginalOf(string playable) => Path.GetExtension(playable) switch
    {
        ".mp4" when File.Exists(playable[..^4]) => playable[..^4],
        ".rs" => Path.ChangeExtension(playable, ".bytes"),
        _ => null,
    };

    /// <summary>Makes a playable copy of an installed video, whose bytes are reversed. It is deleted after the viewing.</summary>
    public static bool MakePlayable(string installed, string playable)
    {
        if (File.Exists(playable))
            return true;

        try
        {
            byte[] video = File.ReadAllBytes(installed);
            Array.Reverse(video);
            AtomicFile.Write(playable, video);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DebugX.LogWarning($"The video can't be made playable: {e.Message}");
            return false;
        }
    }

    /// <summary>Lowers the music while the video plays, and then raises it again step by step.</summary>
    /// <param name="tell">Called with false when the music is lowered, and with true when it is back at its full volume.</param>
    public static IEnumerator HoldMusicBack(Func<bool> isPlaying, Action<bool>? tell = null)
    {
        BgmPlayer.SetVolume(BgmPlayer.BgmSound_begin_volume);
        tell?.Invoke(false);
        while (isPlaying())
            yield return null;

        for (float volume = BgmPlayer.BgmSound_begin_volume; volume <= BgmPlayer.BgmSound_volume; volume += BgmPlayer.BgmSound_add_volume)
        {
            BgmPlayer.SetVolume(volume);
            yield return null;
        }

        BgmPlayer.SetVolume(BgmPlayer.BgmSound_volume);
        tell?.Invoke(true);
    }
}
