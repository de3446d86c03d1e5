using Glimmerix.App;
using Glimmerix.LiveThemes;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    /// <summary>The card in 3D, with what it stands on.</summary>
    public static LiveThemeCanvas LiveCanvas => LiveThemeCanvasControl.Instance.LiveThemeCanvas;

    /// <summary>From the lobby.</summary>
    public void OpenLiveBook()
    {
        Touch("BtnCollection");
        Touch("BtnLiveThemeBook");
        WaitForLiveBook();
    }

    public void WaitForLiveBook()
    {
        WaitUntil(static () => SceneControl.SceneInstance is LiveThemeBookScene { State: (int)LiveThemeBookScene.STATE.Default },
            "The live book");
        Settle();
    }

    /// <summary>From any page of the book to a card's detail.</summary>
    public void OpenLiveCard(short code)
    {
        Settle(0.3);
        if (SceneControl.SceneInstance!.State == (int)LiveThemeBookScene.STATE.LiveThemeDetail)
            Back();

        LiveThemeCardDataControl.Data card = LiveThemeCardDataControl.Find(code)!;
        int item = LiveThemeControl.DisplayLiveThemeList.FindIndex(theme => theme.LiveTheme.Code == card.LiveThemeID);
        LiveThemeView pages = ((LiveThemeBookView)SceneControl.SceneInstance.SceneViewComponent!).ThemeView;
        for (; pages.CurrentPageIndex != item / 2; Settle(0.5))
            Touch(pages.CurrentPageIndex < item / 2 ? "BtnNext" : "BtnPrevious");

        Touch($"{(item % 2 == 0 ? "Left" : "Right")}/Theme/Stage/Members/{card.ArtistData!.Index}");
        Settle(0.3);
    }

    /// <summary>From a card's detail, with the download if one is due, until the card can be turned.</summary>
    public LiveThemePopup ViewLiveCard(string button = "BtnLiveMode")
    {
        bool downloads = LiveThemeControl.GetNeedResourceList().Count > 0;
        Touch(button);
        if (downloads)
            AgreeToDownload();

        LiveThemePopup viewer = WaitForPopup<LiveThemePopup>();
        Settle(1.4);
        return viewer;
    }
}
