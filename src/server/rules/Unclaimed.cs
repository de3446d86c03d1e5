namespace Glimmerix.Server;

/// <summary>
/// Posts what a player has earned but not claimed in time, however late they are back. Each source finds such rewards in the player's own
/// records, and marks them as claimed there.
/// </summary>
static class Unclaimed
{
    static readonly Func<Call, IEnumerable<Reward>>[] sources =
    [
        // Missions of passes bring points, which only count in their pass. `Passes` takes care of them.
        static call => Quests.TakeUnclaimed(call),
        Passes.TakeUnclaimed, Sheets.TakeUnclaimed, PlayTimes.TakeUnclaimed,
    ];

    public static void PostDue(Call call) => call.Post(
        Letter.Of(LetterTexts.UnclaimedSubject, LetterTexts.UnclaimedBody, LetterKind.Gift),
        sources.SelectMany(source => source(call)).ToList());
}
