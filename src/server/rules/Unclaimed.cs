using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// What a player has earned stays theirs: whoever lets them claim something for a time notes it here. What is still here when that
/// time is up comes by post, however late they are back.
/// </summary>
static class Unclaimed
{
    /// <summary>The source is what will be claimed at once. Noting it again changes nothing.</summary>
    public static void Note(Call call, string source, DateTimeOffset? until, IEnumerable<Reward> rewards)
    {
        if (call.Database.ExecuteScalar<bool>(
            "SELECT EXISTS (SELECT 1 FROM unclaimed WHERE player = @Player AND source = @source)", new { call.Player, source }))
            return;

        call.Database.Execute(
            "INSERT INTO unclaimed VALUES (@Player, @source, @until, @Goods, @Quantity, @Code, @grade, @Level)",
            rewards.Select(reward => new
            {
                call.Player, source, until = until?.ToUnixTimeMilliseconds() ?? long.MaxValue,
                reward.Goods, reward.Quantity, reward.Code, grade = (int?)reward.Grade, reward.Level,
            }));
    }

    /// <summary>When it is claimed.</summary>
    public static void Settle(Call call, string source) =>
        call.Database.Execute("DELETE FROM unclaimed WHERE player = @Player AND source = @source", new { call.Player, source });

    public static int Count(Call call, Goods goods, int code) => call.Database.ExecuteScalar<int>(
        "SELECT SUM(quantity) FROM unclaimed WHERE player = @Player AND goods = @goods AND code = @code", new { call.Player, goods, code });

    public static void PostDue(Call call) =>
        call.Post(Letter.Of(LetterTexts.UnclaimedSubject, LetterTexts.UnclaimedBody, LetterKind.Gift), Due(call, arePassPoints: false));

    /// <summary>A pass's points are worth something only where they count. They come when the game asks how the pass stands.</summary>
    public static void CreditDue(Call call) => call.Give("", Due(call, arePassPoints: true));

    static List<Reward> Due(Call call, bool arePassPoints) =>
    [
        .. call.Database.Query<Entry>(
            """
            DELETE FROM unclaimed WHERE player = @Player AND until <= @NowMs AND (goods = @PassPoints) = @arePassPoints
            RETURNING goods, quantity, code, grade, level
            """,
            new { call.Player, call.NowMs, Goods.PassPoints, arePassPoints }).Select(static entry => entry.Reward),
    ];

    sealed record Entry(long Goods, long Quantity, long Code, long? Grade, long Level)
    {
        public Reward Reward =>
            new((Goods)Goods, (int)Quantity, (int)Code) { Grade = (CardGrade?)Grade, Level = (int)Level };
    }
}
