/*
 * Fills the labels, cover and difficulty colour of one song, and tells through IsDone whether its
 * cover has arrived. IngameLoadingView has two of these and waits for both.
 */
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Play;

/// <summary>Shows the song that is being loaded.</summary>
public sealed class LoadingMusicTop : Component
{
    public required RawImage album { get; init; }
    public required Label musicName { get; init; }
    public required Label groupName { get; init; }
    public required Label difficult { get; init; }
    public required Image difficultGround { get; init; }

    /// <summary>Null except in the star league.</summary>
    public Emblem? emblem { get; init; }

    /// <summary>
    /// The cover's Enabled serves as the sign that it is loaded, because Refresh requests it with
    /// autoEnabled. An inactive song counts as done, so the layout that isn't shown can't hold up
    /// the wait.
    /// </summary>
    public bool IsDone => !Object.IsActiveInTree || album.Enabled;

    public void Refresh(MusicControl.Data song, Difficult difficulty)
    {
        URLsControl.SetCdnTexture(album, song.AlbumImagePath, autoEnabled: true);
        musicName.Text = song.MusicName;
        groupName.Text = song.DisplayGroupName;
        difficultGround.Color = Marks.DifficultyColor((int)difficulty);
        // Every value other than EASY and NORMAL is shown as hard.
        difficult.Text = Say(difficulty switch
        {
            Difficult.EASY => INGAME_LOADING_TEXT_DIFFICULT_EASY,
            Difficult.NORMAL => INGAME_LOADING_TEXT_DIFFICULT_NORMAL,
            _ => INGAME_LOADING_TEXT_DIFFICULT_HARD,
        });
        emblem?.UpdateEmblem(song.Group?.EmblemImagePath);
    }
}
