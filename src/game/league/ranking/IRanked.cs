using Glimmerix.Cards;

namespace Glimmerix.League;

/// <summary>What screens show of a place, be it in a league or in the arena.</summary>
public interface IRanked
{
    int Rank { get; }
    int Score { get; }
    string Name { get; }
    short SpecialUserCode { get; }
    int ProfileCode { get; }
    InventoryControl.CardItem? CardItem { get; }
    RecordInfo? TopRecord { get; }

    int GetEmblemGroupCode();
    int GetRecordScore(int index);
    short GetRecordMusic(int index);
}
