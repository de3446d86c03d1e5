using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Battle;

/// <summary>A place of the arena. It has a leader card of its own, eight songs, and the server's number to settle ties.</summary>
public class ArenaRanking : IRanked
{
    public ArenaRanking() { }

    public ArenaRanking(IUser user) => UpdateUser(user);

    public Person? User { get; private set; }

    /// <summary>0 is first.</summary>
    public int Rank { get; set; }

    public int Score { get; set; }
    public long SortId { get; set; }

    /// <summary>In the server's list, from 1; 0 for first place, and -1 for a player who is looked at alone.</summary>
    public int ListIndex { get; set; }

    public IRankingRecord? Record { get; set; }
    public IRankingTime? UpdatedAt { get; set; }

    public string Name => User?.Name ?? "";
    public short SpecialUserCode => User?.SpecialUserCode ?? 0;
    public int ProfileCode => User?.ProfileCode ?? -1;
    public InventoryControl.CardItem? CardItem => User?.ArenaCardItem;
    public RecordInfo? TopRecord => Record?.TopRecord;
    public List<RecordInfo>? RecordList => Record?.List;
    public long UpdatedTimeMs => UpdatedAt?.UpdatedTimeMs ?? -1;
    public DateTime UpdatedTime => UpdatedAt?.UpdatedTime ?? SystemExtension.DateNone;

    public bool IsMe => LoginControl.IsLogined && User?.ObjectID == UserControl.ObjectID && Name == UserControl.Nickname;

    public void UpdateUser(IUser user) => (User ??= new Person()).ArenaSetData(user);

    public int GetEmblemGroupCode() => User?.ArenaEmblemGroupCode ?? -1;

    public int GetRecordScore(int index) => RecordList?.ElementAtOrDefault(index)?.Score ?? -1;

    public short GetRecordMusic(int index) => RecordList?.ElementAtOrDefault(index)?.MusicID ?? RecordInfo.NoSong;

    public void ExtractPath(List<WWWFile.DownloadPath> paths)
    {
        User?.ExtractProfilePath(paths);
        AssetControl.AddPathSafe(paths, ViewControl.ToEmblemPath(GetEmblemGroupCode()));
        CardItem?.ExtractSmallImagePath(paths);
    }

    /// <summary>The higher score first, then who had it first, then the lower number.</summary>
    public static int Compare(ArenaRanking l, ArenaRanking r) =>
        (r.Score, l.UpdatedTimeMs, l.SortId).CompareTo((l.Score, r.UpdatedTimeMs, r.SortId));
}
