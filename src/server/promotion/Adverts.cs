using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Where the game offers adverts. The numbers are those of the protocol.</summary>
enum AdvertPlace { Store = 1, PostBox, Result, Offerwall = 5, NormalPack, PremiumPack, Play, CardDraw }

/// <summary>Adverts for the game's own songs, and what watching one brings.</summary>
static class Adverts
{
    public const string Videos = "AdvertVideos";

    const string Places = "Adverts";

    /// <summary>How long before its time clients may already offer an advert.</summary>
    static readonly TimeSpan grace = TimeSpan.FromSeconds(3);

    public static string FileOf(JsonObject row) => $"adverts/{row.Code()}";

    /// <summary>Every place gets any of the videos, and any of their pictures where it can't play them.</summary>
    public static void Map(WebApplication app, CallDesk desk, Media media)
    {
        app.MapGet("/adverts/videos/{unit}", () => Any(".mp4"));
        app.MapGet("/adverts/pictures/{unit}", () => Any(".png"));

        async Task<IResult> Any(string kind)
        {
            IReadOnlyList<JsonObject> videos = desk.Do(0, static call => call.Catalogue.Rows(Videos));
            string name = FileOf(videos[Random.Shared.Next(videos.Count)]) + kind;
            return Results.File(await media.Find(name)!.Path.Value, Media.TypeOf(name));
        }
    }

    public static object Show(Call call) => call.Catalogue.Rows(Places).Select(row => new
    {
        code = row.Code(),
        isEnable = row.Flag("isOn"),
        dateTime = LastWatched(call, (AdvertPlace)row.Code()),
        coolTimeHour = row.Number("coolHours"),
    }).ToArray();

    public static List<Grant> Pay(Call call, AdvertPlace place)
    {
        // The places without a cool time are paid by calls of their own, which have their own limits.
        if (call.Catalogue.Row(Places, (int)place) is not { } row || !row.Flag("isOn") || row.Number("coolHours") == 0)
            throw new Refusal(ResponseCode.NoAdvertDue);
        if (call.Now + grace < DateTimeOffset.FromUnixTimeMilliseconds(LastWatched(call, place)).AddHours(row.Number("coolHours")))
            throw new Refusal(ResponseCode.AdvertTooSoon);

        StartCoolTime(call, place);
        call.Report(new Deed(DeedKind.AdWatched));
        if (place != AdvertPlace.Play)
            return call.Give(Earnings.AdvertTag, row.Rewards("goods"));

        Plays.PayByAdvert(call);
        return [];
    }

    public static void StartCoolTime(Call call, AdvertPlace place) => call.Database.Execute(
        "INSERT OR REPLACE INTO advertViews VALUES (@Player, @place, @NowMs)", new { call.Player, place, call.NowMs });

    /// <summary>When the last advert was watched. Those watched while the machine's clock was ahead don't count.</summary>
    static long LastWatched(Call call, AdvertPlace place) => call.Database.ExecuteScalar<long>(
        "SELECT watchedAt FROM advertViews WHERE player = @Player AND place = @place AND watchedAt <= @NowMs",
        new { call.Player, place, call.NowMs });
}
