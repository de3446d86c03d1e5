using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>The banners of the news in every language and of the leagues' tips, and the pictures of update notices and letters.</summary>
sealed partial class EventPictures
{
    const int BannerWidth = 316, BannerHeight = 96;

    public IEnumerable<Picture> News() =>
    [
        .. tables["News"].SelectMany(static _ => Tongue.All, Banner),
        .. tables["LeagueWeeklyInfoData"].Select(Tip),
        .. tables["UpdateNotices"].Select(row => Draw(NameOf(row), 480, 320, $"""
            <clipPath id="page"><path d="M10 0H480V320H10a10 10 0 0 0-10-10V10A10 10 0 0 0 10 0z"/></clipPath>
            <g clip-path="url(#page)">{Evening(480, 320)}{StarsOf(row, 240, 320, 200, 128)}{Goods(row, 44, 52, 1.7)}</g>
            """)),
        .. tables["Circulars"].Where(static row => row.Has("image")).Select(row =>
            Draw(NameOf(row), 524, 190, Ticket(524, 190, Evening(524, 190) + StarsOf(row, 350, 204, 148, 92)) + Goods(row, 70, 92, 2))),
    ];

    Picture Banner(JsonObject row, Tongue tongue)
    {
        int title = row.Number("~title"), slogan = row.Number("~slogan");
        string language = tongue.Column;
        int size = TextOf(title, language).Length > 19 ? 16 : 19;
        // The lobby writes a word into the lower corner of the banner that opens the news, so no members stand there.
        string stars = row.Text("uri") == "gx://popupbanner" ? Goods(row, 238, 34, 1.25) : StarsOf(row, 256, 108, 74, 33);
        return Draw($"news/{row.Code()}_{language}", BannerWidth, BannerHeight, $"""
            {Evening(BannerWidth, BannerHeight)}{stars}
            <g {Words}><text x="16" y="53" font-size="{size}" font-weight="900">{Say(title, language)}</text>
            <text x="16" y="73" font-size="11.5" font-weight="700" fill="#FFE08A" stroke="#303E9C" stroke-width="4" stroke-linejoin="round"
              paint-order="stroke">{Say(slogan, language)}</text></g>
            """, sharpness: 2);
    }

    /// <summary>One picture for all languages, so it has no words: the league's cup, and the places that lead up from there.</summary>
    Picture Tip(JsonObject league)
    {
        int code = league.Number("code"), promoted = league.Number("promote");
        string colour = $"#{league.Text("classColor")[..6]}";
        return Draw($"leagues/{code}", BannerWidth, BannerHeight, $"""
            {Evening(BannerWidth, BannerHeight)}
            <circle cx="254" cy="48" r="90" fill="url(#glow)"/><circle cx="254" cy="48" r="40" fill="#1F2970"/>
            <use href="#i-rank" color="{colour}" transform="translate(230 18) scale(2)"/>
            <g fill="{colour}">{CardFrame.Pips(code % 3 + 1, 254, 74)}</g>
            <path d="M40 24L64 50H50V72H30V50H16z" fill="#4EC9B4"/>
            <text {Words} x="80" y="64" font-size="44" font-weight="900">{(promoted > 1 ? $"1–{promoted}" : "1")}</text>
            """, sharpness: 2);
    }

    string StarsOf(JsonObject row, int middle, int bottom, int width, int apart) =>
        Stars(Theme.Named(row.Text("~scene")), row.Numbers("~cast"), middle, bottom, width, apart);

    static string NameOf(JsonObject row) => row.Text("image")["@".Length..^".png".Length];
}
