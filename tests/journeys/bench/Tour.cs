/*
 * Walks one fixed route through the running game, so that whoever listens to its frames can note
 * what each scene and popup costs. Walk calls the stages in order. Visit touches a chain of
 * controls and then closes the popups that came up, while Return ends a stage by opening the lobby
 * again. The stages start from buttons by name and rely on the one before having cleared the
 * screen. As the last stage ends in the lobby too, TourBenchmark can walk the route several times
 * in one process.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>A round from the lobby through every scene and the main popups, and back. It can be walked again and again.</summary>
static class Tour
{
    const int CardInSpace = 60011, StorePacks = 3000, PackMenu = 2001, CheapestPack = 6;

    public static void Walk(GameRun game)
    {
        GameRun.SkipTicker();
        foreach (string road in (string[])
        [
            "BtnPost", "BtnMission", "BtnStore", "BtnBackgrounds", "BtnEventBanner", "BtnEventAttendance", "BtnStarPass 0",
            "BtnLeague BtnReward", "Player BtnEdit BtnProfileEdit Lumivane", "BtnMore Settings BtnLanguage",
        ])
            Visit(game, road);

        game.Link(TitleLoginPopup.LOGIN_INDEX.QuorvaAccount, until: static () => Sight.FrontPopup is QuorvaAccountPopup);
        CloseAll(game);

        game.Go("BtnLeague");
        // The array overload takes the league's name as a single control; the string overload
        // would cut a name with a space in it into two.
        Visit(game, [League.LeagueControl.Find(0)!.Name]);

        game.OpenStore(StorePacks);
        game.TouchStoreMenu(PackMenu);
        game.Buy(CheapestPack);
        CloseAll(game);

        game.Touch("BtnHelp");
        game.WaitFor(SCENE_TYPE.Help);
        Return(game);

        game.OpenInventory();
        foreach (string road in (string[])["BtnSellBundle", "BtnSelectTheme", "Member0 BtnInfo"])
            Visit(game, road);
        Return(game);

        game.OpenCloserLook(CardInSpace);
        // The condition is asked again and again, and agrees to a prompt on the way if one comes
        // up.
        game.WaitUntil(() => AgreeUntil(game, SCENE_TYPE.CardDetail), "The closer look");
        game.Settle();
        game.Back();
        game.WaitForPopup<CardInfoPopup>();
        Return(game);

        game.OpenLiveBook();
        game.OpenLiveCard(1);
        game.ViewLiveCard();
        Return(game);

        game.OpenStarLeagueSongs();
        Visit(game, "BtnRewardInfo");
        Return(game);

        Session.GameControl.LeagueMode = Session.GameControl.LEAGUE_TYPE.Weekly;
        game.OpenSongs();
        game.ChooseSong(101);
        foreach (string road in (string[])["BtnRecord BtnWorldRecord", "BtnCollectEvent"])
            Visit(game, road);
        game.Touch("BtnStart");
        game.WaitForLoading();
        game.PlayBackToLobby();

        game.SearchBattle();
        game.PlaySong();
        game.WaitForBattleResult(Battle.MusicBattleResultScene.STATE.WaitDone);
        Return(game);
    }

    /// <summary>Touches these one after the other, and closes what has opened.</summary>
    static void Visit(GameRun game, string road) => Visit(game, road.Split(' '));

    static void Visit(GameRun game, string[] road)
    {
        Rest(game);
        foreach (string control in road)
        {
            game.Touch(control);
            game.Settle(0.3);
        }

        CloseAll(game);
    }

    static void CloseAll(GameRun game)
    {
        // The rest comes before each look at the focus, so that a popup still opening or closing
        // isn't misjudged. One Back is pressed per pass, which lets stacked popups close from the
        // front.
        for (Rest(game); Popup.Focused != null; Rest(game))
            game.Back();
    }

    /// <summary>
    /// Rests at a player's pace: what a new scene or a closing popup has started beside the frames, such as a collection, is over before
    /// the next popup opens.
    /// </summary>
    static void Rest(GameRun game)
    {
        game.KeepsRealTime = true;
        game.Settle(0.5);
        game.KeepsRealTime = false;
    }

    static bool AgreeUntil(GameRun game, SCENE_TYPE scene)
    {
        // This condition also acts: as long as BtnOk can be touched it is pressed, and the scene
        // is checked afterwards.
        if (game.CanTouch("BtnOk"))
            game.Touch("BtnOk");
        return GameRun.IsIn(scene);
    }

    static void Return(GameRun game)
    {
        game.Settle(0.3);
        Popup.CloseAll(isAbort: true);
        OpenScene(SCENE_TYPE.Lobby);
        game.ReachLobby();
    }
}
