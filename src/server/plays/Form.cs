using Dapper;

namespace Glimmerix.Server;

/// <summary>How a player has hit lately: the share of each judgement. The latest play counts as much as all before it.</summary>
sealed record Form(double Miss, double Good, double Perfect, double SuperPerfect)
{
    static readonly Form beginner = new(0.05, 0.2, 0.35, 0.4);

    /// <summary>Who misses more has hardly played. Their next rival still plays, but no better than "good".</summary>
    const double MostMisses = 0.4;

    /// <summary>By judgement.</summary>
    public double[] Shares => [Miss, Good, Perfect, SuperPerfect];

    /// <summary>The form in battles. Before the first battle it is estimated: somewhat worse than in the player's songs.</summary>
    public static Form InBattle(Call call) => Of(call, isBattle: true) ?? (Of(call, isBattle: false) ?? beginner).Worse();

    /// <param name="counts">From miss upwards.</param>
    public static void Note(Call call, int[] counts, bool isBattle)
    {
        double notes = counts.Sum();
        if (notes == 0)
            return;

        double[] shares = [.. counts.Select(count => count / notes)];
        double idle = Math.Max(0, shares[0] - MostMisses);
        (shares[0], shares[1]) = (shares[0] - idle, shares[1] + idle);
        if (Of(call, isBattle) is { } before)
            shares = [.. shares.Zip(before.Shares, static (now, then) => (now + then) / 2)];
        call.Database.Execute(
            "REPLACE INTO forms VALUES (@Player, @isBattle, @miss, @good, @perfect, @superPerfect)",
            new { call.Player, isBattle, miss = shares[0], good = shares[1], perfect = shares[2], superPerfect = shares[3] });
    }

    static Form? Of(Call call, bool isBattle) => call.Database.QuerySingleOrDefault<Form>(
        "SELECT miss, good, perfect, superPerfect FROM forms WHERE player = @Player AND isBattle = @isBattle",
        new { call.Player, isBattle });

    /// <summary>Moves a part of each judgement's share to the judgement below.</summary>
    Form Worse()
    {
        const double Part = 0.3;
        return new(
            Miss + Part * Good, (1 - Part) * Good + Part * Perfect, (1 - Part) * Perfect + Part * SuperPerfect, (1 - Part) * SuperPerfect);
    }
}
