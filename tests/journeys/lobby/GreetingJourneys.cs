using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>
/// How many popups stand between a player and the lobby when the game starts. The calendar's own come every day; these tests hold what
/// comes beside them, and print each start as a row. A gift, an offer or a notice more in some table shows up here.
/// </summary>
public sealed class GreetingJourneys(ITestOutputHelper output)
{
    const int Ordinary = 1, FirstDays = 2, Fullest = 5;

    [Fact]
    public void ANewcomersFirstTenDaysBeginWithOneOrTwoAndAMondayWithFive()
    {
        using var game = GameRun.FirstStart();
        Preferences.DeleteKey(HelpAssist.SeenKey(HelpControl.STATE.League));
        game.ReachGroupChoice();
        game.ChooseFirstGroup();
        game.TakeRewards();
        game.Touch("Let's go");
        game.WaitUntil(static () => TutorialControl.IsCompleted, "The last step");
        Greet(game, FirstDays);
        for (int day = 1; day <= 10; day++)
        {
            game.StartSong(101);
            game.PlayBackToLobby();
            game.ComeBackAfter(TimeSpan.FromDays(1));
            Greet(game, day == 1 ? FirstDays : TimeControl.CurrentTime.DayOfWeek == DayOfWeek.Monday ? Fullest : Ordinary);
        }
    }

    /// <summary>After five days it is Monday, and a battle season ends within the forty.</summary>
    [Theory]
    [InlineData(1, Ordinary)]
    [InlineData(4, Fullest)]
    [InlineData(5, Fullest)]
    [InlineData(8, Fullest)]
    [InlineData(40, Fullest)]
    public void AfterAnAbsenceFiveAreTheMost(int days, int most)
    {
        using var game = GameRun.Seasoned();
        game.ComeBackAfter(TimeSpan.FromDays(days));
        Greet(game, most);
    }

    /// <summary>Whoever presses nothing but Enter wants to play: no offer takes them anywhere else.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 5)]
    [InlineData(true, 30)]
    public void EnterAloneLeadsThroughTheMorning(bool isSeasoned, int days)
    {
        using GameRun game = isSeasoned ? GameRun.Seasoned() : GameRun.NewPlayer();
        UserControl.Prefs.SetInt(UserControl.SignInsKey, 1);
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
    }

    void Greet(GameRun game, int most)
    {
        HashSet<Popup.Params> popups = [];
        game.Timed += Look;
        game.ReachLobby();
        game.Timed -= Look;
        string calendar = LocaleControl.GetString(LocaleCodes.ATTENDANCE_POP_TITLE);
        Popup.Params[] others = [.. popups.Where(popup => popup.title != calendar)];
        string row = $"{TimeControl.CurrentTime:ddd d MMM}: {popups.Count - others.Length} of the calendar, {others.Length} more"
            + string.Concat(others.Select(static popup => $" | {popup.title} {popup.message}".ReplaceLineEndings(" ")));
        output.WriteLine(row);
        Assert.True(others.Length <= most, $"More than {most}: {row}");

        void Look(double own, double all)
        {
            if (Popup.Focused is { IsOpened: true, GetParam: { } shown })
                popups.Add(shown);
        }
    }
}
