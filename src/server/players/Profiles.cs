using Dapper;

namespace Glimmerix.Server;

/// <summary>The picture beside a player's name.</summary>
static class Profiles
{
    const int ForRhythmPoints = 3;

    /// <summary>Pictures that are neither sold nor given by an event belong to everybody.</summary>
    public static bool IsOwned(Call call, int code) => call.Catalogue.Row("ProfileData", code) is { } row
        && ((row.Number("saleItem") == 0 && row.Number("eventType") == 0) || Belongings.Count(call, Goods.Profile, code) > 0);

    /// <summary>A picture that the player owns counts as not on sale: the code for "already owned" would restart clients.</summary>
    public static object? Buy(Call call, int code)
    {
        if (call.Catalogue.Row("ProfileData", code) is not { } row || row.Number("saleItem") == 0 || row.Number("eventType") != 0
            || !row.RunsAt(call.Now) || IsOwned(call, code))
            throw new Refusal(ResponseCode.NotOnSale);

        call.Take(row.Number("paymentType") == ForRhythmPoints ? Currency.RhythmPoint : Currency.Diamond, row.Number("price"));
        call.Give("", new Reward(Goods.Profile, 1, code));
        return null;
    }

    public static object? Wear(Call call, int code)
    {
        if (!IsOwned(call, code))
            throw new Refusal(ResponseCode.PictureNotOwned);
        call.Database.Execute("UPDATE players SET profileImage = @code WHERE id = @Player", new { code, call.Player });
        return null;
    }
}
