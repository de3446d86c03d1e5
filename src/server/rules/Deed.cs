namespace Glimmerix.Server;

enum DeedKind
{
    /// <summary>An ordinary play that reached its end; practice is none.</summary>
    SongCleared,
    StarLeaguePlayed,

    /// <summary>The count is the number of cards that were spent, whether they succeeded or not.</summary>
    CardUpgraded,
    PackBought,

    /// <summary>Reported for each card that is given.</summary>
    CardGot,
    AdWatched,

    /// <summary>The day's gift of the calendar was taken.</summary>
    Attended,

    /// <summary>A new player has given back their first cards to choose again.</summary>
    StartedOver,
}

/// <summary>Something that a player has done. The code that carries it out reports it. Missions and statistics count it.</summary>
sealed record Deed(DeedKind Kind, int Count = 1)
{
    public int Song { get; init; }
    public int Group { get; init; }

    /// <summary>0 is easy, 2 is hard.</summary>
    public int Difficulty { get; init; }
    public int Score { get; init; }
    public int Stars { get; init; }
    public bool IsAllSuperPerfect { get; init; }
}

static class Deeds
{
    /// <summary>Tells every service's `OnDeed`, within the call: a refusal undoes what they have counted.</summary>
    public static void Report(this Call call, Deed deed)
    {
        foreach (CallTable service in Services.All)
            service.OnDeed?.Invoke(call, deed);
    }
}
