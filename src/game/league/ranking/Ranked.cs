using Glimmerix.Accounts;
using Glimmerix.Cards;

namespace Glimmerix.League;

/// <summary>A place of a league or of the arena: a player, a score, and perhaps the songs that it is made of.</summary>
public abstract class Ranked
{
    /// <summary>Null in a place that isn't filled yet.</summary>
    public Person? User { get; set; }

    /// <summary>The place, from 0. Negative if there is none.</summary>
    public int Rank { get; set; }

    public int Score { get; set; }
    public IRankingRecord? Record { get; set; }
    public IRankingTime? UpdatedAt { get; set; }

    public string Name => User?.Name ?? "";
    public short SpecialUserCode => User?.SpecialUserCode ?? 0;
    public int ProfileCode => User?.ProfileCode ?? -1;
    public abstract InventoryControl.CardItem? CardItem { get; }
    public RecordInfo? TopRecord => Record?.TopRecord;
    public List<RecordInfo>? RecordList => Record?.List;
    public long UpdatedTimeMs => UpdatedAt?.UpdatedTimeMs ?? -1;
    public DateTime UpdatedTime => UpdatedAt?.UpdatedTime ?? SystemExtension.DateNone;

    /// <summary>Whether this is the signed-in player. Both the id and the name must be the same.</summary>
    public bool IsMe => LoginControl.IsLogined && User?.ObjectID == UserControl.ObjectID && Name == UserControl.Nickname;

    public abstract int GetEmblemGroupCode();

    public int GetRecordScore(int index) => RecordList?.ElementAtOrDefault(index)?.Score ?? -1;

    public short GetRecordMusic(int index) => RecordList?.ElementAtOrDefault(index)?.MusicID ?? RecordInfo.NoSong;
}
