/*
 * Builds and fills the rows of a song list. List makes the list with a factory for its rows, and
 * Show tells it how many songs there are and refreshes each row from the song at its index.
 * Params.Of turns a song's data into what a row needs.
 */
using Glimmerix.Music;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>A song of the season, in a list of all or of those that have to be downloaded.</summary>
public sealed class MusicBattleMusicItemView : ListCell
{
    public const float Height = 55;

    public sealed record Params(WWWFile.DownloadPath? albumPath, string artist, string title)
    {
        public static Params Of(MusicControl.Data song) => new(song.AlbumImagePath, song.DisplayGroupName, song.MusicName);
    }

    public required RawImage album;
    public required Label artist, title;

    public static FilledList List(float width, float height) => FilledList.Make("Songs", width, height, () =>
    {
        const float TextStart = 84;
        (SceneObject sleeve, RawImage album) = Albums.Sleeve(44);
        // In a row of 55, the insets leave 55 - 24 - 6 = 25 for the title and 55 - 6 - 31 = 18 for
        // the artist below it.
        var row = new MusicBattleMusicItemView
        {
            album = album,
            title = Text.Row().AsName().Filling(TextStart, 24, 12, 6),
            artist = Text.Caption().Named("Artist").AsName().Filling(TextStart, 6, 12, 31),
        };
        return Shape("Song", Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized(width - FilledList.BarRoom, Height).Object
            .With(sleeve.At(0, 0.5f, 14), row.title, row.artist).Add(row).Object;
    });

    /// <summary>
    /// The callback holds on to the caller's list and indexes it whenever a row is filled, so the
    /// list must not shrink while it is shown.
    /// </summary>
    public static void Show(FilledList list, List<Params> songs) =>
        list.Show<MusicBattleMusicItemView>(songs.Count, (row, index) => row.Refresh(songs[index]));

    public void Refresh(Params p)
    {
        URLsControl.SetCdnTexture(album, p.albumPath, autoEnabled: true);
        (artist.Text, title.Text) = (p.artist, p.title);
    }
}
