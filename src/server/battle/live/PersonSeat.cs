/*
 * Checks what a player's client reports against the song, the deck and the clock, and hands to the
 * room only what passes. Hear takes each event and sends it to Use or Beat, which call the room or
 * throw a Rejection; Beat passes a result on to Finish, which sets Final. Move judges by time and
 * by the socket whether the player still counts as present. Item reports, play reports and results
 * are refused while the room's StartAt is null.
 */
using System.Text.Json;

namespace Glimmerix.Server;

/// <summary>The side of a real player. What their client reports is passed on only if it is possible in a play.</summary>
sealed class PersonSeat(Call call, BattleSeason season, BattleSong song) : Seat(call, season, song)
{
    /// <summary>
    /// Loading is timed from the match, overtime from the end of the song: with a song of 120
    /// seconds, a player without a result is gone once 150 seconds have passed since the start.
    /// </summary>
    static readonly TimeSpan longestLoading = TimeSpan.FromSeconds(90), longestOvertime = TimeSpan.FromSeconds(30);

    /// <summary>
    /// A client may report its result before the last note is judged. A result that lacks notes is accepted only after this time.
    /// </summary>
    static readonly TimeSpan lastNoteGrace = TimeSpan.FromSeconds(1);

    /// <summary>How long storing the result, or an opponent's leave before the start, may fail before the player is told.</summary>
    static readonly TimeSpan longestWriting = TimeSpan.FromSeconds(3);

    /// <summary>How far a client's clock may be ahead.</summary>
    static readonly TimeSpan clockGrace = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Set by the first result that lacks notes, and kept, so that later ones are measured from it.
    /// </summary>
    DateTimeOffset? firstResultAt;
    /// <summary>
    /// Uses reported so far in this battle. A block doesn't lower the number of shields.
    /// </summary>
    int attacks, shields;

    public BattleSocket? Socket { get; set; }

    public override void Tell(string name, object argument) => Socket?.Emit(name, argument);

    /// <summary>A player who has finished may close the game. The result counts all the same.</summary>
    public override bool Move(BattleRoom room, DateTimeOffset now) => Socket is null
        ? now - room.MatchedAt <= BattleHall.LongestSilence
        : Final is not null || (!Socket.IsClosed && (HasLoaded || now - room.MatchedAt <= longestLoading)
            && !(now - room.StartAt > Song.Length + longestOvertime));

    public void Hear(BattleRoom room, string name, JsonElement argument, DateTimeOffset now)
    {
        if (name == "itemStatus")
            Use(room, Read<ItemUse>(argument), now);
        else if (name == "heartbeat")
            Beat(room, Read<Heartbeat>(argument), now);
        else
            throw new Rejection(RejectCode.BadParameters, disconnects: false);
    }

    /// <summary>
    /// Deserialize returns null for a JSON null, which is rejected here.
    /// </summary>
    static T Read<T>(JsonElement argument) => argument.Deserialize<T>(Json) ?? throw new Rejection(RejectCode.BadParameters);

    void Beat(BattleRoom room, Heartbeat beat, DateTimeOffset now)
    {
        // A status whose payload is absent, or a progress outside 0 to 1, matches no case and ends
        // in the default, which disconnects.
        switch (beat)
        {
            case { Status: "waiting" }:
                break;
            case { Status: "loading", Loading.Progress: >= 0 and <= 1 and var progress }:
                room.Loads(this, progress);
                if (now - room.FailingSince > longestWriting)
                    throw new Rejection(RejectCode.DatabaseError);
                break;
            case { Status: "play", Play: { } play }:
                if (room.StartAt is null)
                    throw new Rejection(RejectCode.WrongStage, disconnects: false);
                room.Plays(this, Possible(play.Score), play.Missed);
                break;
            case { Status: "result", Result: { } tally }:
                // Negated because a comparison with a null StartAt is false: written with `<`, it
                // would let a result through before the start.
                if (!(now + clockGrace >= room.StartAt + Song.Length))
                    throw new Rejection(RejectCode.WrongStage, disconnects: false);
                Finish(tally, now);
                if (Final is not null && now - room.FailingSince > longestWriting)
                    throw new Rejection(RejectCode.DatabaseError, disconnects: false);
                break;
            default:
                throw new Rejection(RejectCode.BadParameters);
        }
    }

    void Finish(Tally tally, DateTimeOffset now)
    {
        // Added as long, since the counts come from the client and their sum could overflow an
        // int.
        long judged = tally.Counts().Sum(static count => (long)count);
        if (tally.Counts().Min() < 0 || judged > Song.Notes.Length)
            throw new Rejection(RejectCode.UnfairPlay);
        // Called only for its exception.
        Possible(tally.Score);
        if (judged == Song.Notes.Length || now - (firstResultAt ??= now) >= lastNoteGrace)
            Final ??= tally;
    }

    int Possible(int score) =>
        score >= 0 && score <= Song.MostScore(Deck) + Scoring.MostStartBonus ? score : throw new Rejection(RejectCode.UnfairPlay);

    void Use(BattleRoom room, ItemUse use, DateTimeOffset now)
    {
        // Before the start this is 0, as comparing with null is false.
        int notes = Song.Notes.Count(note => room.StartAt + TimeSpan.FromSeconds(note.Second) <= now + clockGrace);
        // The attacks that super perfect hits on all those notes would earn. If a hit gave 5
        // points and an item took 100, 50 notes would allow 250 / 100 = 2.
        int mostAttacks = notes * Song.Rules.GaugePoints(Judgement.SuperPerfect) / Song.Rules.PointsForAnItem;
        // The order matters: shields are settled before the index is checked, and a counter rises
        // only once the tests before it have passed. Null means that the use is allowed.
        RejectCode? fault = use switch
        {
            _ when room.StartAt is null => RejectCode.WrongStage,
            { Code: BattleItem.Shield, Level: 0, Status: ItemUse.Blocked } => shields > 0 ? null : RejectCode.WrongItem,
            { Code: BattleItem.Shield, Level: 0, Status: ItemUse.Used } => ++shields <= Song.Rules.Shields ? null : RejectCode.WrongItem,
            _ when use.Index < 0 || use.Index >= Items.Length => RejectCode.NoSuchItem,
            { Level: 0 or 1, Status: ItemUse.Used } when use.Code == Items[use.Index] && ++attacks <= mostAttacks => null,
            _ => RejectCode.WrongItem,
        };
        if (fault is { } code)
            throw new Rejection(code, disconnects: false);
        room.Uses(this, use, now);
    }

    sealed record Heartbeat(string Status, Loading? Loading = null, Play? Play = null, Tally? Result = null);

    sealed record Loading(double Progress);

    sealed record Play(int Score, bool Missed);
}
