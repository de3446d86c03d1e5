using System.Text.Json.Nodes;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>
/// The cards of live themes with their autographs and wide backgrounds, the films that run behind their members, and their live photos.
/// </summary>
sealed class LivePictures(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const double Far = 0.92, Near = 1.08;
    const int FilmWidth = 384, FilmHeight = 540;
    const string CardView = "6.5 0 227 320";

    /// <summary>Who is on a card, and in what surroundings.</summary>
    sealed record Sitting(JsonObject Card, JsonObject Member, Look Look, Setting Setting);

    /// <summary>A theme's scene, and the things that float through it.</summary>
    sealed record Setting(Theme Theme, string Drift)
    {
        /// <summary>The scene in the theme's light, with room for a member.</summary>
        public string Around(string member) => CardPictures.Lit(Theme, member);

        /// <summary>Some of these things along both edges, clear of the face. Each round has others.</summary>
        public string Drifting(int round)
        {
            var dice = new Dice((ulong)round + 3);
            return string.Concat(Enumerable.Range(0, 4).Select(i =>
                Thing(i + round, 24 + (i + round) % 2 * 172 + dice.Next(22), 44 + i * 62 + dice.Next(26), 0.5 + dice.Next(4) * 0.12)
                + Spark(16 + (i + round + 1) % 2 * 176 + dice.Next(34), 24 + i * 70 + dice.Next(40), 0.4 + dice.Next(5) * 0.1)));
        }

        public string Thing(int number, int x, int y, double scale) => Invariant($"""
            <use href="#{Drift}" color="{(number % 3) switch { 0 => Theme.Light, 1 => "#FF9FC0", _ => "#FFE08A" }}"
            transform="translate({x} {y}) scale({scale})"/>
            """);

        public static string Spark(int x, int y, double scale) =>
            Invariant($"""<use href="#p-star" color="#FFF8EE" transform="translate({x} {y}) scale({scale})"/>""");
    }

    readonly Cast cast = new(tables);

    public IEnumerable<Picture> Pictures() => Sittings().SelectMany(Card);

    public IEnumerable<Film> Films(string contentFolder) =>
    [
        .. tables["LiveThemeData"].Where(static theme => theme.Has("liveThemeEffect")).Select(Loop),
        .. from sitting in Sittings()
           join video in tables["LiveThemeGifData"] on sitting.Card.Number("liveThemeGifID") equals video.Code()
           select LivePhoto(video.Code(), sitting) with
           {
               Sound = !video.Flag("gifSound") ? null
                   : Path.Combine(contentFolder, "live", $"{sitting.Card.Number("liveThemeSoundID")}.ogg"),
           },
    ];

    IEnumerable<Sitting> Sittings() =>
        from card in tables["LiveThemeCardData"]
        join theme in tables["LiveThemeData"] on card.Number("liveThemeID") equals theme.Code()
        let setting = SettingOf(theme)
        let member = cast.Member(card.Number("artistID"))
        select new Sitting(card, member, Cast.In(setting.Theme, member).Shining(card.Code(), hasFreeChest: true), setting);

    static Setting SettingOf(JsonObject theme) => new(Theme.Named(theme.Text("~scene")), theme.Text("~drift"));

    IEnumerable<Picture> Card(Sitting sitting)
    {
        (JsonObject card, JsonObject member, Look look, Setting setting) = sitting;
        string name = $"live/{card.Code()}";
        foreach ((string suffix, CardSize size, double scale) in new[] { ("", CardSize.Large, Far), ("-small", CardSize.Small, Near) })
        {
            string standing = CardPictures.Standing(look, 0, scale);
            yield return Sharp($"{name}{suffix}", size, setting.Around(setting.Drifting(0) + standing));
            yield return size.Draw(drawings, $"{name}-missing{suffix}", size.Holding($"""
                <rect width="240" height="320" fill="{setting.Theme.Ground.Color}"/>{standing}
                <rect width="240" height="320" fill="#161C58" opacity=".8"/>
                """));
        }

        yield return drawings.Draw($"{name}-wide", 1024, 1024, "0 -248 1136 1136", Wide(look, setting));
        if (card.Has("removeBGImageLarge"))
            yield return Sharp($"{name}-cut", CardSize.Large, CardPictures.Standing(look, 0, Far));
        if (!card.Has("liveThemeSignLarge"))
            yield break;

        string autograph = Autographs.OnCard(member);
        yield return drawings.Draw($"{name}-sign", 400, 400, "0 0 200 200", autograph);
        yield return drawings.Draw($"{name}-sign-small", 160, 160, "0 0 200 200", autograph);
    }

    /// <summary>A card's picture with more pixels: these cards are shown larger than others.</summary>
    Picture Sharp(string name, CardSize size, string scene) =>
        size.Draw(drawings, name, size.Holding(scene)) with { Width = size.Width * 5 / 2, Height = size.Height * 5 / 2 };

    /// <summary>
    /// A square background like those of songs, of which a window shows only a band. The member stands at the side, since the middle is
    /// covered by the track or the card.
    /// </summary>
    static string Wide(Look look, Setting setting)
    {
        var dice = new Dice(11);
        IEnumerable<string> drifting = Enumerable.Range(0, 14).Select(i =>
            setting.Thing(i, 30 + i * 82 + dice.Next(30), 50 + i * 5 % 8 * 66 + dice.Next(30), 0.7 + dice.Next(8) * 0.14)
            + Setting.Spark(dice.Next(1136), dice.Next(600), 0.4 + dice.Next(6) * 0.12));
        return $"""
            <linearGradient id="hall" x2="0" y2="1"><stop offset=".2" stop-color="#0C1034"/>
            <stop offset=".6" stop-color="{setting.Theme.Ground.Fill}"/><stop offset=".8" stop-color="{setting.Theme.Ground.Color}"/>
            </linearGradient><rect y="-248" width="1136" height="1136" fill="url(#hall)"/>
            <path d="M250 700L-180 -248H70zM420 700L295 -248H490zM620 700L648 -248H870z" fill="{setting.Theme.Light}" opacity=".07"/>
            <use href="#disc" {setting.Theme.Ground} transform="translate(975 270) scale(.84)"/>
            <g opacity=".7">{string.Concat(drifting)}</g>
            <g transform="translate(807 36) scale(1.4)">{Portrait.DrawTall(look)}</g>
            <path d="M-9 600Q568 540 1145 600V900H-9z" fill="#0C1034" stroke="{setting.Theme.Light}" stroke-width="5"/>
            """;
    }

    /// <summary>Three rounds of things rise in turn, each fading as the next one comes, so that the film has no seam.</summary>
    Film Loop(JsonObject theme)
    {
        Setting setting = SettingOf(theme);
        return new Film($"live/theme-{theme.Code()}", FilmWidth, FilmHeight, 3,
        [
            Layer(setting.Around("")),
            .. Enumerable.Range(0, 3).Select(round => Layer(setting.Drifting(round), time => Rising((time + round / 3f) % 1))),
        ]);
    }

    /// <summary>Begins and ends like the card's picture. In between the member sways, and laughs for a moment.</summary>
    Film LivePhoto(int code, Sitting sitting)
    {
        Look look = sitting.Look;
        Setting setting = sitting.Setting;
        return new Film($"live/{code}", FilmWidth, FilmHeight, 3,
            Layer(setting.Around(setting.Drifting(0))),
            Layer(CardPictures.Standing(look, 0, Far), time => Swaying(time, isLaughing: false)),
            Layer(CardPictures.Standing(look with { Eyes = "happy", Mouth = "laugh" }, 0, Far), time => Swaying(time, isLaughing: true)),
            Layer(setting.Drifting(1), Rising));

        static Pose Swaying(float time, bool isLaughing)
        {
            float strength = MathF.Sin(time * MathF.PI);
            return new(Y: 0.012f * strength * Pose.Wave(time, 4), Scale: 1 + 0.09f * strength, Degrees: 4 * strength * Pose.Wave(time, 2),
                Opacity: time is > 0.14f and < 0.18f or > 0.4f and < 0.78f == isLaughing ? 1 : 0);
        }
    }

    static Pose Rising(float age) => new(Y: 0.08f - 0.16f * age, Opacity: 1.4f * MathF.Sin(age * MathF.PI));

    Layer Layer(string body, Func<float, Pose>? move = null) => new(drawings.Document(FilmWidth, FilmHeight, CardView, body), move);
}
