/*
 * Starts the search for an opponent and reads the player's battle standing. The two standing calls
 * read the result even if the call has failed, so their callbacks have to check the call before
 * using the record.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The live battle of two players.</summary>
public abstract class MusicBattle : ICommand
{
    public static Call getList(Action<Call, MusicBattleInfo?>? callback) =>
        Signed("MusicBattle", "getRank", ignoreAsset: false, AnyReply(callback));

    /// <summary>Gives the ticket and the address with which to join the match server.</summary>
    public static Call startSearch(Action<Call, string, string>? callback) =>
        Signed("MusicBattle", "startSearch", ignoreAsset: false, handle =>
        {
            // A failed call or an empty result gives a fresh Match, so the callback gets two empty
            // strings and must not try to join with them.
            Match match = Result<Match>(handle) ?? new Match();
            callback?.Invoke(handle, match.token, match.matchServer);
        });

    public static Call getMyRankAndReward(Action<Call, MusicBattleResult?>? callback) =>
        Signed("MusicBattle", "getMyRankAndReward", ignoreAsset: false, AnyReply(callback));

    sealed class Match
    {
        public string token { get; set; } = "";
        public string matchServer { get; set; } = "";
    }
}
