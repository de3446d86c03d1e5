namespace Glimmerix.Server;

/// <summary>
/// What a player has earned stays theirs. Each source looks through the player's own records for what could be claimed until its time
/// was up, and marks it as claimed there; it comes by post, however late they are back.
/// </summary>
static class Unclaimed
{
    static readonly Func<Call, IEnumerable<Reward>>[] sources =
    [
        // A pass's points are worth something only where they count.
        static call => Quests.TakeUnclaimed(call, static mission => mission.Pass == 0),
        Passes.TakeUnclaimed, Sheets.TakeUnclaimed, PlayTimes.TakeUnclaimed,
    ];

    public static void PostDue(Call call) => call.Post(
        Letter.Of(LetterTexts.UnclaimedSubject, LetterTexts.UnclaimedBody, LetterKind.Gift),
        sources.SelectMany(source => source(call)).ToList());
}
