/*
 * Stores a song, overwrites its chart or its sound file with zeros, then starts it: the song must
 * still load and the file must hold its old bytes again.
 */
using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Play;

namespace Glimmerix.Tests;

/// <summary>A song's files have changed on the disk since they were stored.</summary>
public sealed class DamagedSong
{
    const short Saturn = 101;

    [Theory]
    [InlineData("chart")]
    [InlineData("sound")]
    public void IsMendedOnTheWayToItsPlay(string part)
    {
        using var game = GameRun.Seasoned();
        MusicControl.Data song = MusicControl.GetData(Saturn)!;
        bool isThere = false;
        AssetControl.DownloadMusic(song, (_, isDone, _) => isThere = isDone);
        game.WaitUntil(() => isThere, "The song");

        string file = (part == "sound" ? song.SoundDownloadPath : song.SeqDownloadPath(Difficult.EASY)!).FilePath!;
        byte[] whole = File.ReadAllBytes(file);
        // The length stays the same, so only the content tells that the file has changed.
        File.WriteAllBytes(file, new byte[whole.Length]);
        int headphones = UserControl.Headphone;
        game.StartSong(Saturn);
        game.WaitForSong();

        Assert.Equal(whole, File.ReadAllBytes(file));
        Assert.Equal(headphones - 1, UserControl.Headphone);
        Assert.NotNull(PlayLoadingScene.Datas.LoadedAudio);
        // A blanked sound leaves one entry in Absences, a blanked chart none.
        Assert.Equal(part == "sound" ? 1 : 0, Absences.Take().Count());
    }
}
