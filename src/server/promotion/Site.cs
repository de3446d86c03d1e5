/*
 * Builds the web pages as HTML strings, one Site for each request. Map sends its routes through
 * Serve, which runs a page method inside the call desk and answers 404 when it gets null. The
 * login data in the address decides whether there is a player; without one, pages show less and
 * give no gifts. Page, Ticket, ToGame and ToPage put the markup together. Posted forms come back
 * to the same page methods, which first give the gift and then draw the page from what the
 * database says.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Dapper;
using Microsoft.AspNetCore.Connections;
using ZXing;
using ZXing.Common;
using ZXing.QrCode;
using static System.FormattableString;
using static System.Net.WebUtility;

namespace Glimmerix.Server;

/// <summary>
/// The festival with its links, coupons, chances, maintenance, and the offerwalls. The game shows these pages inside itself. Where it
/// can't, they open in the player's own browser, without the buttons that only the game understands.
/// </summary>
sealed partial class Site(Call call, PageBridge bridge, Media media, HttpRequest request, string look)
{
    const string Hide = "wv://hide";
    /// <summary>
    /// Must stay equal to the code of Tongue.Korean, since it is compared with the language stored
    /// for the player.
    /// </summary>
    const int Korean = 0;

    /// <summary>
    /// Null for a visitor without valid login data. Gifts have to be taken through this call,
    /// because Serve opens the other one with 0 instead of the player.
    /// </summary>
    readonly Call? player = bridge.SignIn(call, request.Query["req"]);

    /// <summary>The game's own browser adds this name to its own.</summary>
    bool IsInGame => request.Headers.UserAgent.ToString().Contains("Glimmerix");

    /// <summary>Set by pages that know their reader's language in another way.</summary>
    bool? chosenKorean;

    /// <summary>Decided by the address, else by the player's account, else by the browser.</summary>
    bool IsKorean => chosenKorean is { } chosen ? chosen
        : request.Query["lang"] is [{ } named] ? named.StartsWith("ko")
        : player is not null
            ? player.Database.ExecuteScalar<int>("SELECT language FROM players WHERE id = @Player", new { player.Player }) == Korean
        : request.Headers.AcceptLanguage.ToString().StartsWith("ko");

    public static void Map(WebApplication app, CallDesk desk, PageBridge bridge, Media media, Mailbox mailbox, string folder)
    {
        // Read once, when the routes are mapped, so a change to the style sheet only shows after a
        // restart.
        string look = File.ReadAllText(Path.Combine(folder, "site.css"));
        IResult Serve(HttpRequest request, Func<Site, string?> page)
        {
            // The address may hold login data. The browser only keeps answers to forms: it can't ask for them again on its way back.
            IHeaderDictionary headers = request.HttpContext.Response.Headers;
            headers["Referrer-Policy"] = "no-referrer";
            headers.CacheControl = HttpMethods.IsPost(request.Method) ? "no-cache" : "no-store";
            // The page is built entirely inside the desk's call, and only the finished string
            // leaves it.
            return desk.Do(0, call => page(new Site(call, bridge, media, request, look))) is { } html
                ? Results.Content(html, "text/html; charset=utf-8")
                : Results.NotFound();
        }

        MapAccounts(app, mailbox, Serve);
        // The map consists of game buttons, which are empty in an ordinary browser, so visitors
        // from there get the festival instead. An unknown name gives null and so a 404.
        app.MapGet("/site/{page}", (HttpRequest request, string page) => Serve(request, site => page switch
        {
            "festival" => site.Festival(),
            "map" => site.IsInGame ? site.Signposts() : site.Festival(),
            "coupons" => site.Coupons(null),
            "chances" => site.Chances(),
            "maintenance" => site.Maintenance(),
            _ => null,
        }));
        app.MapPost("/site/coupons", async (HttpRequest request) =>
        {
            // The form is awaited before Serve, because the page function runs synchronously
            // inside the desk's call and can't wait for a slow upload.
            IFormCollection form = await FormOf(request);
            return Serve(request, site => site.Coupons(form["coupon"]));
        });
        app.MapGet("/adverts/walls/{wall}", (HttpRequest request, string wall) => Serve(request, site => site.Offerwall(wall)));
        app.MapPost("/adverts/walls/{wall}", async (HttpRequest request, string wall) =>
        {
            IFormCollection form = await FormOf(request);
            return Serve(request, site => site.Offerwall(wall, form));
        });
    }

    /// <summary>A form that is too large or lacks its end counts as empty. The pages' own forms are never too large.</summary>
    static async Task<IFormCollection> FormOf(HttpRequest request)
    {
        // A body of another content type also counts as an empty form. The filter lets bad
        // requests, reset connections and whatever Disk.Refuses recognises pass on to the caller,
        // so that these don't look like a form without fields.
        try
        {
            return request.HasFormContentType ? await request.ReadFormAsync() : FormCollection.Empty;
        }
        catch (Exception problem) when (problem is InvalidDataException
            or IOException and not (BadHttpRequestException or ConnectionResetException) && !Disk.Refuses(problem))
        {
            return FormCollection.Empty;
        }
    }

    /// <summary>
    /// IsKorean is worked out anew for each text, so a page that sets chosenKorean must do so
    /// before its first one, or the languages mix.
    /// </summary>
    string Say(string korean, string english) => IsKorean ? korean : english;

    /// <summary>
    /// All arguments go into the markup as they are. Callers must encode text that players have
    /// written, as Festival does with the nickname.
    /// </summary>
    string Page(string title, string lead, string body, string cover = "saturn") => $"""
        <!doctype html><html lang="{Say("ko", "en")}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
        <title>{title}</title><link rel="icon" href="data:,"><style>{look}</style>
        <header><img src="{media.Address($"albums/{cover}.png")}" alt=""><h1>{title}</h1><p>{lead}</p></header><main>{body}</main>
        """;

    /// <summary>
    /// The order matters: the game first hides the page and then follows the command.
    /// </summary>
    string ToGame(string text, string command, string kind = "") => Button(text, kind, Hide, "gx://" + command);

    /// <summary>
    /// Gives an empty string outside the game, so callers can add buttons without checking where
    /// the page is shown.
    /// </summary>
    string Button(string text, string kind, params string[] commands) =>
        IsInGame ? $"""<a class="button {kind}" href="{bridge.Link(commands)}">{text}</a>""" : "";

    /// <summary>A link to another page. It passes on the player's login data.</summary>
    string ToPage(string text, string page)
    {
        // The query gives the login data unescaped, so they are escaped again: a "+" from Base64
        // would otherwise arrive as a space. The "&amp;" is needed because the address stands in
        // an HTML attribute.
        string who = player is null ? "" : $"&amp;req={Uri.EscapeDataString(request.Query["req"].ToString())}";
        return $"""<a class="button" href="/site/{page}?lang={Say("ko", "en")}{who}">{text}</a>""";
    }

    static string Ticket(string title, string remark, string end) => $"<section><div><h2>{title}</h2><p>{remark}</p></div>{end}</section>";

    string Festival()
    {
        // Players choose their nicknames, so the name is encoded before it enters the page. It
        // stays null for visitors, who get the plain welcome.
        string? name = player is null ? null : HtmlEncode(Players.Get(call.Database, player.Player).Nickname);
        return Page(
            Say("블루 아워 축제", "Blue Hour Festival"),
            name is null ? Say("어서 오세요!", "Welcome!") : Say($"{name}님, 어서 오세요!", $"Welcome, {name}!"),
            Ticket(
                Say("오늘의 무대", "Tonight's show"), Say("토성행 엘리베이터를 NORMAL로!", "Elevator to Saturn on NORMAL."),
                ToGame(Say("플레이", "Play"), "selectmusic?music=101&difficult=1", "main"))
            + (IsInGame ? Ticket(
                Say("축제 안내도", "Festival map"), Say("게임의 모든 곳으로 가는 길이에요.", "The way to every corner of the game."),
                ToPage(Say("보기", "View"), "map")) : "")
            + Ticket(
                Say("쿠폰", "Coupons"), Say("선물은 우편함으로 가요.", "Their gifts come to your mailbox."),
                ToPage(Say("보기", "View"), "coupons"))
            + Ticket(
                Say("무료 다이아", "Free diamonds"), Say("상점의 퀴즈를 풀고 받아 가세요.", "Answer the store's quiz."),
                ToGame(Say("퀴즈", "Quiz"), "offerwall?type=Tapjoy")));
    }

    string Signposts()
    {
        // Both addresses become parameters of the poster's command and are escaped, so that their
        // own "?" and "=" don't count as part of it: "?music=101" turns into "%3Fmusic%3D101".
        string poster = Uri.EscapeDataString(media.Address("albums/saturn.png")!);
        string song = Uri.EscapeDataString("gx://selectmusic?music=101");
        (string Korean, string English, string Command)[] ways =
        [
            ("곡 선택", "Songs", "selectmusic"), ("주간 리그", "Weekly league", "leaguetip?group=2"),
            ("스타 리그", "Star league", "glimmerix"), ("뮤직 배틀", "Music battle", "musicbattle"),
            ("내 카드", "My cards", "inventory?team=1"), ("카드북", "Card book", "cardbook"),
            ("라이브 테마", "Live themes", "livethemebook"), ("마이 로비", "My lobby", "mylobby"),
            ("배경 상점", "Backgrounds", "store?menu=7000"), ("상점", "Store", "store"),
            ("우편함", "Mailbox", "postbox"), ("이벤트 미션", "Event missions", "event"),
            ("특별 미션", "Special missions", "specialevent"), ("출석", "Check-in", "attendance?code=100"),
            ("스타 패스", "Star pass", $"starpass?type=mission&eventCode={Passes.Featured(call)}"), ("공지", "News", "popupbanner"),
            ("보너스 퀴즈", "Bonus quiz", "offerwall?type=AdPopcorn"), ("깜짝 상점", "Special offers", "store?menu=10000"),
            ("포스터", "Poster", $"fullpopup1?imageurl={poster}&file=festival&link={song}"),
            ("인사말", "A greeting",
                $"popup1?icon=i-gift&title={LetterTexts.FestivalTitle}&msg={LetterTexts.FestivalGreeting}&btnok=21600000"),
            ("우편 확인", "Check the mailbox", "messagelist"), ("다시 로그인", "Sign in again", "relogin"),
        ];
        // Every way becomes a button that hides this page before its command runs.
        return Page(Say("축제 안내도", "Festival map"), Say("어디로 갈까요?", "Where would you like to go?"),
            $"<nav>{string.Concat(ways.Select(way => ToGame(Say(way.Korean, way.English), way.Command)))}</nav>", "persimmon");
    }

    /// <param name="taken">The coupon that the player has just pressed.</param>
    string Coupons(string? taken) => Page(
        Say("쿠폰", "Coupons"),
        player is null ? Say("게임에서 이 페이지를 열면 바로 받을 수 있어요.", "Open this page from the game to claim them.")
            : Say("누르면 선물이 우편함으로 가요.", "Press one to get its gift in your mailbox."),
        string.Concat(call.Catalogue.Rows(Gifts.Coupons).Select(coupon => Coupon(coupon, taken))), "soda");

    /// <summary>
    /// The checks go from expired, to visitor, to player, so an expired coupon is never redeemed or
    /// shown as a code.
    /// </summary>
    string Coupon(JsonObject coupon, string? taken)
    {
        string word = coupon.Text("word");
        if (!coupon.RunsAt(call.Now))
            return Ticket(word, Say("기간이 끝났어요.", "It has expired."), "");
        // Without a player there is nobody to post the gift to, so the visitor gets a code with
        // the coupon's word instead of a form.
        if (player is null)
            return Ticket(word, "", QrPicture($"glimmerix://coupon?qr_code_coupon={word}"));

        // Redeem refuses a coupon that was used, so a form that is sent twice skips it and just
        // shows the page again.
        if (taken == word && !Gifts.IsTaken(player, Gifts.Coupons, coupon.Code()))
            Gifts.Redeem(player, word);
        // Asked again after redeeming, so that a coupon claimed a moment ago already shows as
        // sent.
        return Ticket(word, "", Gifts.IsTaken(player, Gifts.Coupons, coupon.Code())
            ? $"<strong>✓ {Say("보냈어요", "Sent")}</strong>"
            : $"""
                <form method="post"><input type="hidden" name="coupon" value="{word}">
                <button class="button main">{Say("받기", "Claim")}</button></form>
                """);
    }

    static string QrPicture(string text)
    {
        // Size 0 makes the writer use its smallest picture, one cell for each module with the
        // quiet margin included. The viewBox below scales it up.
        BitMatrix code = new QRCodeWriter().encode(text, BarcodeFormat.QR_CODE, 0, 0);
        // Each dark cell becomes a square of one unit: x 3 and y 5 give "M3 5h1v1h-1z".
        IEnumerable<string> dark =
            from y in Enumerable.Range(0, code.Height)
            from x in Enumerable.Range(0, code.Width)
            where code[x, y]
            select $"M{x} {y}h1v1h-1z";
        return $"""<svg viewBox="0 0 {code.Width} {code.Height}" shape-rendering="crispEdges"><path d="{string.Concat(dark)}"/></svg>""";
    }

    /// <summary>The chances of the packs on sale, from the same weights with which their cards are drawn.</summary>
    string Chances()
    {
        // The names serve both as column heads and as keys of the weights, so heads and cells keep
        // the same order.
        string[] grades = Enum.GetNames<CardGrade>();
        // Compares digits as numbers, so a pack with 2 in its name comes before the same one with
        // 10.
        var byNumber = StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering);
        IEnumerable<string> rows = call.Catalogue.Rows(Shelf.Packs.Table).Select(pack =>
        {
            JsonObject weights = Packs.Chances(call.Catalogue, (Goods)pack.Number("paymentCategory"));
            string name = call.Catalogue.Row("LocaleData", pack.Number("productName"))!.Text(Say("koKR", "enUS"));
            // Weights needn't add up to 100: 1 and 3 give 25% and 75%. If all are 0, the division
            // gives NaN, which isn't above 0 and so shows as a dash.
            IEnumerable<double> shares = grades.Select(grade => 100 * weights.Fraction(grade) / grades.Sum(weights.Fraction));
            IEnumerable<string> cells = shares.Select(static share => share > 0 ? Invariant($"<td>{share:0.##}%") : "<td>–");
            return $"<tr><th>{HtmlEncode(name)}{string.Concat(cells)}";
        });
        string heads = string.Concat(grades.Select(static grade => $"<th>{grade}"));
        // Packs with the same name and the same shares give equal rows, of which Distinct keeps
        // one.
        return Page(
            Say("카드팩 확률", "Drop rates"), Say("카드 한 장마다 각 등급이 나올 확률이에요.", "How likely each grade is, card by card."),
            $"<section><table><tr><td>{heads}{string.Concat(rows.Distinct().Order(byNumber))}</table></section>", "soda");
    }

    string Maintenance() => Page(
        Say("점검 중이에요", "Sound check"), Say("무대를 정비하고 있어요.", "We're tuning the stage."),
        Ticket(Say("곧 돌아올게요", "Back soon"), Say("카드와 기록은 그대로예요.", "Your cards and records are safe."),
            Button(Say("닫기", "Close"), "main", "wv://close")));

    /// <summary>
    /// The form is null when the page is merely opened, and then no offer is answered.
    /// </summary>
    string Offerwall(string wall, IFormCollection? form = null)
    {
        (string title, string cover) = wall.StartsWith("bonus")
            ? (Say("보너스 퀴즈", "Bonus quiz"), "persimmon")
            : (Say("백스테이지 퀴즈", "Backstage quiz"), "soda");
        if (player is null)
            return Page(title, Say("게임에서 열어 주세요.", "Please open this page from the game."), "", cover);

        JsonObject[] offers = [.. Gifts.OffersOf(call, wall)];
        string lead = offers.Length > 0 ? Say("정답을 맞히면 다이아가 우편함으로 가요.", "Each right answer sends diamonds to your mailbox.")
            : Say("지금은 퀴즈가 없어요. 나중에 다시 들러 주세요.", "There's no quiz right now. Check back later.");
        // Each offer has a field named after its code, so one sent form answers just that offer
        // and the others get null.
        return Page(title, lead, string.Concat(offers.Select(offer => Offer(player, offer, form?[$"offer{offer.Code()}"])))
            + $"<nav>{ToGame(Say("우편함으로", "Go to mailbox"), "postbox")}</nav>", cover);
    }

    string Offer(Call asked, JsonObject offer, string? answer)
    {
        // This comes before the check below, so that a right answer shows as sent at once. Answer
        // doesn't tell how it went; only IsTaken does.
        if (answer is not null)
            Gifts.Answer(asked, offer, answer);
        string question = offer.Text(Say("koKR", "enUS"));
        string prize = Say($"다이아 {offer["diamonds"]}개", $"{offer["diamonds"]} diamonds");
        // An offer that isn't taken after an answer was wrong, and the form returns with a hint.
        // An empty field counts as an answer too, since only null means that none was sent.
        return Gifts.IsTaken(asked, Gifts.Offers, offer.Code())
            ? Ticket(question, prize, $"<strong>✓ {Say("보냈어요", "Sent")}</strong>")
            : Ticket(question, answer is null ? prize : $"<em>{Say("아쉬워요. 다시 해 보세요!", "Not quite. Try again!")}</em>", $"""
                <form method="post"><input name="offer{offer.Code()}" maxlength="40" autocomplete="off" aria-label="{question}">
                <button class="button main">{Say("제출", "Send")}</button></form>
                """);
    }
}
