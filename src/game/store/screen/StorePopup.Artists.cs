/*
 * Fills an artist pack view for a given menu code, using an ArtistPackAssist that is made on first
 * use and then kept. AddArtistPacks has to run first, because the other methods use the view that
 * it creates.
 */
using Glimmerix.Pass;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    ArtistPackView artistPackView = null!;

    ArtistPackAssist ArtistPacks => field ??= new ArtistPackAssist(this);

    /// <summary>Puts the artist packs on <see cref="shelf"/>, while the template is built.</summary>
    void AddArtistPacks() => shelf.With(artistPackView = ArtistPackView.Make(this, ShelfWidth, StoreSlotView.Height).At(1, 1));

    void ShowOrHideArtistPacks() => artistPackView.Object.Active = mType == TYPE.ArtistPack;

    void ArtistPackRefresh(short menuID, bool keepsPlace)
    {
        artistPackView.SetArtistPackStore(ArtistPacks.SetParams(menuID));
        if (keepsPlace)
            artistPackView.RefreshActiveCellViews();
        else
            artistPackView.Refresh();
    }
}
