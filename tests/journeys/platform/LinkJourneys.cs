/*
 * Feeds the game what comes from outside it, such as links, web pages, coupons and start
 * notifications, and checks both the screen and what the server has stored. Links go in through
 * OpenUri, which reports through a callback, and coupons through DeepLinkControl.DataParse, which
 * keeps the word in static state until it is sent. Web pages are FakePage objects that a test
 * reads, fills in and follows. Rewards arrive by post, so tests count letters before and after to
 * prove that something was paid once.
 */
using System.Net;
using System.Numerics;
using System.Text.RegularExpressions;
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Platforms.UriExecuteControl;

namespace Glimmerix.Tests;

/// <summary>Links, web pages, coupons and push: what reaches the game from outside.</summary>
public sealed class LinkJourneys
{
    static string Site(string page) => $"{ServiceSettings.PushAddress}site/{page}";
    /// <summary>
    /// Asks the server instead of the screen, so the count holds whether or not the game has
    /// fetched its post.
    /// </summary>
    static int Letters(GameRun game) => game.OnServer(static call => Server.Messages.Fetch(call).Count());

    /// <summary>
    /// A refused link must answer Cancel exactly once and leave no popup and nothing running. The
    /// list mixes unknown hosts, missing, repeated and unusable parameters, and links of the right
    /// form whose number leads nowhere, such as menu=32000.
    /// </summary>
    [Fact]
    public void ALinkThatMakesNoSenseOpensNothingAndCancels()
    {
        using var game = GameRun.Seasoned();
        string[] links =
        [
            "", "::", "file:///etc/passwd", "gx://nowhere", "gx://store?menu=x", "gx://store?menu=32000", "gx://inventory?team=1&team=2",
            "gx://popup1?icon=i-gift&title=1&msg=1", "gx://fullpopup1", "gx://fullpopup1?imageurl=file:///etc/passwd",
            "gx://fullpopup1?imageurl=http://127.0.0.1/a.png&file=..%2F..%2Fa", "gx://event?eventCode=1", "gx://reward?type=SSO",
            "gx://event?eventType=2&eventCode=1&groupCode=99999", "gx://event?eventType=3&eventCode=1", "gx://attendance?code=999",
        ];
        foreach (string link in links)
        {
            List<URI_RESULT> answers = [];
            OpenUri(link, external: false, answers.Add);
            game.Step(2);
            Assert.True(answers is [URI_RESULT.Cancel] && Popup.Focused == null && GameRun.IsIdle, link);
        }

        Device.Network = NetworkReach.None;
        // The answer and the notices share one list, so their order is checked too: Cancel comes
        // last, after OPEN and CLOSE.
        List<string> heard = [];
        OpenUri(Site("festival"), external: false, answer => heard.Add($"{answer}"), notice => heard.Add($"{notice}"));
        game.Touch("BtnOk");
        Assert.Equal(["OPEN", "CLOSE", "Cancel"], heard);
        Assert.Empty(game.Pages);
    }

    [Fact]
    public void APageKnowsThePlayerTakesInputAndLeadsIntoTheGame()
    {
        using var game = GameRun.Seasoned();
        OpenUri("gx://popupbanner", external: false);
        game.WaitFor("Posters");
        OpenUri(Site("festival?tit=Blue%20Hour&note=a%26b%3Dc&req=data&bgc=000000FF"), external: false);
        FakePage page = game.WaitForPage();
        // The parameters tit and bgc are kept from the page, and the game shows the title itself.
        // The note stays escaped: unescaped, a&b=c would split into a second parameter.
        Assert.Matches(@"^\?note=a%26b%3Dc&req=[\w%]+$", page.Address.Query);
        Assert.Contains("Welcome, Stella!", page.Read());
        game.WaitFor("Blue Hour");
        // The page gets positions of its own: 476 down the screen arrives as 100, which is 376
        // less, while 300 across stays the same.
        game.Touch(new Vector2(300, 476));
        game.Type("x");
        Assert.Equal(["TouchDown 300 100", "TouchUp 300 100", "x"], page.Input);

        // After this the page must still be on show, and going back is passed to it as input
        // instead of closing it.
        page.Say("http://x/?gx_protocol_orvel=WyJ3djovL2hpZGUiXQ%3D%3D");
        page.Follow("View");
        game.Back();
        Assert.Equal((true, "back"), (WebviewRoot.Instance!.IsShow, page.Input[^1]));

        page.Follow("Poster");
        game.WaitUntil(static () => Popup.Focused is { IsOpened: true, ImageTexture: not null }, "The poster");
        Assert.False(WebviewRoot.Instance.IsShow);
        game.Touch("Image/Button");
        game.WaitForSongs();
        Assert.Equal((101, null), (GameControl.SelectedMusicCode, Popup.Focused));

        // Who is there already keeps what is open.
        OpenUri("gx://popupbanner", external: false);
        game.WaitFor("Posters");
        OpenUri_AllPopupClose("gx://selectmusic?music=102", external: false);
        game.WaitUntil(static () => GameControl.SelectedMusicCode == 102 && GameRun.IsIdle, "The other song");
        Assert.IsType<Events.EventBannersPopup>(Popup.Focused);
        game.Back();
        // Both links must end on HARD. The 3 comes after the 2, so it may either select HARD or
        // leave it as it is.
        foreach (string link in new[] { "gx://selectmusic?difficult=2", "gx://selectmusic?difficult=3" })
        {
            OpenUri(link, external: false);
            game.Settle();
            Assert.Equal(Difficult.HARD, GameControl.SelectedDifficult);
        }

        foreach ((string text, SCENE_TYPE scene) in new[] { ("My cards", SCENE_TYPE.Inventory), ("Sign in again", SCENE_TYPE.Lobby) })
        {
            OpenUri(Site("map?req=forged"), external: false);
            game.WaitForPage().Follow(text);
            game.WaitFor(scene);
            game.Settle();
        }

        game.ReachLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AnOfferPaysOnceByPostAndAChildSeesFewer()
    {
        using var game = GameRun.Seasoned();
        int letters = Letters(game);
        OpenUri("GX://Offerwall", external: false);
        game.GiveBirthday("20200101");
        FakePage wall = game.WaitForPage();
        Assert.EndsWith("/shop_offerwall_local_child", wall.Address.AbsolutePath);
        Assert.Contains("Not quite", wall.Read("offer1=Mars&offer3=5"));
        // The same right answer is sent twice, but just one letter may come.
        wall.Read("offer1=Saturn");
        wall.Read("offer1=Saturn");
        Assert.Equal(letters + 1, Letters(game));
        wall.Load(wall.Address.AbsoluteUri.Replace("shop_", "empty_"));
        Assert.Contains("no quiz right now", wall.Read());
        game.Back();

        OpenUri("gx://offerwall?type=AdPopcorn", external: false);
        wall = game.WaitForPage();
        // Keeps the path and replaces the query, so the page no longer has the req it was opened
        // with. The letters counted further down show that the answer sent here paid nothing.
        wall.Load(wall.Address.GetLeftPart(UriPartial.Path) + "?req=AAAAAAAAAAAAAAAAAAAAAA%3D%3D");
        Assert.Contains("from the game", wall.Read("offer4=R"));
        game.Touch("BtnPageClose");

        // Three requests share this list: the placement, kind 7 and kind 0. It is compared after
        // the last page has been left, and must read true, false, true in that order.
        List<bool> answers = [];
        new OfferwallPlacement("empty_offerwall").RequestContent(answers.Add);
        game.Settle();
        foreach (int kind in new[] { 7, 0 })
        {
            ADAssist.Open(ADType.Offerwall, kind, answers.Add, popup: null);
            game.Settle();
        }

        game.Back();
        game.Settle();
        Assert.Equal([true, false, true], answers);
        Assert.Equal(letters + 1, Letters(game));

        // Nobody answers whether there is such a page.
        string address = ServiceSettings.AdvertAddress;
        // The environment belongs to the whole process, so the address is put back as soon as the
        // failure is on show; later requests and tests would otherwise meet the changed one.
        Environment.SetEnvironmentVariable("GLIMMERIX_ADVERT_URL", $"{address}closed/");
        Popup store = game.OpenStore();
        ADAssist.Open(ADType.Offerwall, 0, answers.Add, store);
        game.WaitFor(LocaleCodes.FAILED_GETDATA_POP_TITLE);
        // Still three: the caller hears of the failure once the player has confirmed it.
        Assert.Equal(3, answers.Count);
        Environment.SetEnvironmentVariable("GLIMMERIX_ADVERT_URL", address);
        game.Touch("BtnOk");
        game.Settle();
        Assert.Same(store, Sight.FrontPopup);
        Assert.Equal([true, false, true, false], answers);
    }

    [Fact]
    public void ACouponIsTakenOnceOnItsPage()
    {
        using var game = GameRun.Seasoned();
        int letters = Letters(game);
        OpenUri(Site("festival?req=data"), external: false);
        FakePage page = game.WaitForPage();
        // The link stands in HTML, where an ampersand is escaped, so it is decoded before it is
        // joined to the page's address.
        page.Load(new Uri(page.Address, WebUtility.HtmlDecode(Regex.Match(page.Read(), "/site/coupons[^\"]*").Value)).AbsoluteUri);
        Assert.DoesNotContain("✓", page.Read("coupon=LASTSUMMER"));
        page.Read("coupon=ENCORE");
        // The second try still shows the tick, so the page alone can't prove a single payment; the
        // letters do.
        Assert.Contains("✓", page.Read("coupon=ENCORE"));
        Assert.Equal(letters + 1, Letters(game));
    }

    /// <summary>
    /// Two letters are expected: one for BLUEHOUR, whose second try is turned down, and one for
    /// ENCORE. LASTSUMMER, UNKNOWN and the link with two coupons bring none.
    /// </summary>
    [Fact]
    public void ACouponIsTriedOnceAndANewerOneOutlivesTheReply()
    {
        using var game = GameRun.Seasoned();
        int letters = Letters(game);
        (string, string)[] coupons = [("BLUEHOUR", "mailbox"), ("BLUEHOUR", "has been used"), ("LASTSUMMER", "didn't work")];
        foreach ((string word, string answer) in coupons)
        {
            DeepLinkControl.DataParse($"glimmerix://coupon?qr_code_coupon={word}");
            game.WaitFor(answer);
            game.Touch("BtnOk");
        }

        game.OpenSongs();
        DeepLinkControl.DataParse("x?qr_code_coupon=UNKNOWN");
        game.Server.Refuse("Account.checkQRCodeCouponUseAndProvide");
        DeepLinkControl.CheckQRCodeCoupon(null);
        // Arrives while the check of UNKNOWN is under way. The refusal of that one must not erase
        // it, and the link with two coupons must not replace it; it is redeemed by the time the
        // lobby is reached.
        DeepLinkControl.DataParse("x?qr_code_coupon=ENCORE");
        DeepLinkControl.DataParse("x?qr_code_coupon=A&qr_code_coupon=B");
        game.WaitFor("didn't work");
        game.Touch("BtnOk");
        game.Touch("BtnBack");
        game.ReachLobby();
        Assert.Equal((letters + 2, ""), (Letters(game), DeepLinkControl.QR_CODE_COUPON));
    }

    [Fact]
    public void TheDeviceEnrolsOnceAndAgainForAnotherLanguage()
    {
        using var game = GameRun.Seasoned();
        // Deletes the rows it returns, so each call tells what has been enrolled since the last
        // one.
        string[] TakeEnrolled() => game.OnServer(static call =>
            call.Database.Query<string>("DELETE FROM pushDevices RETURNING owner || token || language").ToArray());
        string enrolled = $"{UserControl.ObjectID}{FirebaseControl.GetFCMToken()}EN";
        Assert.Contains(enrolled, TakeEnrolled());

        game.Restart();
        game.ReachLobby();
        Assert.Empty(TakeEnrolled());
        FirebaseControl.SendFCMToken(isForced: true);
        game.Settle();
        Assert.Equal([enrolled], TakeEnrolled());

        bool isDone = false;
        // Unsubscribes inside the callback, so tours has been dealt with before it is taken off.
        // The malformed "no topic" must not be among the topics, which leaves news.
        CoroutineTaskManager.AddTask(FirebaseControl.SubscribeTopic(["tours", "no topic", "news"],
            () => FirebaseControl.UnSubscribeTopic("tours", isOk => isDone = isOk)));
        game.WaitUntil(() => isDone, "The topics");
        Assert.Equal(["news"], PushService.Topics);
    }

    /// <summary>
    /// A coupon that comes with the start waits until the game is in, and the notification's id is
    /// back to null by then.
    /// </summary>
    [Fact]
    public void AStartByALinkOrANotificationIsServedOnceTheGameIsIn()
    {
        using var game = GameRun.Seasoned();
        int letters = Letters(game);
        game.RestartToLogos(static () =>
        {
            PushService.LaunchNotificationId = 7;
            DeepLinkControl.DataParse("glimmerix://coupon?qr_code_coupon=BLUEHOUR");
        });
        Assert.Contains(game.ReachLobby(), static said => said.Contains("mailbox"));
        Assert.Equal((letters + 1, null), (Letters(game), PushService.LaunchNotificationId));

        // The game starts anew, without the program having ended, before the coupon has been sent.
        DeepLinkControl.DataParse("glimmerix://coupon?qr_code_coupon=ENCORE");
        SystemControl.Reset();
        Assert.Contains(game.ReachLobby(), static said => said.Contains("mailbox"));
        Assert.Equal(letters + 2, Letters(game));
    }

    [Fact]
    public void DuringMaintenanceItsPageIsAllThereIs()
    {
        using var game = GameRun.Seasoned();
        game.RestartToLogos(game.Server.BeginMaintenance);
        FakePage page = game.WaitForPage();
        Assert.False(AppEvents.IsQuitting);
        page.Follow("Close");
        game.WaitUntil(static () => AppEvents.IsQuitting, "The end");
    }

    [Fact]
    public void WithoutABrowserTheGameSaysItselfThatThereIsMaintenance()
    {
        using var game = GameRun.Seasoned();
        game.RestartToLogos(game.Server.BeginMaintenance);
        // Removed once the restart has led to the logos but before a page is opened, so the game
        // has to fall back on a popup; confirming it quits.
        WebViewObject.Instead = null;
        game.WaitForPopup<Popup>();
        game.WaitFor(LocaleCodes.NET_SERVER_MAINTENANCE_POP_MSG);
        Assert.Equal((0, false), (game.Pages.Count, AppEvents.IsQuitting));
        game.Touch("BtnOk");
        game.WaitUntil(static () => AppEvents.IsQuitting, "The end");
    }
}
