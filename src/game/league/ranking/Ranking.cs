using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.League;

/// <summary>A row of any ranking: a player, a place, a score, and perhaps the songs that it is made of.</summary>
public class Ranking : IRanked
{
    public Ranking() { }

    public Ranking(IUser user) => UpdateUser(user);

    /// <summary>None in a place that waits to be filled.</summary>
    public Person? User { get; set; }

    /// <summary>0 is first; below that there is no place.</summary>
    public int Rank { get; set; }

    public int Score { get; set; }
    public bool IsArena { get; set; }
    public IRankingRecord? Record { get; set; }
    public IRankingTime? UpdatedAt { get; set; }

    public string Name => User?.Name ?? "";
    public short SpecialUserCode => User?.SpecialUserCode ?? 0;
    public int ProfileCode => User?.ProfileCode ?? -1;
    public InventoryControl.CardItem? CardItem => User?.CardItem;
    public RecordInfo? TopRecord => Record?.TopRecord;
    public List<RecordInfo>? RecordList => Record?.List;
    public long UpdatedTimeMs => UpdatedAt?.UpdatedTimeMs ?? -1;
    public DateTime UpdatedTime => UpdatedAt?.UpdatedTime ?? SystemExtension.DateNone;

    /// <summary>Number and name must both be the signed-in player's.</summary>
    public bool IsMe => LoginControl.IsLogined && User?.ObjectID == UserControl.ObjectID && Name == UserControl.Nickname;

    public void UpdateUser(IUser user) => (User ??= new Person()).SetData(user);

    public int GetEmblemGroupCode() => User?.EmblemGroupCode ?? -1;

    public int GetRecordScore(int index) => RecordList?.ElementAtOrDefault(index)?.Score ?? -1;

    public short GetRecordMusic(int index) => RecordList?.ElementAtOrDefault(index)?.MusicID ?? RecordInfo.NoSong;

    public void ExtractPath(List<WWWFile.DownloadPath> list) => User?.ExtractPath(list);

    public void ExtractProfilePath(List<WWWFile.DownloadPath> list) => User?.ExtractProfilePath(list);

    /// <summary>The higher score first, then who had it first, then the newer account.</summary>
    public static int Compare(Ranking l, Ranking r) =>
        (r.Score, l.UpdatedTimeMs, r.User?.ObjectID).CompareTo((l.Score, r.UpdatedTimeMs, l.User?.ObjectID));
}
