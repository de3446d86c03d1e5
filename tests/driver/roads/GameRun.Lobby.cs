using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Lobby;
using Glimmerix.Music;

namespace Glimmerix.Tests;

partial class GameRun
{
    /// <summary>From the logos, up to the moment at which the lobby begins its entry chain.</summary>
    public void ReachLobbyScene() => GoOnUntil(static () => SceneControl.SceneInstance is LobbyScene, NewName);

    public InfoPopup OpenInfoCard()
    {
        Touch("Player");
        return WaitForPopup<InfoPopup>();
    }

    /// <summary>From the info card to the pictures of a group.</summary>
    public ChangeProfileNewPopup OpenPictures(string group)
    {
        Touch("BtnEdit");
        Touch("BtnProfileEdit");
        WaitForPopup<ChangeGroupPopup>();
        Touch(group);
        return WaitForPopup<ChangeProfileNewPopup>();
    }

    public void TouchPicture(int code)
    {
        ChangeProfileNewPopup.Params p = WaitForPopup<ChangeProfileNewPopup>().Shown;
        Touch($"{p.pictures.FindIndex(picture => picture.Code == code)}");
    }

    /// <summary>From either store of backgrounds, wherever in its list the name stands.</summary>
    public MyLobbyStoreDetailPopup OpenBackground(string name)
    {
        WaitUntil(static () => App.Popup.Focused is MyLobbyStorePopup or Stores.StorePopup, "The backgrounds");
        Settle();
        RecyclingList list = App.Popup.Focused!.Object.GetAllInTree<MyLobbyBgStoreSlotView>().Single().list.Scroller;
        list.JumpTo(MyLobbyControl.DataList.FindIndex(
            product => LobbyBgDataControl.Find(product.LobbyBgID)!.model.analyticsData == name) / 2, glides: false);
        Step(2);
        Touch(list.Object.GetAllInTree<MyLobbyBgStroreItem>().First(item => item.Object.IsActiveInTree
            && LobbyBgDataControl.Find(item.GetParam().product!.LobbyBgID)!.model.analyticsData == name));
        return WaitForPopup<MyLobbyStoreDetailPopup>();
    }

    /// <summary>From the lobby to the monthly records of a song.</summary>
    public MyRecordInfoPopup OpenRecords(int song)
    {
        OpenSongs();
        ChooseSong(song);
        Touch("BtnRecord");
        return WaitForPopup<MyRecordInfoPopup>();
    }
}
