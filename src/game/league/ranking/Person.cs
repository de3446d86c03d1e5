using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>A player as rankings show them.</summary>
public sealed class Person
{
    public Person() { }

    public Person(IUser data) => SetData(data);

    public IUser? Data { get; private set; }

    /// <summary>The leader card. It is only made to show its picture, and isn't in the inventory.</summary>
    public InventoryControl.CardItem? CardItem { get; private set; }

    public InventoryControl.CardItem? ArenaCardItem { get; private set; }

    public long ObjectID => Data?.objectID ?? -1;
    public string Name => Data?.nickname ?? "";
    public short SpecialUserCode => Data?.specialUserCode ?? 0;
    public int ProfileCode => Data?.profileCode ?? -1;
    public int EmblemGroupCode => CardItem?.Card.GroupCode ?? -1;
    public int ArenaEmblemGroupCode => ArenaCardItem?.Card.GroupCode ?? -1;

    /// <summary>Keeps the earlier leader card if the new one is unknown to this game.</summary>
    public void SetData(IUser data) => (Data, CardItem) = (data, CardOf(data) ?? CardItem);

    public void ArenaSetData(IUser data) => (Data, ArenaCardItem) = (data, CardOf(data) ?? ArenaCardItem);

    public void ExtractPath(List<WWWFile.DownloadPath> list)
    {
        ExtractProfilePath(list);
        AssetControl.AddPathSafe(list, ViewControl.ToEmblemPath(EmblemGroupCode));
        CardItem?.ExtractSmallImagePath(list);
    }

    public void ExtractProfilePath(List<WWWFile.DownloadPath> list) =>
        AssetControl.AddPathSafe(list, ViewControl.ToProfilePath(ProfileCode));

    static InventoryControl.CardItem? CardOf(IUser data) => data.leaderCard is { } card && CardControl.Find(card.cardID) is { } master
        ? new InventoryControl.CardItem(master, card.grade, card.level)
        : null;
}
