using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The star league. Its songs are started and completed in <see cref="Game"/>.</summary>
public abstract class GlimmerixLeague : ICommand
{
    public static Call GetRank(Action<Call, GlimmerixLeagueRank?>? callback) => Send("getRank", Reply(callback));

    public static Call GetMusic(Action<Call, GlimmerixLeagueMusic?>? callback) => Send("getWeekPlayMusic", Reply(callback));

    /// <summary>Replaces today's song by another one, which the server chooses.</summary>
    public static Call ChangeMusic(Action<Call, ChangeMusic?>? callback) => Send("changeMusic", Reply(callback));

    public static Call GetReward(Action<Call, GlimmerixLeagueReward?>? callback) => Send("getQuorvaStageReword", Reply(callback));

    static Call Send(string method, Action<Call>? reply) => Signed("StarLeague", method, ignoreAsset: false, reply);
}
