using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>A place of the arena. It has a leader card of its own, eight songs, and the server's number to settle ties.</summary>
public class ArenaRanking : Ranked
{
    public ArenaRanking() { }

    public ArenaRanking(IUser user) => UpdateUser(user);

    public long SortId { get; set; }

    /// <summary>In the server's list, from 1; 0 for first place, and -1 for a player who is looked at alone.</summary>
    public int ListIndex { get; set; }

    public override InventoryControl.CardItem? CardItem => User?.ArenaCardItem;

    public void UpdateUser(IUser user) => (User ??= new Person()).ArenaSetData(user);

    public override int GetEmblemGroupCode() => User?.ArenaEmblemGroupCode ?? -1;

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
