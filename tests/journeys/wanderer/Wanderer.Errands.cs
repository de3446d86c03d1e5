using System.Text.RegularExpressions;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

/// <summary>
/// Chance seldom gets through five right presses in a row. So most trips begin with an errand, which is a road from the lobby to some deep
/// place. Mishaps go on meanwhile, and after the errand the wandering goes on from wherever it has ended.
/// </summary>
sealed partial class Wanderer
{
    /// <summary>How often an errand's next press may be delayed, by something in the way or not there yet, before it is given up.</summary>
    const int Detours = 6;

    const string Song = "a song", Account = "the account", StarLeague = "the star league", Twin = "a card with a twin";
    const string Menu = @"Store.*/(Accordion|Entries)/\d+", Card = @"CardList/Container/\d+";

    static readonly Way[] ways = [Way.Google, Way.Facebook, Way.QuorvaAccount, Way.Membership];

    /// <summary>The ends of the controls' paths, as patterns.</summary>
    static readonly string[][] errands =
    [
        ["BtnBattle", "BtnStart", Song],
        ["BtnBattle", "BtnStart", Song],
        ["BtnReady", "BtnStart", Song],
        ["BtnStore", Menu, "BtnBuy", "BtnOk"],
        ["BtnStore", Menu, Menu, "BtnBuy", "BtnOk"],
        ["BtnStore", Menu, Menu, Menu, "BtnBuy", "BtnOk"],
        ["BtnCollection", "BtnLiveThemeBook", @"Left/Theme/Stage/Members/0", "BtnLiveMode", "BtnPortrait"],
        ["BtnCollection", "BtnCardBook", "TabGroups", @"Group\d", @"Slot\d", "Info/Card"],
        ["BtnCollection", "BtnLiveThemeBook", @"Right/Theme/Stage/Members/\d", "Toggle(Equip|Background)/Off"],
        ["BtnInventory", Card, "BtnIntensify", Card, Card, "BtnTry", "BtnTry"],
        ["BtnInventory", Twin, "BtnIntensify", "BtnRecommend", "BtnTry", "BtnTry"],
        ["BtnInventory", Card, "BtnSell", "BtnOk"],
        ["BtnInventory", @"Member\d", "BtnExchange", "BtnExchange"],
        [StarLeague, "BtnStart", Song],
        ["BtnLeague"],
        ["BtnPost"],
        ["Player", "BtnEdit"],
        ["BtnMore", "Setting", "Btn(Link|Leave|Language|ClearData)"],
        [Account],
        [Account, "BtnMore", "Setting", "Btn(Email|Password|Details|MyGames|Unlink|Leave|SignOut)"],
    ];

    readonly Queue<string[]> errandsDue = [];
    Queue<string> errand = [];
    int detours;

    /// <summary>Chooses the next errand. Each has its turn before one comes again.</summary>
    void TakeErrand()
    {
        if (errandsDue.Count == 0)
            foreach (string[] road in errands.OrderBy(_ => dice.Next()))
                errandsDue.Enqueue(road);

        (errand, detours) = (dice.Next(4) == 0 ? [] : new(errandsDue.Dequeue()), 0);
    }

    void RunErrand(string screen, Spot[] controls)
    {
        string wanted = errand.Peek();
        Spot[] fitting = wanted == Twin ? ScrollToTwin() : Ending(wanted);
        if (wanted == Account)
            SeeToTheAccount();
        else if (wanted == StarLeague && Watch.IsInQuietLobby)
            FollowLink("gx://glimmerix");
        else if (fitting.Length > 0)
            Press(screen, fitting[dice.Next(fitting.Length)]);
        else if (wanted != Song || !IsPlaying)
        {
            TakeDetour();
            return;
        }

        errand.Dequeue();
        detours = 0;

        void TakeDetour()
        {
            if (++detours > Detours * (wanted == Song ? 3 : 1))
            {
                Tell($"gives up looking for {wanted}");
                errand.Clear();
            }
            else if (Popup.Focused != null && Ending(@"BtnOk|BtnNext|SelectSubGroup/.*/Items/0") is [var onward, ..])
            {
                Press(screen, onward);
            }
            else
            {
                Tell($"waits for {wanted}");
                game.Wait(wanted == Song ? 3 : 0.5);
            }
        }

        Spot[] Ending(string pattern) => Array.FindAll(controls, spot => Regex.IsMatch(Sight.PathOf(spot.Control), $"[/_]({pattern})$"));
    }

    /// <summary>Finds a card at its top level that has a twin. Only such a card can rise a grade, and chance never picks the two.</summary>
    Spot[] ScrollToTwin()
    {
        if (SceneControl.SceneInstance is not InventoryScene { DisplayCardList: { } listed } || !GameRun.IsIdle || Popup.OpenCount > 0)
            return [];

        int index = listed.FindIndex(static card =>
            card.IsMaxLevel && InventoryControl.CardMap.Values.Any(other => !other.IsLeader && IntensifyPlan.CanBeSpent(other, card)));
        return index >= 0 && Sight.Reach(game.ScrollToCard(index)) is { } spot ? [spot] : [];
    }

    void FollowLink(string address)
    {
        Tell($"follows {address}");
        Platforms.UriExecuteControl.OpenUri(address, external: false);
    }

    /// <summary>Links the account or signs in elsewhere: chance can't fill in passwords and mailed codes. May stop on the way.</summary>
    void SeeToTheAccount()
    {
        if (!Watch.IsInQuietLobby)
            return;

        game.Server.Behave();
        int pagesLeft = dice.Next(3) == 0 ? 3 + dice.Next(8) : 30;
        if (LoginControl.IsGuest)
        {
            Way way = ways[dice.Next(ways.Length)];
            Tell($"links the account by {way}");
            game.Link(way, HasHadEnough);
        }
        else if (dice.Next(2) == 0)
        {
            Way way = ways.FirstOrDefault(GameRun.IsSignedInBy);
            Tell($"takes the other device, and signs in by {way}");
            game.ChangeDevice();
            game.SignInBy(way, HasHadEnough);
        }

        bool HasHadEnough() => --pagesLeft < 0;
    }
}
