/*
 * Lays out a song's cover beside five captioned lines and fills them from the song's data. Make
 * builds the parts once, and Refresh writes a song into them. The plain facts popup and the last
 * tab of MusicInfoPopup both use it.
 */
using System.Globalization;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>A song's cover and facts, such as its composer.</summary>
public sealed class MusicFactsView : View
{
    public required RawImage albumImage;
    public required FlowTitle music, album, track, release, genre;

    public static MusicFactsView Make(float width, float height)
    {
        // The cover takes 36% of the width but at most 280, so a width of 600 gives 216. The lines
        // get what the sleeve and a space of 28 leave.
        const float LineHeight = 56;
        (SceneObject sleeve, RawImage cover) = Albums.Sleeve(Math.Min(280, width * 0.36f));
        float left = sleeve.Rect!.Size.X + 28, lineWidth = width - left;
        // Five lines of 56 make 280, the height that MusicInfoTemplates gives the plain popup. A
        // sixth line would need more there too.
        SceneObject lines = Pieces.Column("Lines", 0).Sized(lineWidth, 5 * LineHeight).At(1, 0.5f);
        SceneObject facts = Pieces.Box("Facts", sleeve.At(0, 0.5f), lines).Sized(width, height);
        return facts.Add(new MusicFactsView
        {
            albumImage = cover,
            music = Line(LocaleCodes.MUSIC_INFO_POPUP_MUSIC_NAME_TEXT),
            album = Line(LocaleCodes.MUSIC_INFO_POPUP_ALBUM_TEXT),
            track = Line(LocaleCodes.MUSIC_INFO_POPUP_TRACK_TEXT),
            release = Line(LocaleCodes.MUSIC_INFO_POPUP_RELEASE_TEXT),
            genre = Line(LocaleCodes.MUSIC_INFO_POPUP_GENRE_TEXT),
        });

        // Each call also adds its line to the column, so the order of the initializers above is
        // the order on the screen.
        FlowTitle Line(int caption)
        {
            FlowTitle value = Widgets.Title(lineWidth, 28, Text.Button(align: TextAlign.Left)).At(0, 0, 0, 6);
            Label label = Text.Caption(Say(caption)).Sized(lineWidth, 18).At(0, 1, 0, -4);
            lines.With(Pieces.Box("Line", label, value).Sized(lineWidth, LineHeight));
            return value;
        }
    }

    public void Refresh(MusicControl.Data song)
    {
        URLsControl.SetCdnTexture(albumImage, song.AlbumImagePath, autoEnabled: true);
        music.SetText(song.MusicName);
        album.SetText(song.AlbumName);
        track.SetText($"{song.TrackNumber}");
        // A date of 0 counts as unknown.
        release.SetText(song.ReleaseDate == 0
            ? "-"
            : TimeExtension.MsToDateTime(song.ReleaseDate).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        // The entries are numbers as text: "3" reads MUSIC_GENRE_0 + 3, and text that isn't a
        // number reads MUSIC_GENRE_0 itself.
        genre.SetText(string.Join(", ", song.MusicType.Select(static entry =>
            Say(LocaleCodes.MUSIC_GENRE_0 + (int.TryParse(entry, CultureInfo.InvariantCulture, out int number) ? number : 0)))));
    }

    protected override void Destroying() => albumImage.Texture = null;
}
