/*
 * Checks the marks that point to something new or claimable: that they show in the lobby and the
 * store, and that asking for them allocates nothing. Both tests start a seasoned player's game
 * first, because the answers come from static controls that the running game has filled.
 */
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Rewards;
using Glimmerix.Settings;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

public sealed class MarkTests
{
    [Fact]
    public void TheStoreMarksWhatIsNewBesideWhatIsFree()
    {
        using var game = GameRun.Seasoned();
        Assert.Equal(Sign.Claim, game.SignOn("BtnStore"));
        Assert.NotEmpty(Sight.Named("BtnStore/Unseen"));
        game.OpenStore();
        MenuMarks cardPacks = GameRun.StoreScreen.Object.GetAllInTree<GuideParentMenuItemView>()
            .Single(static group => group.Object.Name == $"{(int)StoreMenuControl.TAPGROUP.Cardpack2}").marks;
        // Both marks must show at once, so neither may take the other's place.
        Assert.True(cardPacks.New.Active && cardPacks.Free.Active);
    }

    [Fact]
    public void QuestionsThatAreAskedAllTheTimeAllocateNothing()
    {
        // The answers are all turned into int, so one delegate type serves flags and enums without
        // boxing, which would itself count as an allocation.
        using var game = GameRun.Seasoned();
        (string, Func<int>)[] questions =
        [
            ("post", static () => (int)MessageControl.Sign), ("free packs", static () => Claimable.CardPacks ? 1 : 0),
            ("new in the store", static () => StoreMenuControl.HasNewMark() ? 1 : 0), ("book", static () => (int)CardBookControl.Sign),
            ("missions", static () => Claimable.Missions ? 1 : 0), ("pass", static () => Claimable.StarPass ? 1 : 0),
            ("events", static () => EventManagementControl.Any(EventRoads.IsNew) ? 1 : 0),
            ("event", static () => EventManagementControl.IsEvent() ? 1 : 0), ("sheets", static () => Claimable.Sheets ? 1 : 0),
            ("play time", static () => Claimable.PlayTime ? 1 : 0), ("navigator", static () => (int)MissionNavigator.Pointed.Mission),
            ("battle", static () => MusicBattleControl.IsOpenMusicBattle && MusicBattleSeasonControl.FindOpen()!.IsAvaliablePlay ? 1 : 0),
        ];
        foreach ((string name, Func<int> ask) in questions)
        {
            // One uncounted round comes first, so that what is created only once isn't held
            // against the question. The name stands in both tuples to tell which question failed.
            Ask();
            Assert.Equal((name, 0), (name, Allocations.Of(Ask)));

            void Ask()
            {
                for (int i = 0; i < 100; i++)
                    ask();
            }
        }
    }
}
