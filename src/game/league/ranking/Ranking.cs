using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>A row of any ranking but the arena's own.</summary>
public class Ranking : Ranked
{
    public Ranking() { }

    public Ranking(IUser user) => UpdateUser(user);

    public bool IsArena { get; set; }

    public override InventoryControl.CardItem? CardItem => User?.CardItem;

    public void UpdateUser(IUser user) => (User ??= new Person()).SetData(user);

    public override int GetEmblemGroupCode() => User?.EmblemGroupCode ?? -1;

    public void ExtractPath(List<WWWFile.DownloadPath> list) => User?.ExtractPath(list);

    public void ExtractProfilePath(List<WWWFile.DownloadPath> list) => User?.ExtractProfilePath(list);

    /// <summary>The higher score first, then who had it first, then the newer account.</summary>
    public static int Compare(Ranking l, Ranking r) =>
        (r.Score, l.UpdatedTimeMs, r.User?.ObjectID).CompareTo((l.Score, r.UpdatedTimeMs, l.User?.ObjectID));
}
