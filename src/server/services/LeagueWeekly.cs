namespace Glimmerix.Server;

/// The weekly league: a group of one, which clients fill up with characters of their own.
static class LeagueWeekly
{
    const int Classes = 15;

    public static readonly CallTable Calls = new("LeagueWeekly")
    {
        SignedIn =
        {
            ["getRank"] = GetRank,
            ["takeLeagueGiftAll"] = _ => Array.Empty<object>(),
        },
    };

    static object? GetRank(Call call)
    {
        var player = Players.Get(call.Database, call.Player);
        return new
        {
            leagueClass = 0,
            lastWeekAverage = new int[Classes],
            endAt = EndOfWeek(call).ToUnixTimeMilliseconds(),
            ranking = new[]
            {
                new
                {
                    objectID = player.Id,
                    specialUserCode = 0,
                    nickname = player.Nickname,
                    profileImage = player.ProfileImage,
                    level = 0,
                    leaderCard = Cards.Leader(call.Database, player.Id),
                    updatedAt = player.CreatedAt,
                    music1ID = -1, music2ID = -1, music3ID = -1, music4ID = -1, music5ID = -1,
                    isArenaMember = false,
                },
            },
        };
    }

    static DateTimeOffset EndOfWeek(Call call)
    {
        var monday = call.Today.AddDays(((int)DayOfWeek.Monday - (int)call.Today.DayOfWeek + 6) % 7 + 1);
        return new DateTimeOffset(monday, TimeOnly.MinValue, Call.Seoul);
    }
}
