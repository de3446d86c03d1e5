/*
 * Draws the stills and assembles the films for the rows of MusicContentsData and for the adverts,
 * and adds five coloured backdrops. Scenes are strings of SVG: a ground from OnStage or Wall, then
 * the members as Standing places them, then words. Pictures joins these parts into one document,
 * while Films keeps them as separate layers, each free to move by a function from time to pose.
 * Both build on the same helpers, so an advert's still and its film show the same cast. Wide
 * scenes are laid out on a stage of 1136 by 640 units, whatever their size in pixels.
 */
using System.Text.Json.Nodes;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>The pictures of the song selection: the songs' photos and videos, and the lights that move behind the list.</summary>
sealed class SongPictures(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    /// <summary>
    /// Compared with the type column of MusicContentsData. A row of another type becomes a film,
    /// and its only still is the small one.
    /// </summary>
    const int Photo = 1;
    const int FilmWidth = 640, FilmHeight = 360, FilmSeconds = 4;
    const int AdvertWidth = 896, AdvertHeight = 504;
    const string Stage = "0 0 1136 640";
    const string Member = "0 0 240 320";

    static readonly (string Name, string Colour)[] lights =
        [("easy", "#4EC9B4"), ("normal", "#4FA9E8"), ("hard", "#FF5B61"), ("star", "#FFC53D"), ("battle", "#FF7FA6")];

    List<JsonObject> Contents => tables["MusicContentsData"];

    /// <summary>Photos of a single member are upright, all others wide.</summary>
    public IEnumerable<Picture> Pictures()
    {
        foreach (JsonObject content in Contents)
        {
            string name = $"contents/{content.Code()}";
            var theme = Theme.Named(content.Text("~scene"));
            string[] members = Members(content);
            bool isPhoto = content.Number("type") == Photo;
            // In a still, a lone member is not put on the stage: the portrait lies straight on the
            // theme's ground, in its own units of 240 by 320. A row without members goes on to the
            // wide scene and leaves it empty.
            if (members is [var alone])
            {
                // A square cut from the upright portrait: it drops 10 units on either side, 24
                // above and 76 below.
                yield return Draw($"{name}-small", 280, 280, "10 24 220 220", Ground(theme) + alone);
                if (isPhoto)
                    yield return Draw(name, 720, 960, Member, Ground(theme) + alone);
                continue;
            }
            string scene = (isPhoto ? Wall(theme) : OnStage(theme)) + string.Concat(Standing(members));
            // The middle square of the stage, since 248 + 320 = 568 is half of 1136. Members who
            // stand far out are cut off.
            yield return Draw($"{name}-small", 280, 280, "248 0 640 640", scene);
            if (isPhoto)
                yield return Draw(name, 1136, 640, Stage, scene);
        }

        foreach (JsonObject row in tables[Adverts.Videos])
        {
            (Theme theme, string[] members, string words) = PosterOf(row);
            // Advert gives its film the same name from FileOf, which is what pairs the film with
            // this still.
            yield return Draw(
                Adverts.FileOf(row), AdvertWidth, AdvertHeight, Stage, OnStage(theme) + string.Concat(Standing(members)) + words);
        }
    }

    /// <summary>
    /// The list is filled when the method is called, so a missing song or theme throws here.
    /// Pictures is an iterator and throws only once it is read that far.
    /// </summary>
    public IEnumerable<Film> Films(string contentFolder) =>
    [
        .. Contents.Where(static content => content.Number("type") != Photo).Select(content => Dance(content, contentFolder)),
        .. lights.Select(light => Backdrop(light.Name, light.Colour)),
        .. tables[Adverts.Videos].Select(row => Advert(row, contentFolder)),
    ];

    /// <summary>Three of the group dance, and the song's name rises before them.</summary>
    Film Advert(JsonObject row, string contentFolder)
    {
        (Theme theme, string[] members, string words) = PosterOf(row);
        // The cell writes its path with a leading @, which must go before the content folder is
        // put in front.
        string preview = SongOf(row).Text("previewSound").TrimStart('@');
        return new Film(
            Adverts.FileOf(row), AdvertWidth, AdvertHeight, 5,
            [
                Layer(OnStage(theme)), .. Beams(theme.Ground.Color), .. Dancing(members),
                Layer(words, time => new Pose(Y: 0.3f * MathF.Pow(1 - Math.Clamp((time - 0.15f) * 8, 0, 1), 2))),
            ])
        { Sound = Path.Combine(contentFolder, preview) };
    }

    /// <summary>What an advert shows, as a film or as a picture.</summary>
    (Theme Theme, string[] Members, string Words) PosterOf(JsonObject row)
    {
        var cast = new Cast(tables);
        string words = $"""
            <rect x="188" y="488" width="760" height="124" rx="22" fill="#FFF8EE"/>
            <g font-family="Inter" text-anchor="middle">
            <text x="568" y="550" font-size="52" font-weight="900" fill="#1A1B3F">{row.Text("title")}</text>
            <text x="568" y="592" font-size="28" font-weight="700" fill="#2E4BC6">{row.Text("line")}</text></g>
            """;
        string[] members = [.. row.Numbers("members").Select(code => Portrait.Draw(cast.AtHome(cast.Member(code))))];
        return (cast.HomeOf(SongOf(row).Number("group")), members, words);
    }

    /// <summary>
    /// An advert shares its code with its song. Single throws if no song has that code or if
    /// several do.
    /// </summary>
    JsonObject SongOf(JsonObject advert) => tables["MusicData"].Single(song => song.Code() == advert.Code());

    /// <summary>
    /// The place here is that in the order of drawing, not from left to right. Of three members the
    /// left one comes first, then the right, then the middle, so their bounces are shifted by 0,
    /// 0.12 and 0.24.
    /// </summary>
    IEnumerable<Layer> Dancing(string[] members) => Standing(members).Select((member, place) => Layer(member, time => new Pose(
        Y: 0.035f + 0.02f * Pose.Wave(time, 8, place * 0.12f), Degrees: 1.5f * Pose.Wave(time, 2, place * 0.3f))));

    /// <summary>The members bounce to their song, each a little after the other.</summary>
    Film Dance(JsonObject content, string contentFolder)
    {
        var theme = Theme.Named(content.Text("~scene"));
        // The song is two steps away: tabCode leads to a row here, and that row's musicCode to the
        // song. Each step must find exactly one row.
        JsonObject tab = tables["MusicContentsTabData"].Single(row => row.Code() == content.Number("tabCode"));
        string preview = tables["MusicData"].Single(song => song.Code() == tab.Number("musicCode")).Text("previewSound").TrimStart('@');
        return new Film(
            $"contents/{content.Code()}", FilmWidth, FilmHeight, FilmSeconds,
            [
                Layer(OnStage(theme)), .. Beams(theme.Ground.Color),
                .. Dancing(Members(content)),
                Audience(),
            ])
        { Sound = Path.Combine(contentFolder, preview) };
    }

    Film Backdrop(string name, string colour) =>
        new($"backdrops/{name}", FilmWidth, FilmHeight, FilmSeconds, [Layer("<use href=\"#city\"/>"), .. Beams(colour), Audience()]);

    /// <summary>
    /// The beams stand about a third of the stage apart, and their swings are shifted by 0, 1/3 and
    /// 2/3. Each widens from 28 units at the bottom to 300 at the top: the middle one from 554–582
    /// to 418–718. They can share the id "light" because Layer makes a document for each.
    /// </summary>
    IEnumerable<Layer> Beams(string colour) => new[] { 190, 568, 946 }.Select((x, place) => Layer(
        $"""
        <linearGradient id="light" x1="0" y1="1" x2="0" y2="0"><stop stop-color="{colour}" stop-opacity=".7"/>
        <stop offset="1" stop-color="{colour}" stop-opacity="0"/></linearGradient>
        <path d="M{x - 14} 640h28L{x + 150} 0h-300z" fill="url(#light)"/>
        """,
        time =>
            new Pose(Scale: 1.15f, Degrees: 7 * Pose.Wave(time, 1, place / 3f), Opacity: 0.8f + 0.2f * Pose.Wave(time, 2, place / 3f))));

    Layer Audience() => Layer("<use href=\"#audience\"/>", time => new Pose(Y: 0.008f + 0.006f * Pose.Wave(time, 4)));

    string[] Members(JsonObject content) =>
    [
        .. content.Numbers("~members").Select(code => tables["ArtistData"].Single(artist => artist.Code() == code))
            .Select(artist => Portrait.Draw(Look.FromSeed(artist.Number("~seed"))
                .In(Theme.Named(content.Text("~scene")), artist.Number("group"), artist.Number("~seed")))),
    ];

    /// <summary>Side by side on the lower edge, in the order of drawing: those in the middle stand in front.</summary>
    static IEnumerable<string> Standing(string[] members) => members
        .Select((member, place) => (Member: member, FromMiddle: place - (members.Length - 1) / 2f))
        .OrderByDescending(static one => Math.Abs(one.FromMiddle))
        .Select(one =>
        {
            // Members grow narrower by 36 for each step from the middle. Three get 434, 470 and
            // 434; five get 328, 364, 400, 364 and 328.
            float width = (members.Length > 3 ? 400 : 470) - 36 * Math.Abs(one.FromMiddle);
            // Five members reach from -8 to 1144, just past the stage. A sixth would push the
            // outer ones about 100 units over the edge.
            float x = 568 + one.FromMiddle * (members.Length > 3 ? 206 : 290) - width / 2;
            float height = width * 4 / 3;
            // The numbers can have fractions, and a culture with decimal commas would break the
            // SVG. The lower edge lies at 642, two units below the stage, so that no gap shows.
            return Invariant(
                $"""<svg x="{x}" y="{642 - height}" width="{width}" height="{height}" viewBox="{Member}">{one.Member}</svg>""");
        });

    static string Ground(Theme theme) => $"<use href=\"#bg-{theme.Name}\" {theme.Ground}/>";

    /// <summary>
    /// Shows a band of the upright ground: 240 by 135.2 has the proportions of the stage, so the
    /// ground fills it undistorted.
    /// </summary>
    static string Wall(Theme theme) => $"<svg width=\"1136\" height=\"640\" viewBox=\"0 60 240 135.2\">{Ground(theme)}</svg>";

    static string OnStage(Theme theme) =>
        $"<use href=\"#city\"/><use href=\"#disc\" {theme.Ground} transform=\"translate(568 300) scale(1.2)\"/>";

    Layer Layer(string body, Func<float, Pose>? move = null) => new(drawings.Document(FilmWidth, FilmHeight, Stage, body), move);

    Picture Draw(string name, int width, int height, string viewBox, string body) =>
        new(name, width, height, drawings.Document(width, height, viewBox, body));
}
