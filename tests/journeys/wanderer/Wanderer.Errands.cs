using System.Text.RegularExpressions;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>
/// Chance seldom gets through five right presses in a row, so most trips begin with an errand: a road from the lobby to some deep place.
/// Mishaps go on meanwhile, and wherever the errand ends or is given up, the wandering goes on.
/// </summary>
sealed partial class Wanderer
{
    /// <summary>How often a press is put off, for what is in the way or hasn't come yet, before the errand is given up.</summary>
    const int Detours = 6;

    const string Song = "a song", Member = "a membership", Menu = @"Store.*/\d+", Password = GameRun.MemberPassword;

    /// <summary>The ends of the controls' paths, as patterns; behind a "=" stands what is typed there.</summary>
    static readonly string[][] errands =
    [
        ["BtnBattle", "BtnStart", Song],
        ["BtnBattle", "BtnStart", Song],
        ["BtnReady", "BtnStart", Song],
        ["BtnStore", Menu, "BtnBuy", "BtnOk"],
        ["BtnStore", Menu, Menu, "BtnBuy", "BtnOk"],
        ["BtnStore", Menu, Menu, Menu, "BtnBuy", "BtnOk"],
        ["BtnCollection", "BtnLiveThemeBook", @"Members/\d", "BtnLiveMode", "BtnPortrait"],
        ["BtnCollection", "BtnCardBook", "TabGroups", @"Group\d", @"Slot\d", "Info/Card"],
        ["BtnInventory", @"Cell.*", "BtnIntensify"],
        ["BtnLeague"],
        ["BtnPost"],
        ["Player", "BtnEdit"],
        ["BtnMore", "(Btn)?Settings?", "Btn(Link|Leave|Language|ClearData)"],
        [Member, "BtnMore", "(Btn)?Settings?", "BtnPassword", $"Field0={Password}", $"Field1={Password}", $"Field2={Password}", "BtnOk"],
        [Member, "BtnMore", "(Btn)?Settings?", "Btn(Email|Leave|SignOut)"],
    ];

    readonly Queue<string[]> errandsDue = [];
    Queue<string> errand = [];
    int detours;

    /// <summary>All of them have their turn before one comes again.</summary>
    void TakeErrand()
    {
        if (errandsDue.Count == 0)
            foreach (string[] road in errands.OrderBy(_ => dice.Next()))
                errandsDue.Enqueue(road);

        (errand, detours) = (dice.Next(4) == 0 ? [] : new(errandsDue.Dequeue()), 0);
    }

    void RunErrand(string screen, Spot[] controls)
    {
        string[] wanted = errand.Peek().Split('=');
        Spot[] fitting = Ending(wanted[0]);
        if (wanted[0] == Member)
            BecomeMember();
        else if (fitting.Length > 0)
            Press(screen, fitting[dice.Next(fitting.Length)], wanted.ElementAtOrDefault(1));
        else if (wanted[0] != Song || !IsPlaying)
        {
            TakeDetour();
            return;
        }

        errand.Dequeue();
        detours = 0;

        void TakeDetour()
        {
            if (++detours > Detours * (wanted[0] == Song ? 3 : 1))
            {
                Tell($"gives up looking for {wanted[0]}");
                errand.Clear();
            }
            else if (Popup.Focused != null && Ending("BtnOk|BtnNext") is [var onward, ..])
            {
                Press(screen, onward);
            }
            else
            {
                Tell($"waits for {wanted[0]}");
                game.Wait(wanted[0] == Song ? 3 : 0.5);
            }
        }

        Spot[] Ending(string pattern) => Array.FindAll(controls, spot => Regex.IsMatch(Sight.PathOf(spot.Control), $"[/_]({pattern})$"));
    }

    /// <summary>No screen makes a guest a member, but a member's forms are many.</summary>
    void BecomeMember()
    {
        if (LoginControl.Provider == AuthProvider.MEMBERSHIP)
            return;

        Tell("becomes a member");
        game.Server.Behave();
        game.BecomeMember($"stella{Steps}@stage.example");
    }
}
