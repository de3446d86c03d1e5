using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Pass;
using Glimmerix.Stores;
using Glimmerix.Util;

namespace Glimmerix.Tests;

partial class GameRun
{
    /// <summary>What is sold for a week or a month has the codes after these; the next round's are ten higher.</summary>
    public const short ThisWeek = 1460, ThisMonth = 1380;

    public static StorePopup StoreScreen => World.FindAll<StorePopup>().Single(static store => store.IsOpened);

    /// <summary>From the lobby.</summary>
    public StorePopup OpenStore(short menu = 0)
    {
        Touch("BtnStore");
        StorePopup store = WaitForStore();
        TouchStoreMenu(menu);
        return store;
    }

    /// <summary>Waits until the store is in front, and takes touches.</summary>
    public StorePopup WaitForStore()
    {
        WaitUntil(static () => IsStoreInFront, "The store");
        Settle(0.4);
        return StoreScreen;
    }

    public void TouchStoreMenu(short code)
    {
        StoreMenuControl.TAPGROUP group = StoreMenuControl.Find(code)!.TapGroup;
        if (StoreScreen.CurrentMenu.TapGroup != group)
            TouchEntry($"{(int)group}");
        if (Popup.Focused is not StorePopup)
            ClosePopupsUntil(static () => Popup.Focused is StorePopup);
        if (StoreScreen.CurrentMenu.Code != code)
            TouchEntry($"{code}");

        void TouchEntry(string name)
        {
            SceneObject entry = StoreScreen.Object.GetAllInTree<Toggle>().First(toggle => toggle.Object.Name == name).Object;
            entry.GetInParents<ScrollBox>()!.Reveal(entry.Transform);
            Settle(0.4);
            Touch(entry);
            Settle(0.8);
        }
    }

    public void OpenArtistPacks() => OpenStore((short)StoreMenuControl.STORECODE.ArtistPack);

    public static ArtistPackItem[] ArtistPacksInView => [.. World.FindAll<ArtistPackItem>().OrderBy(static item => item.paramBuffer!.code)];

    /// <summary>Touches a button on the tile of an artist pack.</summary>
    public void TouchArtistPack(int code, string button)
    {
        Spot? Find() => Array.Find(ArtistPacksInView, item => item.paramBuffer!.code == code) is { } item
            ? Sight.Reach(item.Object.FindObject(button)!)
            : null;

        WaitForStore();
        if (Find() is null)
            Scroll("Packs", code > ArtistPacksInView[0].paramBuffer!.code ? 9 : -9);
        Touch(Aim(Find, $"{button} of artist pack {code}"));
    }

    /// <summary>Presses a product's button and says yes to everything, until the store is back. Answers the popups on the way.</summary>
    public List<string> Buy(short code)
    {
        Touch(Product(code).storebutton);
        WaitForPopup<StoreBuyPopup>();
        return BackToStore();
    }

    public List<string> BackToStore()
    {
        List<string> seen = ClosePopupsUntil(static () => IsStoreInFront);
        Settle(0.4);
        return seen;
    }

    static bool IsStoreInFront => Popup.Focused is StorePopup { IsOpened: true, IsHidden: false } && !LoadingIndicator.IsActive;

    /// <summary>Brings a product of the shown menu into view.</summary>
    public StoreItem Product(short code)
    {
        RecyclingList list = StoreScreen.Object.GetAllInTree<StoreSlotView>().First(static view => view.Object.IsActiveInTree)
            .Object.GetAllInTree<RecyclingList>().Single();
        StoreItem? Find() =>
            list.Object.GetAllInTree<StoreItem>().FirstOrDefault(item => item.Object.IsActiveInTree && item.Object.Name == $"Item{code}");
        foreach (float place in (float[])[list.ScrollPosition, 0, list.ScrollSize])
        {
            list.ScrollPosition = place;
            Step(2);
            if (Find() is { } item && (!item.storebutton.Interactable || Sight.Reach(item.storebutton.Object) != null))
                return item;
        }
        Fail($"The shelf holds no product {code}");
        return null;
    }
}
