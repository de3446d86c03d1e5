using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>An entry of the arena's ranking. It has its own leader card, and a number from the server that orders equal entries.</summary>
public class ArenaRanking : Ranked
{
    public ArenaRanking() { }

    public ArenaRanking(IUser user) => UpdateUser(user);

    public long SortId { get; set; }

    /// <summary>The position in the server's list, from 1. It is 0 for first place, and -1 for a player who is shown alone.</summary>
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

    /// <summary>Orders by the higher score, then the earlier time, then the lower <see cref="SortId"/>.</summary>
    public static int Compare(ArenaRanking l, ArenaRanking r) =>
        (r.Score, l.UpdatedTimeMs, l.SortId).CompareTo((l.Score, r.UpdatedTimeMs, r.SortId));
}
