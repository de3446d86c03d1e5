namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    /// <summary>Puts the artist packs on <see cref="shelf"/>, while the template is built.</summary>
    [Unbuilt]
    void AddArtistPacks() { }

    [Unbuilt]
    void HideArtistPacks() { }

    [Unbuilt]
    void ArtistPackRefresh(short menuID) { }
}
