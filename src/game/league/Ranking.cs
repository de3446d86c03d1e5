/*
 * Carries one player's ranking data, which is fixed after initialization. Built from a server
 * entry, it takes over the name and codes; Rank and Score stay 0 unless an initializer sets them.
 */
using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>A player's place in a ranking.</summary>
[Unbuilt]
public class Ranking
{
    public Ranking() { }

    /// <summary>
    /// A missing nickname becomes "" and a missing profile code -1, like the defaults.
    /// </summary>
    public Ranking(GlimmerixLeagueRank.RankInfo user) =>
        (Name, ProfileCode, SpecialUserCode) = (user.nickname ?? "", user.profileCode ?? -1, user.specialUserCode);

    public int Rank { get; init; }
    public long Score { get; init; }
    public string Name { get; init; } = "";
    public int ProfileCode { get; init; } = -1;
    public short SpecialUserCode { get; init; }
    public InventoryControl.CardItem? CardItem { get; init; }

    public int GetEmblemGroupCode() => -1;

    public Ranking? TopRecord => null;
}
