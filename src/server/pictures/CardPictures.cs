/*
 * Turns rows of the game's tables into pictures and films, named by the codes of their rows. The
 * cast supplies the theme and the look of a member, Standing places that member, and Lit puts the
 * theme's scene behind and its light over them. CardSize or Drawings then makes a picture of the
 * resulting SVG text, while Films hands its layers over with a movement for each, which Camera
 * calls for every picture of the film.
 */
using System.Text.Json.Nodes;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>The cards with their frames, the empty places of members, and the names and marks of themes.</summary>
sealed class CardPictures(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    // The large card shows the member down to the name plate, the small one the face.
    const double Far = 0.88, Near = 1.1;

    /// <summary>
    /// Indexed by a material card's rank, from the least to the richest. Ranks beyond the end share
    /// the last entry.
    /// </summary>
    static readonly (Tint Ground, string Edge)[] materials =
        [(new("#0E7A66", "#5FD9C2"), "#BFFFE8"), (new("#2150C4", "#7DA6FF"), "#DDE8FF"), (new("#B0246E", "#FFCB45"), "url(#foil)")];

    readonly Cast cast = new(tables);

    /// <summary>
    /// The spreads run all the iterators at once, so a row that lacks its theme or type throws
    /// here. Material also takes the index that SelectMany counts, which starts at 0 after the
    /// filter: the order of the material cards in their table is their rank.
    /// </summary>
    public IEnumerable<Picture> Pictures() =>
    [
        .. tables["CardData"].Where(static card => card.Number("material") == 0).SelectMany(Card),
        .. tables["CardData"].Where(static card => card.Number("material") == 1).SelectMany(Material),
        .. tables["ArtistData"].SelectMany(EmptyPlace),
        .. tables["ThemeData"].SelectMany(Names),
        .. tables["ThemeData"].Where(theme => TypeOf(theme).Has("backgroundImage")).SelectMany(LivingGround),
        .. CardFrame.All.SelectMany(frame => frame.Pictures(drawings)),
    ];

    IEnumerable<Picture> Card(JsonObject card)
    {
        string name = $"cards/{card.Code()}";
        Theme theme = cast.Theme(card.Number("theme"));
        Look look = Cast.In(theme, cast.Member(card.Number("artist")));
        (Look everyday, Look shining) = (look.Everyday(card.Code()), look.Shining(card.Code()));
        // The game shows such a theme's scene behind the card itself, so the large picture leaves
        // it out. The small one has it in either case.
        bool isCutOut = TypeOf(tables["ThemeData"].Single(row => row.Code() == card.Number("theme"))).Has("backgroundImage");
        string beams = Beams(theme);
        // The everyday member makes room for the scene by the theme's shift; the shining one
        // stands in the middle, where the beams meet.
        yield return CardSize.Large.Draw(drawings, name,
            isCutOut ? Standing(everyday, theme.Shift, Far) : Lit(theme, Standing(everyday, theme.Shift, Far)),
            isCutOut ? beams + Standing(shining, 0, Far) : Lit(theme, beams + Standing(shining, 0, Far)));
        yield return CardSize.Small.Draw(drawings, $"{name}-small",
            Lit(theme, Standing(everyday, 0, Near)), Lit(theme, beams + Standing(shining, 0, Near)));
        if (card.Has("zoomUpCardImage"))
            yield return drawings.Draw($"{name}-zoom", 720, 960, "0 0 240 320", Lit(theme, Portrait.Draw(shining)));
        // Only a card that names its own still gets one, so that a still shared by several cards
        // is drawn once.
        if (card.Text("zoomUpCardVideoPreview") == $"@{name}-still.png")
        {
            // Look, shift and scale are those of the member in Films, so that the still resembles
            // the film it stands for.
            string still = Lit(theme, Standing(shining, theme.Shift, Far));
            yield return CardSize.Large.Draw(drawings, $"{name}-still", CardSize.Large.Holding(still));
        }
        // The view is 20 units wider on either side than the card, and 840 by 960 keeps its scale
        // at 3.
        if (card.Has("cardImageLargeRemove"))
            yield return drawings.Draw($"{name}-cut", 840, 960, "-20 0 280 320", Standing(shining, 0, Far));
    }

    /// <summary>The member sways among sparkles. A card that names another's film has none of its own.</summary>
    public IEnumerable<Film> Films(string contentFolder) =>
        from card in tables["CardData"]
        where card.Text("zoomUpCardVideo") == $"@cards/{card.Code()}.mp4"
        let theme = cast.Theme(card.Number("theme"))
        let look = Cast.In(theme, cast.Member(card.Number("artist"))).Shining(card.Code())
        let song = tables["MusicData"].First(song => song.Code() / 100 == card.Number("group"))
        select new Film($"cards/{card.Code()}", 384, 540, 3,
            Layer(Lit(theme, ""), time => new Pose(Scale: 1.04f + 0.04f * Pose.Wave(time, 1, -0.25f))),
            Layer(Standing(look, theme.Shift, Far), time => new Pose(
                Y: 0.025f + 0.012f * Pose.Wave(time, 6), Degrees: 3 * Pose.Wave(time, 3))),
            Layer(
                string.Concat(Enumerable.Range(0, 8).Select(i =>
                    $"""<use href="#p-star" color="{theme.Light}" x="{26 + i % 2 * 170 + i % 3 * 10}" y="{40 + i * 28}"/>""")),
                time => new Pose(Y: -0.08f * time, Opacity: 0.5f + 0.5f * Pose.Wave(time, 3, -0.25f))))
        {
            Sound = Path.Combine(contentFolder, song.Text("previewSound").TrimStart('@')),
        };

    /// <summary>
    /// The size must be that of the film, 384 by 540. A movement gets the time from 0 up to, but
    /// not including, 1, and must end as it began or be invisible then: the stars jump back by 0.08
    /// of the height, but at an opacity of 0.5 - 0.5 = 0. The ground's scale stays between 1 and
    /// 1.08, so its edges never show.
    /// </summary>
    Layer Layer(string body, Func<float, Pose> move) => new(drawings.Document(384, 540, "6 0 228 320", body), move);

    /// <summary>
    /// Transforms apply from right to left: the portrait's point at 120, 150 becomes the origin, is
    /// the centre for scaling and leaning, and lands at 120 + shift, 140. Invariant keeps the
    /// decimal point in 0.88 whatever the server's culture.
    /// </summary>
    public static string Standing(Look look, int shift, double scale) => Invariant($"""
        <g transform="translate({120 + shift} 140) rotate({look.Lean}) scale({scale}) translate(-120 -150)">
        {Portrait.DrawTall(look)}</g>
        """);

    /// <summary>Beams from behind a shining member in all directions, with sparkles among them.</summary>
    static string Beams(Theme theme) => $"""
        <g fill="{theme.Light}" color="#FFF8EE">{string.Concat(Enumerable.Range(0, 12).Select(i =>
            $"""<path d="M120 130L98 -190H142z" opacity=".34" transform="rotate({i * 30 + 15} 120 130)"/>"""))}
        <use href="#p-star" transform="translate(30 92) scale(1.3)"/><use href="#p-star" transform="translate(208 60) scale(1.7)"/>
        <use href="#p-star" transform="translate(214 186)"/></g>
        """;

    /// <summary>The theme's light glows behind the head, and falls over everything from its side.</summary>
    public static string Lit(Theme theme, string member) => $"""
        <radialGradient id="aura"><stop offset=".45" stop-color="{theme.Light}" stop-opacity=".5"/>
        <stop offset="1" stop-color="{theme.Light}" stop-opacity="0"/></radialGradient>
        <linearGradient id="wash" gradientTransform="rotate({180 - theme.LightFrom} .5 .5)">
        <stop stop-color="{theme.Light}" stop-opacity=".24"/><stop offset=".5" stop-color="{theme.Light}" stop-opacity="0"/>
        <stop offset=".55" stop-color="#24184F" stop-opacity="0"/><stop offset="1" stop-color="#24184F" stop-opacity=".16"/>
        </linearGradient>
        {theme.Backdrop}<circle cx="{120 + theme.Shift}" cy="130" r="105" fill="url(#aura)"/>{member}
        <use href="#fg-{theme.Name}"/><rect width="240" height="320" fill="url(#wash)"/>
        """;

    /// <summary>What the game shows behind the cut-out members of a theme: its scene, and lights that twinkle in turn.</summary>
    IEnumerable<Picture> LivingGround(JsonObject row)
    {
        string name = $"themes/{row.Code()}";
        Theme theme = cast.Theme(row.Code());
        // With a count of 0, the theme has a ground but no lights.
        int frames = TypeOf(row).Number("animationCount");
        yield return CardSize.Large.Draw(drawings, $"{name}-ground", CardSize.Large.Holding(Lit(theme, "")));
        for (int frame = 0; frame < frames; frame++)
        {
            // The same seed anew for each frame keeps every light in its place. Dice shared by the
            // frames would make the lights jump about.
            var dice = new Dice((ulong)row.Code());
            // Each light is one phase ahead of the light before it. With 4 frames, the phases 0 to
            // 3 give scales of 1.4, 0.8, 0.2 and 0.8, and then start over. The division by 2.0
            // keeps the half for an odd count.
            IEnumerable<string> lights = Enumerable.Range(frame, 18).Select((phase, i) => Invariant($"""
                <use href="#p-star" color="{(i % 3 == 0 ? "#fff" : theme.Light)}"
                transform="translate({18 + i % 2 * 164 + dice.Next(40)} {30 + i * 13})
                scale({0.2 + 0.6 * Math.Abs(phase % frames - frames / 2.0)})"/>
                """));
            yield return CardSize.Large.Draw(drawings, $"{name}-lights_{frame}", CardSize.Large.Holding(string.Concat(lights)));
        }
    }

    /// <summary>Material cards have their own frame and glow. The more likely they succeed, the richer these are.</summary>
    IEnumerable<Picture> Material(JsonObject card, int rank)
    {
        (Tint ground, string edge) = materials[Math.Min(rank, materials.Length - 1)];
        // The diamonds are centred on 0, 0, as the group around them moves and enlarges them.
        // Their number goes on rising when the colours no longer do.
        string scene = $"""
            <use href="#bg-flare" {ground}/><circle cx="120" cy="145" r="130" fill="url(#glow)"/>
            <use href="#crystal" {ground} transform="translate(120 145)"/>
            <g fill="#FFF8EE" transform="translate(120 276) scale(1.7)">{CardFrame.Pips(rank + 1, 0, 0)}</g>
            """;
        // The glow is a stroke as wide as x, centred on the outline, so half of it, 11 of 22, lies
        // outside. It comes first, so that the card covers the inner half.
        foreach ((string suffix, CardSize size, int border, int x, int y) in new[]
        {
            ("", CardSize.Large, 8, 22, 21), ("-small", CardSize.Small, 4, 12, 13),
        })
            yield return size.Draw(drawings, $"cards/{card.Code()}{suffix}", $"""
                <g fill="none" stroke="{ground.Color}" stroke-linejoin="round" opacity=".16">
                <path d="{size.Ticket(0)}" stroke-width="{x}"/></g>
                {size.Holding(scene)}<path d="{size.Ticket(0)}{size.Ticket(border)}" fill="{edge}" fill-rule="evenodd"/>
                """, x, y);
    }

    IEnumerable<Picture> EmptyPlace(JsonObject member)
    {
        // The dark sheet comes last and leaves about a quarter of the member's colours. The scales
        // are those of real cards.
        foreach ((string suffix, CardSize size, double scale) in new[] { ("", CardSize.Large, Far), ("-small", CardSize.Small, Near) })
            yield return size.Draw(drawings, $"members/{member.Code()}-missing{suffix}", size.Holding($"""
                <rect width="240" height="320" fill="#7F8CE8"/>{Standing(cast.AtHome(member), 0, scale)}
                <rect width="240" height="320" fill="#161C58" opacity=".76"/>
                """));
    }

    IEnumerable<Picture> Names(JsonObject row)
    {
        Theme theme = cast.Theme(row.Code());
        // It fills a square of 40 from the corner, so it serves unmoved both as a picture of its
        // own and as the left end of the name's plate.
        string mark = $"""
            <circle cx="20" cy="20" r="20" fill="#FFF8EE"/><circle cx="20" cy="20" r="17.5" fill="{theme.Ground.Fill}"/>
            <circle cx="20" cy="20" r="17.5" fill="#0C1034" opacity=".45"/>
            <use href="#t-{theme.Name}" transform="translate(20 20) scale(.74)"/>
            """;
        yield return drawings.Draw($"themes/{row.Code()}-small", 80, 80, "0 0 40 40", mark);

        // Clients write the name on it.
        yield return drawings.Draw($"themes/{row.Code()}", 320, 64, "0 0 200 40", $"""
            <rect y="2" width="200" height="36" rx="18" fill="#1F2970"/>{mark}
            """);
    }

    /// <summary>
    /// Single throws if a theme's type is absent or there twice.
    /// </summary>
    JsonObject TypeOf(JsonObject theme) => tables["ThemeTypeData"].Single(type => type.Code() == theme.Number("themeTypeCode"));
}
