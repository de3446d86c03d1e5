using Dapper;

namespace Glimmerix.Server;

/// The picture beside a player's name.
static class Profiles
{
    /// Those that are neither sold nor given by an event are everybody's.
    public static bool IsOwned(Call call, int code) => call.Catalogue.Row("ProfileData", code) is { } row
        && ((row.Number("saleItem") == 0 && row.Number("eventType") == 0) || Belongings.Count(call, Goods.Profile, code) > 0);

    public static object? Wear(Call call, int code)
    {
        if (!IsOwned(call, code)) throw new Refusal(ResponseCode.PictureNotOwned);
        call.Database.Execute("UPDATE players SET profileImage = @code WHERE id = @Player", new { code, call.Player });
        return null;
    }
}
