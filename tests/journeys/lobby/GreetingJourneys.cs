using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Settings;

namespace Glimmerix.Tests;

/// <summary>
/// How many popups stand between a player and the lobby when the game starts: three of the calendar, an invitation and the offers, more
/// on the day of a box or a milestone, and others besides. Each start is printed as a row. Another gift, offer or notice in some table
/// shows up here.
/// </summary>
public sealed class GreetingJourneys(ITestOutputHelper output)
{
    const int Ordinary = 6, Milestone = 7, Monday = 8, Fullest = 10;

    [Fact]
    public void ANewcomersFirstTenDaysBeginWithSixOrSevenPopupsAndAMondayWithEight()
    {
        using var game = GameRun.FirstStart();
        Preferences.DeleteKey(HelpAssist.SeenKey(HelpControl.STATE.League));
        game.ReachGroupChoice();
        game.ChooseFirstGroup();
        game.TakeRewards();
        game.Touch("Let's go");
        game.WaitUntil(static () => TutorialControl.IsCompleted, "The last step");
        Greet(game, Ordinary);
        for (int day = 1; day <= 10; day++)
        {
            game.StartSong(101);
            game.PlayBackToLobby();
            game.ComeBackAfter(TimeSpan.FromDays(1));
            Greet(game, TimeControl.CurrentTime.DayOfWeek == DayOfWeek.Monday ? Monday : day is 2 or 6 ? Milestone : Ordinary);
        }
    }

    /// <summary>After five days it is Monday, and a battle season ends within the forty.</summary>
    [Theory]
    [InlineData(1, Ordinary)]
    [InlineData(4, Ordinary)]
    [InlineData(5, Fullest)]
    [InlineData(8, Monday)]
    [InlineData(40, Fullest)]
    public void AfterAnAbsenceTenAreTheMost(int days, int most)
    {
        using var game = GameRun.Seasoned();
        game.ComeBackAfter(TimeSpan.FromDays(days));
        Greet(game, most);
    }

    /// <summary>A player who presses only Enter wants to play: no offer may lead them away, or cost them anything.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 5)]
    [InlineData(true, 7)]
    [InlineData(true, 30)]
    public void EnterAloneLeadsThroughTheMorning(bool isSeasoned, int days)
    {
        using GameRun game = isSeasoned ? GameRun.Seasoned() : GameRun.NewPlayer();
        long tickets = UserControl.FindJumpUpTicketCount();
        game.ComeBackAfter(TimeSpan.FromDays(days));
        game.WaitFor(SceneControl.SCENE_TYPE.Lobby, 300);
        List<string> seen = [];
        for (int tries = 0; !game.CanTouch("BtnMission"); tries++)
        {
            Popup? popup = Popup.Focused;
            if (popup is { IsOpened: true })
            {
                if (seen.LastOrDefault() != popup.Object.Name)
                    seen.Add(popup.Object.Name);
                game.Press(Key.Return);
            }

            Assert.False(tries > 400 || popup is Stores.StorePopup or QuorvaAccountPopup, string.Join(", ", seen));
            game.Wait(0.5);
        }

        Assert.Contains("Custom/Popup_QuorvaAccountEvent", seen);
        Assert.Equal(tickets, UserControl.FindJumpUpTicketCount());
    }

    void Greet(GameRun game, int most)
    {
        HashSet<Popup.Params> popups = [];
        game.Timed += Look;
        game.ReachLobby();
        game.Timed -= Look;
        string row = $"{TimeControl.CurrentTime:ddd d MMM}: {popups.Count}"
            + string.Concat(popups.Select(static popup => $" | {popup.title} {popup.message}".ReplaceLineEndings(" ")));
        output.WriteLine(row);
        Assert.True(popups.Count <= most, $"More than {most}: {row}");

        void Look(double own, double all)
        {
            if (Popup.Focused is { IsOpened: true, GetParam: { } shown })
                popups.Add(shown);
        }
    }
}
