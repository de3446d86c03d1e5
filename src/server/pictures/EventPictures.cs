/*
 * Composes the pictures of events and passes as SVG text. Pictures hands table rows to Of and
 * addresses to Prize, whose bodies are put together from shared pieces: the sky from Evening,
 * members from Stars, prizes from Goods, the cut outline from Ticket, and words from Say or
 * Headline. Draw then wraps a body, laid out in units, into a document of the wanted size in
 * pixels. The sequence from Pictures is lazy, so a text missing from the tables throws only while
 * the sequence is read.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// The pictures of events, for the rows that name a look (~look), a ground (~scene) and members (~cast). Those with words are drawn
/// in Korean and in English, from the event's name and its ~slogan. A collect event names the drawing of its ~item.
/// </summary>
sealed partial class EventPictures(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const string Cream = "#FFF8EE";
    /// <summary>
    /// Attributes, to be put inside the opening tag of a group or a text.
    /// </summary>
    const string Words = $"font-family=\"Inter\" fill=\"{Cream}\"";

    /// <summary>
    /// Each is both a column of LocaleData and the ending of a picture's name.
    /// </summary>
    static readonly string[] languages = ["koKR", "enUS"];

    readonly Cast people = new(tables);

    /// <summary>
    /// Where several rows share a look, only the first is drawn, so its title, slogan, members and
    /// prizes stand for all of them.
    /// </summary>
    public IEnumerable<Picture> Pictures() =>
        tables["EventManagementData"].Where(static row => row.Has("~look")).DistinctBy(static row => row.Text("~look"))
            .SelectMany(Of)
            .Concat(tables["PremiumPassRewardData"].Select(static row => row.Text("previewImage")).Distinct()
                .Except([""]).SelectMany(Prize));

    /// <summary>What a pass shows off, from an address such as "@events/prize-card.png".</summary>
    IEnumerable<Picture> Prize(string address)
    {
        string name = Path.ChangeExtension(address[1..], null);
        return languages.Select(language => Draw($"{name}_{language}", 236, 236, $"""
            {Evening(236, 236)}<circle cx="118" cy="108" r="150" fill="url(#glow)"/>
            <use href="#disc" fill="#2E4BC6" color="#4FA9E8" transform="translate(118 108) scale(.36)"/>
            <use href="#c-{name.Split('-')[^1]}" transform="translate(118 108) rotate(-8) scale(3.8) translate(-16 -16)"/>
            """));
    }

    IEnumerable<Picture> Of(JsonObject row)
    {
        string name = $"events/{row.Text("~look")}";
        var theme = Theme.Named(row.Text("~scene"));
        int[] cast = row.Numbers("~cast");
        yield return Draw($"{name}-group", 932, 60, $"""
            <path d="M30 0H902a30 30 0 0 1 0 60H30a30 30 0 0 1 0-60z" fill="#0C1034" opacity=".6"/>
            <path d="M30 0H290L266 60H30a30 30 0 0 1 0-60z" fill="#2E4BC6"/><path d="M290 0h12L278 60H266z" fill="{theme.Ground.Fill}"/>
            """);
        if (row.Text("~item") is { Length: > 0 } item)
        {
            // The bare drawing, 32 units at 4 pixels each, so 128 pixels square.
            yield return Draw($"{name}-item", 32, 32, $"""<use href="#{item}"/>""", sharpness: 4);
            yield return Draw($"{name}-poster", 300, 420, Ticket(300, 420, $"""
                {Evening(300, 420)}{Stars(theme, cast, 150, 320, 150, 78)}{Swarm(item)}
                <path d="M0 250H300V330H0z" fill="url(#event-shade)"/><path d="M0 318H300V420H0z" fill="#151A4A"/>
                """), sharpness: 2);
        }

        foreach (string language in languages)
        {
            string title = Say(row.Number("eventNameLocale"), language);
            string slogan = Say(row.Number("~slogan"), language);
            // Headline gets the number of the text and not the title from above, since it has to
            // measure and split the plain text before Lettering sets it. Two lines of size 30
            // stand at 176 and 143, clear of the slogan at 202.
            yield return Draw($"{name}_{language}", 440, 220, $"""
                {Evening(440, 220)}{Stars(theme, cast, 318, 220, 150, 72)}
                <path d="M0 140H440V220H0z" fill="url(#event-shade)"/>
                <g {Words}>{Headline(row.Number("eventNameLocale"), language, 28, 176, 30)}
                <text x="28" y="202" font-size="15" font-weight="700" fill="#FFE08A">{slogan}</text></g>{Goods(row, 58, 58, 1.7)}
                """, sharpness: 2.5);
            // The wide pictures below are only for rows with a head image; other events end with
            // their banner.
            if (!row.Has("eventImageHead"))
                continue;

            // Goods come after the ticket and outside it, so its outline doesn't cut them and they
            // lie on top.
            yield return Draw($"{name}-head_{language}", 932, 150, $"""
                {Ticket(932, 150, Evening(932, 150) + Stars(theme, cast, 730, 176, 140, 104))}
                <g {Words}><text x="190" y="76" font-size="38" font-weight="900">{title}</text>
                <text x="190" y="108" font-size="18" font-weight="700" fill="#FFE08A">{slogan}</text></g>{Goods(row, 68, 78, 1.6)}
                """);
            yield return Draw($"{name}-tail_{language}", 932, 360, $"""
                {Ticket(932, 360, Evening(932, 360) + Stars(theme, cast, 466, 360, 240, 170) + Shade)}
                <text {Words} x="466" y="336" text-anchor="middle" font-size="28" font-weight="900">{slogan}</text>
                {Goods(row, 90, 170, 2)}{Goods(row, 790, 170, 2)}
                """);
            yield return Draw(
                $"{name}-back_{language}", 482, 198, Evening(482, 198) + """<path d="M0 0H482V198H0z" fill="#0C1034" opacity=".45"/>""");
        }
    }

    /// <summary>`sharpness` is the pixels to a unit.</summary>
    public Picture Draw(string name, int width, int height, string body, double sharpness = 1.5)
    {
        (int across, int down) = ((int)(width * sharpness), (int)(height * sharpness));
        // The gradient goes into every document, whether or not the body uses it, so that any body
        // can refer to event-shade. It runs downwards from clear to nearly opaque.
        return new Picture(name, across, down, drawings.Document(across, down, $"0 0 {width} {height}", $"""
            <linearGradient id="event-shade" x2="0" y2="1"><stop stop-color="#0C1034" stop-opacity="0"/>
            <stop offset=".45" stop-color="#0C1034" stop-opacity=".78"/><stop offset="1" stop-color="#0C1034" stop-opacity=".92"/>
            </linearGradient>{body}
            """));
    }

    public string Say(int text, string language) => Lettering.Set(TextOf(text, language), language);

    /// <summary>
    /// First throws if no row has this code.
    /// </summary>
    string TextOf(int text, string language) => tables["LocaleData"].First(row => row.Code() == text).Text(language);

    /// <summary>
    /// A title beside the members, standing on `bottom`. A long one has two lines of about the same length, to keep off their faces.
    /// </summary>
    public string Headline(int text, string language, int x, int bottom, int size)
    {
        string title = TextOf(text, language);
        // Looks for spaces from index 2 to the third last, so that neither line gets fewer than
        // two characters. A title of up to six characters stays whole.
        int[] gaps = title.Length > 6 ? [.. Enumerable.Range(2, title.Length - 4).Where(i => title[i] == ' ')] : [];
        // Takes the gap whose longer line is shortest. "Summer Star Festival" has gaps at 6 and
        // 11, with longer lines of 13 and 11 characters, so it breaks before "Festival". The lower
        // line comes first in each pair.
        string[] lines = gaps is []
            ? [title]
            : gaps.Select(gap => new[] { title[(gap + 1)..], title[..gap] }).MinBy(static lines => lines.Max(static line => line.Length))!;
        return string.Concat(lines.Select((line, above) => $"""
            <text x="{x}" y="{bottom - above * size * 11 / 10}" font-size="{size}" font-weight="900">{Lettering.Set(line, language)}</text>
            """));
    }

    const string Shade = """<path d="M0 270H932V360H0z" fill="url(#event-shade)"/>""";

    /// <summary>
    /// The sky reaches half a height below the picture, so only its upper two thirds are seen: 220
    /// of 330 units in a banner.
    /// </summary>
    public static string Evening(int width, int height) =>
        $"""<rect width="{width}" height="{height * 3 / 2}" fill="url(#sky)"/><use href="#stars"/>""";

    /// <summary>
    /// The arcs curve inwards and bite the corners off. The clip path's id is fixed, so a document
    /// can hold one ticket only.
    /// </summary>
    public static string Ticket(int width, int height, string body) => $"""
        <clipPath id="event-ticket"><path d="M14 0H{width - 14}a14 14 0 0 0 14 14V{height - 14}a14 14 0 0 0-14 14
        H14a14 14 0 0 0-14-14V14a14 14 0 0 0 14-14z"/></clipPath>
        <g clip-path="url(#event-ticket)">{body}</g>
        """;

    /// <summary>What the event is good for, as a little heap.</summary>
    public static string Goods(JsonObject row, int x, int y, double scale) =>
        string.Concat(row.Text("~prizes").Split(' ').Select((drawing, place) => FormattableString.Invariant($"""
            <use href="#{drawing}" transform="translate({x + place * 26 * scale} {y + (place % 2 == 0 ? -4 : 9) * scale})
            rotate({place * 20 - 12}) scale({scale}) translate(-16 -16)"/>
            """)));

    /// <summary>Scatters the collected item over a poster's sky.</summary>
    static string Swarm(string item) =>
        string.Concat(new[] { (30, 40, 44), (124, 18, 30), (214, 44, 52), (80, 92, 24), (262, 118, 26), (10, 132, 28) }.Select(one => $"""
            <svg x="{one.Item1}" y="{one.Item2}" width="{one.Item3}" height="{one.Item3}" viewBox="0 0 32 32"><use href="#{item}"/></svg>
            """));

    /// <summary>
    /// Members before their disc, standing on a line; the first of them in the middle and in front. The others turn to her or him.
    /// </summary>
    public string Stars(Theme theme, int[] cast, int middle, int bottom, int width, int apart)
    {
        IEnumerable<string> members = cast.Select((member, place) =>
        {
            // Place 0 is the middle, 1 the right and 2 the left. Place 3 would be the right again,
            // on the very spot of place 1, so a cast has room for three.
            int side = place == 0 ? 0 : place % 2 * 2 - 1;
            int size = place == 0 ? width : width * 9 / 10;
            // Members wear their own group's clothes; the theme passed in colours only the disc.
            Look look = people.AtHome(people.Member(member));
            // A member on the right looks and leans to the left, and the other way round, hence
            // the minus signs.
            if (side != 0)
                look = look with { Glance = -side, Tilt = -4 * side };
            // Portraits are 240 x 320, so the height is four thirds of the width. It is taken off
            // `bottom`, which lets smaller members stand on the same line: 150 wide is 200 high,
            // 135 is 180.
            return $"""
                <svg x="{middle + side * apart - size / 2}" y="{bottom - size * 4 / 3}" width="{size}" height="{size * 4 / 3}"
                viewBox="0 0 240 320">{Portrait.Draw(look)}</svg>
                """;
        });
        // Later elements cover earlier ones, so the reversed order paints the first member last,
        // in front. The divisor is 290.0 because whole numbers would make the disc's scale 0 for a
        // width such as 150.
        return FormattableString.Invariant($"""
            <circle cx="{middle}" cy="{bottom - width * 0.7}" r="{width * 1.5}" fill="url(#glow)"/>
            <use href="#disc" {theme.Ground} transform="translate({middle} {bottom - width * 0.62}) scale({width / 290.0})"/>
            {string.Concat(members.Reverse())}
            """);
    }
}
