using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Content;

/// <summary>What the viewers of installed videos share.</summary>
public static class StoredVideos
{
    /// <summary>The installed file that a playable copy was made of; null for any other file.</summary>
    public static string? OriginalOf(string playable) => Path.GetExtension(playable) switch
    {
        ".mp4" when File.Exists(playable[..^4]) => playable[..^4],
        ".rs" => Path.ChangeExtension(playable, ".bytes"),
        _ => null,
    };

    /// <summary>The installed file has its bytes reversed; a copy that can be played lives as long as the viewer.</summary>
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
            Log.Warning($"The video can't be made playable: {e.Message}");
            return false;
        }
    }

    /// <summary>The music makes way while the video plays, and then comes back step by step.</summary>
    /// <param name="tell">Hears false when the music steps back, and true when it is all there again.</param>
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
