namespace Glimmerix.Server;

enum DeedKind
{
    /// An ordinary play that reached its end; practice is none.
    SongCleared,
    StarLeaguePlayed,

    /// Counts the cards that were spent on it, whatever came of them.
    CardUpgraded,
    PackBought,

    /// Reported for each card that is given.
    CardGot,
    AdWatched,

    /// The day's gift of the calendar was taken.
    Attended,

    /// A new player has given back their first cards to choose again.
    StartedOver,
}

/// Something that a player has done. Whoever sees it happen reports it; missions, the pass and statistics count it.
sealed record Deed(DeedKind Kind, int Count = 1)
{
    public int Song { get; init; }
    public int Group { get; init; }

    /// 0 is easy, 2 is hard.
    public int Difficulty { get; init; }
    public int Score { get; init; }
    public int Stars { get; init; }
    public bool IsAllSuperPerfect { get; init; }
}

static class Deeds
{
    /// Tells every service's `OnDeed`, within the call: a refusal undoes what they have counted.
    public static void Report(this Call call, Deed deed)
    {
        foreach (var service in Services.All) service.OnDeed?.Invoke(call, deed);
    }
}
