/*
 * Takes artist packs through their life: bought, downloaded, used, heard, taken off, refused by
 * the server, and listed on a shelf that follows filters and the clock. Most tests start with
 * Rich, a new player with enough of each currency, open the shelf and touch a button on the pack
 * with a given code. The refusals skip the screen and call the server directly. What the shelf
 * shows is read from the items in view, so a pack further along has to be scrolled to first.
 */
using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class ArtistPackJourneys
{
    /// <summary>
    /// Codes of the packs in the data, named after how each is paid for or why it can't be bought.
    /// </summary>
    const int ForMoney = 1, ForDiamonds = 2, Timed = 3, ForPoints = 4, ForCoins = 5, Free = 6, NotForSale = 7, Ended = 8, Coming = 9;

    /// <summary>
    /// Holds only the packs in view, in their order, and not the whole shelf.
    /// </summary>
    static IEnumerable<int> Listed => GameRun.ArtistPacksInView.Select(static item => (int)item.paramBuffer!.code);

    /// <summary>
    /// The gift covers the packs for diamonds, points and coins, so a purchase fails only where a
    /// test empties the purse.
    /// </summary>
    static GameRun Rich() => GameRun.NewPlayer(static call =>
        Server.Giving.Give(call, "", ((string[])["Diamond 1000", "RhythmPoint 60000", "QuorvaCoin 120"]).Select(Server.Reward.Parse)));

    [Fact]
    public void APackIsBoughtUsedHeardAndFetchedAgainOnAnEmptiedDevice()
    {
        using GameRun game = Rich();
        game.OpenArtistPacks();
        game.TouchArtistPack(ForMoney, "BtnBuy");
        game.Touch("BtnOk");
        game.WaitForPopup<PracticeStorePopup>();
        Assert.Equal(nameof(PracticeStorePopup), Narration.Front);
        game.Touch("BtnOk");
        game.Touch("BtnUse");
        game.AgreeToDownload();
        game.WaitUntil(static () => UserControl.ArtistPackCode == ForMoney, "The pack in use");
        game.WaitForStore();
        Assert.Empty(StoreControl.CountMap);
        game.Touch("BtnX");
        game.WaitUntil(static () => Sight.Named("Autograph").Any(), "The autograph");

        ArtistPackDataControl.Data pack = ArtistPackDataControl.CurrentUsingArtistPack()!;
        // The files are deleted between the end of one run and the start of the next. The start
        // therefore has to find them missing and fetch them again before the pack counts as
        // installed.
        game.RestartToLogos(() => pack.Files.ForEach(static file => File.Delete(Path.Combine(AppPaths.Persistent, file.FilePath!))));
        game.ReachLobby();
        Assert.True(ArtistPackDataControl.CurrentUsingArtistPack() is { Code: ForMoney, IsInstalledAll: true });
        // Each line must really sound from the fetched files, and is awaited to its end so that
        // the next doesn't meet one still playing.
        Assert.All(Enum.GetValues<VoiceControl.VoiceType>().Where(static moment => (int)moment >= 1000), moment =>
        {
            Assert.True(VoiceControl.TryPlay(moment));
            Assert.Equal(MiniAudioCS.MINA_STATE_PLAYING, MiniAudioCS.GetState(VoiceControl.CurrentPlaySoundID));
            game.WaitUntil(static () => !VoiceControl.isVoicePlaying, "The line's end");
            game.Wait(0.3);
        });

        game.OpenArtistPacks();
        game.TouchArtistPack(ForMoney, "BtnUnequip");
        game.WaitForStore();
        game.Touch("BtnX");
        game.Settle();
        Assert.Empty(Sight.Named("Autograph"));
        game.Restart();
        // Without a pack in use the code is -1. The restart shows that taking it off was kept.
        Assert.Equal(-1, UserControl.ArtistPackCode);
    }

    [Fact]
    public void EachCurrencyBuysAndAShortageLeadsToItsMenu()
    {
        using GameRun game = Rich();
        game.OpenArtistPacks();
        foreach (int code in (int[])[ForDiamonds, ForPoints, ForCoins])
        {
            game.TouchArtistPack(code, "BtnBuy");
            game.Touch("BtnOk");
            game.WaitUntil(() => game.CanTouch("BtnUse"), "The pack");
            Assert.EndsWith("yours now.\nYou can use it right away.", ((Rewards.RewardPopup)Popup.Focused!).caption.Text);
            game.Touch("BtnCancel");
            Assert.True(ArtistPackDataControl.Find(code)!.Purchased);
        }

        game.WaitForStore();
        game.AssertInStepWithServer();
        game.AssertReported("useDia quantity artist_pack_2", "useRP quantity artist_pack_4", "useQuorvaCoin quantity artist_pack_5");
        // Empties the purse in the game only, so it has to come after the comparison with the
        // server: from here on the two sides differ.
        UserControl.DecreaseDiamond(UserControl.Diamond);
        game.TouchArtistPack(Timed, "BtnBuy");
        game.Touch("BtnOk");
        Assert.Equal(StorePopup.TYPE.Diamond, game.WaitForStore().mType);
    }

    /// <summary>
    /// The calls aren't interchangeable: the pack for money is refused by buyArtistPack, and one
    /// for diamonds by buyArtistPackBegin. A pack that is already owned gets -6056, and using one
    /// that isn't owned gets -5110.
    /// </summary>
    [Theory]
    [InlineData("buyArtistPack", Free, -6007)]
    [InlineData("buyArtistPack", NotForSale, -6007)]
    [InlineData("buyArtistPack", Ended, -6007)]
    [InlineData("buyArtistPack", Coming, -6007)]
    [InlineData("buyArtistPack", ForMoney, -6007)]
    [InlineData("buyArtistPackBegin", Timed, -6007)]
    [InlineData("buyArtistPack", ForDiamonds, -6056)]
    [InlineData("equipArtistPack", Timed, -5110)]
    public void TheServerRefuses(string method, int code, int answer)
    {
        using GameRun game = Rich();
        // Gives the player this pack beforehand, so that buying it is a second purchase. The other
        // cases aren't touched by it.
        game.Fetch($"ArtistPack #{ForDiamonds}");
        // Becomes, for example, [2,true], the code followed by a flag, in the JSON form that the
        // server's methods take.
        JsonElement[] arguments = JsonSerializer.Deserialize<JsonElement[]>($"[{code},true]")!;
        Server.Refusal refusal = Assert.Throws<Server.Refusal>(() => game.Server.Do(
            UserControl.ObjectID, call => Server.ArtistPacks.Calls.SignedIn[method](call with { Arguments = arguments })));
        Assert.Equal(answer, (int)refusal.Code);
    }

    [Fact]
    public void TheShelfFollowsFiltersAndTheClockWithoutLosingItsPlace()
    {
        using GameRun game = Rich();
        game.OpenArtistPacks();
        game.Touch("BtnSort");
        game.Touch("SortHave");
        Assert.True(game.Shows(LocaleCodes.MYLOBBY_NOITEM_TITLE));
        game.Touch("BtnSort");
        game.Touch("SortNotHave");
        game.Scroll("Packs", 9);
        game.Wait(3);
        // ForMoney is out of view because the shelf was scrolled. If it turned up after the popup
        // below closes, the shelf would have jumped back to its beginning.
        Assert.Equal((false, Ended), (Listed.Contains(ForMoney), Listed.Last()));
        game.TouchArtistPack(Free, "BtnWhy");
        game.WaitFor(LocalePopupControl.Find(PopupCodes.ARTIST_PACK_ONLY_EVENT_REWARD)!.GetMessage(0));
        game.Back();
        game.WaitForStore();
        Assert.DoesNotContain(ForMoney, Listed);

        ArtistStoreData timed = ArtistStoreDataControl.FindData(Timed)!.model, coming = ArtistStoreDataControl.FindData(Coming)!.model;
        // One moment, three seconds ahead, ends one pack and begins the other, so a single wait
        // covers both changes.
        timed.timeEndAt = coming.timeStartAt = TimeControl.CurrentTime.DateTimeToUnixTimeMs() + 3000;
        game.WaitFor("0m 1s left");
        game.Wait(2.5);
        ArtistPackItem ended = GameRun.ArtistPacksInView.Single(static item => item.paramBuffer!.code == Timed);
        // The ended pack stays on the shelf, but it has no button to buy it, and the one in its
        // place can't be touched.
        Assert.False(ended.Object.FindObject("BtnBuy")!.Active || ended.Object.FindComponent<Button>("BtnWhy")!.Interactable);
        game.Scroll("Packs", 9);
        Assert.Contains(Coming, Listed);

        game.Touch("BtnGroup");
        game.Touch("Tidekin");
        game.WaitForStore();
        Assert.Equal([ForDiamonds], Listed);
        Assert.True(game.Shows("Group") && game.Shows("Tidekin"));
    }

    [Fact]
    public void TheDescriptionReturnsToTheQuestionThatItWasOpenedFrom()
    {
        using GameRun game = Rich();
        game.OpenArtistPacks();
        game.TouchArtistPack(ForDiamonds, "BtnBuy");
        game.WaitForPopup<StoreBuyPopup>();
        game.Touch("BtnDetail");
        game.WaitForPopup<StoreDetailPopup>();
        game.Settle();
        game.Back();
        game.Settle();
        // BtnSort lies on the shelf behind. It must be out of reach, because the question has to
        // be in front again, and BtnOk then answers that same question.
        Assert.False(game.CanTouch("BtnSort"));
        game.Touch("BtnOk");
        game.WaitUntil(() => game.CanTouch("BtnUse"), "The pack");
        game.Touch("BtnCancel");
        game.WaitForStore();
    }

    [Fact]
    public void ThePreviewLowersTheMusicUntilItEndsOrIsLeft()
    {
        using var game = GameRun.Seasoned();
        game.OpenArtistPacks();
        // The first round waits for the preview's end, the second leaves in the middle of it. The
        // music must be back at its full volume either way.
        foreach (bool leaves in (bool[])[false, true])
        {
            game.TouchArtistPack(ForDiamonds, "BtnDetail");
            game.Touch("BtnPreview");
            game.Wait(0.5);
            // While the preview plays, the music is lowered and the button is locked against a
            // second start.
            Assert.Equal((BgmPlayer.BgmSound_begin_volume, false), (Music(), game.CanTouch("BtnPreview")));
            if (!leaves)
                game.WaitUntil(() => game.CanTouch("BtnPreview"), "The preview's end");
            game.Back();
            game.WaitForStore();
            Assert.Equal(BgmPlayer.BgmSound_volume, Music());
        }

        // Asks the audio engine for the shop music's actual volume, so a level that was only noted
        // but not applied wouldn't pass.
        static float Music() => MiniAudioCS.GetVolume(BgmPlayer.GetAt(BgmPlayer.FindIndex(StorePopup.BGM_SHOP))!.Handle);
    }
}
