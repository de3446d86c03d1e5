/*
 * Tests the song list: choosing by key, touch or link, sorting, filtering, folders, favourites and
 * locked songs, and then starting a song with its download. A test starts a GameRun, opens the
 * songs, and compares what SelectMusicControl lists with GameControl's choice and the preview
 * heard. The order, the favourites and the chosen song are static state that the scene reads when
 * it opens, so several tests set them before OpenSongs. After a change of order they wait for the
 * songs before reading the list.
 */
using System.Numerics;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>Finding a song in the list, and starting it.</summary>
public sealed class SongSelectJourneys
{
    const short Saturn = 101, Bubble = 201, Persimmon = 301, Challenged = 601;
    /// <summary>
    /// FirstLocked has to be unlocked before SecondLocked can be started; on HARD either may come
    /// first, depending on the order.
    /// </summary>
    const short FirstLocked = 102, SecondLocked = 502, NeverPlayed = 901, Midnight = 1001;

    /// <summary>A failure that the game leaves to the caller.</summary>
    const ResponseCode Failure = ResponseCode.MISSION_EXCEPTION;

    /// <summary>
    /// The cast throws in any other scene, so this is for use while the songs are open.
    /// </summary>
    static SelectMusicScene Scene => (SelectMusicScene)SceneInstance!;
    /// <summary>
    /// Folder headers have no music and give a null code, which OfType drops, so only the songs in
    /// sight are listed.
    /// </summary>
    static short[] Listed => [.. SelectMusicControl.DisplayList.Select(static slot => slot.Music?.Code).OfType<short>()];

    static void AssertOnlyPreviewOf(short code)
    {
        // A count of 1 rules out an older preview that still plays beside the new one.
        Assert.Equal((code, 1), (GameControl.SelectedMusicCode, BgmPlayer.Count));
        Assert.True(
            BgmPlayer.IsPlaying(
                WWWFile.DownloadPath.GetFileInstalledUri(MusicControl.GetData(code)!.SoundPreviewDownloadPath, isRootSlash: true)!));
    }

    static void Leave(GameRun game)
    {
        game.Touch("BtnBack");
        game.ReachLobby();
    }

    [Fact]
    public void KeysAndFingersChooseASongAndOnlyItsPreviewPlays()
    {
        using var game = GameRun.Seasoned();
        game.OpenSongs();
        AssertOnlyPreviewOf(Listed[0]);

        // Every ten presses go six down and four up. Once the last song is reached and the list
        // stops there, four steps up from it lead to the fifth from the end.
        for (int step = 0; step < 50; step++)
            game.Press(step % 10 < 6 ? Key.Down : Key.Up);
        AssertOnlyPreviewOf(Listed[^5]);

        game.ChooseSong(Saturn);
        game.Press(Key.Right);
        Assert.Equal(Difficult.NORMAL, GameControl.SelectedDifficult);
        // Another difficulty of the same song must neither stop its preview nor start a second
        // one.
        AssertOnlyPreviewOf(Saturn);
        game.WaitFor(GameControl.GetRecord(Saturn)!.highscore.ToString("N0"));

        // A second click on the deck, even a slow one, doesn't ask whether to take all cards off.
        Vector2 deck = game.PlaceOf("BtnDeck");
        // The place was taken before the deck opened, because the later touch has to land on the
        // same spot, whatever lies there by then.
        game.Touch(deck);
        game.WaitUntil(() => game.CanTouch("BtnAllUnequip"), "The deck");
        game.Wait(0.2);
        game.TouchBlindly(deck);
        game.Settle();
        Assert.Null(Popup.Focused);
        game.Back();
        game.WaitForSongs();

        // The song to unlock is offered first. The one after it has to wait.
        Leave(game);
        game.OpenSongs();
        // The locked song that can be unlocked next is chosen on opening, ahead of the song chosen
        // before.
        Assert.Equal((FirstLocked, true), (GameControl.SelectedMusicCode, GameRun.SongView.CanStart));
        game.ChooseSong(SecondLocked);
        Assert.False(GameRun.SongView.CanStart);

        // The arrow keys are the list's again after a song was chosen with Tab and Enter.
        for (int tabs = 0; tabs < 50 && Pointer.Main.Selected?.Get<SelectMusicSlotCellView>() is null; tabs++)
            game.Press(Key.Tab);
        // Return chooses the slot that Tab has reached. The loop above gives up after 50 steps, so
        // a list that can't be reached by Tab fails below instead of hanging.
        game.Press(Key.Return);
        game.Press(Key.Right);
        game.Press(Key.Left);
        game.Press(Key.Left);
        // One step right and two left have to end on EASY. If the keys still moved the focus
        // between buttons, the difficulty wouldn't follow.
        Assert.Equal(Difficult.EASY, GameControl.SelectedDifficult);
        game.Press(Key.Right);
        Assert.Equal(Difficult.NORMAL, GameControl.SelectedDifficult);
    }

    [Fact]
    public void ALockedSongStaysChosenInANewLanguageAndAfterAVisitToTheLobby()
    {
        using var game = GameRun.NewPlayer();
        game.OpenSongs();

        // In this order a locked song is the first of all.
        Scene.ChooseSort((int)MusicSortType.DIFFICULTY_DESC);
        game.WaitForSongs();
        game.ChooseSong(SecondLocked);
        // The song must be one that can't be started, or the checks below wouldn't show that a
        // locked choice is kept.
        Assert.Equal((SecondLocked, false), (Listed[0], GameRun.SongView.CanStart));

        // A new language opens the scene again.
        OpenScene(SceneId);
        game.WaitForSongs();
        Assert.Equal(SecondLocked, GameControl.SelectedMusicCode);
        Leave(game);
        game.OpenSongs();
        Assert.Equal(SecondLocked, GameControl.SelectedMusicCode);
    }

    [Fact]
    public void APreviewFadesFromWhereItsVolumeIs()
    {
        using var game = GameRun.Seasoned();
        var preview = new MusicPreviewAssist();
        preview.PlayPreview(MusicControl.GetData(Saturn));
        AssertVolume(1, after: 0);
        preview.VolumeDownFadeOut(1);
        // The fade was at 0.5 when it turned. The volume holds there until the new rise, which
        // counts from its own start, has caught up: still 0.5 after 0.3 s, and 0.8 after 0.8 s.
        AssertVolume(0.5f, after: 0.5);
        preview.VolumeUpFadeIn(1);
        AssertVolume(0.5f, after: 0.3);
        AssertVolume(0.8f, after: 0.5);

        // For a second nobody updates the preview, as in the background.
        game.Wait(1);
        // One short run of updates is enough to reach full volume, since the fade goes by the
        // clock and not by the number of updates.
        AssertVolume(1, after: 0.1);
        preview.StopPreviewWithFadeOut(1);
        AssertVolume(0.5f, after: 0.5);
        // Together 1.1 s have passed, more than the fade's one second, so the preview is silent
        // and has also been stopped.
        AssertVolume(0, after: 0.6);
        Assert.False(preview.IsPlayingPreview(MusicControl.GetData(Saturn)));

        void AssertVolume(float volume, double after)
        {
            // Steps the game and updates the preview until the time is up. With 0 the loop doesn't
            // run, and the volume is checked as it stands.
            for (double end = TestTime.Seconds + after; TestTime.Seconds < end; preview.UpdateStopPreviewVolume())
                game.Step();
            // The tolerance of 0.03 allows for the length of a step, as the time never ends
            // exactly on the mark.
            Assert.Equal(volume, preview.Volume, 0.03f);
        }
    }

    [Fact]
    public void FavouritesNarrowTheListAndOutliveAFailedSendAndARestart()
    {
        using var game = GameRun.NewPlayer();
        game.OpenSongs();
        Assert.True(GameRun.SongView.CanStart);
        game.ChooseSong(FirstLocked);
        // Choosing a locked song that is already chosen explains what it waits for, here Saturn.
        game.ChooseSong(FirstLocked);
        Assert.Contains(MusicControl.GetData(Saturn)!.MusicName, game.WaitForPopup<Popup>().MessageString);
        game.Touch("BtnOk");
        // With no favourites at all the button only shows a message, and the list stays whole.
        game.Touch("BtnFavorite");
        game.WaitFor(LocaleCodes.FAVORITE_INVALID_FAVORITE);

        game.Touch(game.SongRow(Persimmon).heart);
        game.Touch(game.SongRow(Bubble).heart);
        game.ChooseSong(Bubble);
        game.Touch("BtnFavorite");
        Assert.Equal([Bubble, Persimmon], Listed.Order());

        // Leaving the scene sends the favourites. As the call fails, both stay in LoginControl for
        // a later try.
        game.Server.Answer("Game.setFavorites", Failure);
        Leave(game);
        Assert.Equal(2, LoginControl.MusicFavoriteList.Count);
        game.Restart();
        game.OpenSongs();
        Assert.Equal([Bubble, Persimmon], Listed.Order());
        // The list in LoginControl holds what is still to be sent, so 0 together with two listed
        // songs shows that the server has them now.
        Assert.Equal((Bubble, 0), (GameControl.SelectedMusicCode, LoginControl.MusicFavoriteList.Count));

        // When the last favourite is gone, all songs are back.
        game.Touch(game.SongRow(Persimmon).heart);
        game.Touch(game.SongRow(Bubble).heart);
        Assert.False(LoginControl.IsFavoriteSort);
        Assert.Contains(Saturn, Listed);
    }

    [Fact]
    public void EveryOrderAndFilterShowsSongsAndAnEmptyOneFallsBack()
    {
        using (var game = GameRun.Seasoned())
        {
            game.OpenSongs();
            // Tries every number below 400 and keeps those that exist, so a new order in that
            // range is tested without a change here.
            foreach (int code in Enumerable.Range(0, 400).Where(SortCodes.Exists))
            {
                Scene.ChooseSort(code);
                game.WaitForSongs();
                Assert.NotEmpty(SelectMusicControl.DisplayList);
                // The code stands on both sides only so that a failure tells which order was
                // wrong.
                Assert.Equal((code, SortCodes.Name(code)), (code, GameRun.SongView.sortBar!.sortName.Text));
                if (code == (int)MusicSortType.FILTER_MY_OFTEN_PLAY)
                    Assert.DoesNotContain(NeverPlayed, Listed);
            }
        }

        // Starts only after the first game is disposed of at the end of the block above.
        using var newcomer = GameRun.NewPlayer();
        newcomer.OpenSongs();
        newcomer.Touch("BtnSort");
        newcomer.Touch("Entries/Filter");
        newcomer.Touch("SortType", number: 2);
        newcomer.Touch(LocaleCodes.COMMON_OK);
        newcomer.WaitFor(LocaleCodes.FAVORITE_DATA_NOT_FOUND);
        // A new player has nothing that this filter could show, so the order goes back to the
        // default after the message.
        Assert.Equal(SortCodes.MusicDefault, LoginControl.MusicSorting);
    }

    /// <summary>On HARD two songs are locked that wait for no other.</summary>
    [Fact]
    public void InEveryOrderOneLockedSongCanBeStartedAndTheOtherNamesIt()
    {
        using var game = GameRun.Seasoned();

        // At first only favourites are listed, of which none is locked.
        LoginControl.IsFavoriteSort = true;
        // Set before the scene opens, since which songs are locked depends on the difficulty.
        GameControl.SelectedDifficult = Difficult.HARD;
        game.OpenSongs();
        Assert.DoesNotContain(FirstLocked, Listed);
        game.Touch("BtnFavorite");
        foreach (int code in Enumerable.Range(0, 400).Where(SortCodes.Exists))
        {
            Scene.ChooseSort(code);
            game.WaitForSongs();
            // The listed locked songs are sorted into those that can be started and the hints of
            // those that can't.
            List<short> open = [];
            List<string> reasons = [];
            foreach (short locked in Listed.Intersect([FirstLocked, SecondLocked]).ToList())
            {
                game.ChooseSong(locked);
                Assert.True(GameRun.SongView.infoView.cardListBase.Active);
                if (GameRun.SongView.CanStart)
                    open.Add(locked);
                else
                    reasons.Add(GameRun.SongView.songView.hint.Text);
            }

            // With both songs listed exactly one can be started. If a filter hides one, the other
            // must be the open one, and if it hides both, none is expected.
            Assert.Equal((code, Math.Min(1, open.Count + reasons.Count)), (code, open.Count));
            // With no reasons the check isn't run, so open[0] is read only where the assertion
            // above has proved that it exists.
            Assert.All(reasons, reason => Assert.Contains(MusicControl.GetData(open[0])!.MusicName, reason));
        }
    }

    [Fact]
    public void OneFolderIsOpenAndAGroupCanBeJumpedTo()
    {
        using var game = GameRun.Seasoned();
        game.OpenSongs();
        game.ChooseSong(Saturn);
        game.SortSongs("TabGroups", "Earliest debut");
        // Only the chosen song's folder is open, so the list is that one group and not all songs.
        Assert.Equal([Saturn, FirstLocked], Listed.Order());

        game.Touch(MusicControl.GetData(Bubble)!.DisplayGroupName);
        // Opening this folder closes the one before, and the choice and the preview move to its
        // song.
        Assert.Equal([Bubble], Listed);
        AssertOnlyPreviewOf(Bubble);

        // The ranking comes late, and its song is no longer chosen.
        foreach (int group in (int[])[1, 1])
            GameRun.SongView.slotView.DoEvent(SelectMusicSlotView.EVENT.Slot, SelectMusicControl.FindHeaderIndex(group));
        // The header of group 1 was touched twice with no pause, so its folder opened and closed
        // again. No song is in sight, none can be started, and no preview plays.
        game.Settle();
        Assert.Equal((0, false, 0), (Listed.Length, GameRun.SongView.CanStart, BgmPlayer.Count));
        Assert.True(GameRun.SongView.worldRecordView!.noRecord.Object.Active);

        GroupControl.Data night = MusicControl.GetData(Midnight)!.Group!;
        game.Touch("BtnSelectGroup");
        game.Touch(MajorGroupControl.Find(night.MajorGroupCode)!.Name);
        game.Touch(night.ProfileGroupName);
        game.WaitForSongs();
        // The jump opens the folder of the group picked, though its songs were out of sight
        // before.
        Assert.Equal([NeverPlayed, Midnight], Listed.Order());
        Assert.Equal(Midnight, GameControl.SelectedMusicCode);

        game.Touch("BtnHARD");
        SelectMusicControl.FoldableData locked = SelectMusicControl.DisplayList[^1].Folder!;
        // On HARD the two locked songs leave their groups for a folder of their own at the end of
        // the list.
        Assert.Equal((SelectMusicControl.LOCKED_FOLDER_GROUP_CODE, 2), (locked.GroupCode, locked.SubSlotCount));

        // Of a group's songs an open one comes first. If a filter hides the group, all are listed again.
        Scene.ChooseSort((int)GroupSortType.FILTER_SOLO);
        game.WaitForSongs();
        game.Touch("BtnSelectGroup");
        game.Touch(MusicControl.GetData(FirstLocked)!.Group!.ProfileGroupName);
        game.WaitForSongs();
        // Only one song is listed although the group has two, because on HARD the locked one lies
        // in the other folder.
        Assert.Equal((Saturn, 1), (GameControl.SelectedMusicCode, Listed.Length));
    }

    /// <summary>
    /// Both links end at Bubble, one by the song's code and one by that of its group.
    /// </summary>
    [Theory]
    [InlineData(GameControl.URI_MUSIC_TYPE.Music, Bubble, MusicSortType.FILTER_SOLO)]
    [InlineData(GameControl.URI_MUSIC_TYPE.Group, 2, MusicSortType.FILTER_MY_OFTEN_PLAY)]
    public void ALinkLeadsToItsSongThroughAnyFilter(GameControl.URI_MUSIC_TYPE link, int code, MusicSortType filter)
    {
        using var game = GameRun.Seasoned();
        // Filters and favourites are all set to hide the song, so the link has to lift them, and a
        // message tells the player.
        LoginControl.MusicSorting = (int)filter;
        LoginControl.GroupSorting = (int)GroupSortType.FILTER_SOLO;
        LoginControl.IsFavoriteSort = true;
        (GameControl.UriMusicType, GameControl.UriCode) = (link, code);
        game.OpenSongs();
        AssertOnlyPreviewOf(Bubble);
        game.WaitFor(LocaleCodes.FAVORITE_INVALID_SELECT);
    }

    [Fact]
    public void TheScreenGoesOnAfterFailedCallsAndAChallengeIsGivenUp()
    {
        using var game = GameRun.Seasoned();
        game.Server.Answer("Game.getFavorites", Failure);
        game.OpenSongs();
        game.Touch("BtnHARD");
        game.Touch("BtnChallenge");
        // The challenge brings its own difficulty: HARD was chosen, and EASY is set along with the
        // song.
        Assert.Equal((Challenged, Difficult.EASY), (GameControl.SelectedMusicCode, GameControl.SelectedDifficult));

        game.Server.Answer("Game.giveUpChallenge", Failure);
        // The server refuses the first call, so the challenge is still there, and accepts the
        // second.
        foreach (bool stays in (bool[])[true, false])
        {
            game.Touch(game.SongRow(Challenged).challengeX);
            game.Touch("BtnOk");
            game.WaitFor("You'll lose its reward");
            game.Touch("BtnOk");
            game.Settle();
            Assert.Equal(stays, game.CanTouch("BtnChallenge"));
        }
    }

    [Fact]
    public void ASongIsDownloadedWithThePlayersLeaveAndStartedOnce()
    {
        using var game = GameRun.Seasoned();
        game.OpenSongs();
        game.ChooseSong(Saturn);
        MusicControl.Data song = GameControl.SelectedMusic!;
        // Without its sound file the song has to be downloaded before it can start.
        WWWFile.RemoveFile(song.SoundDownloadPath.FilePath);

        Device.Network = NetworkReach.Mobile;
        game.Touch("BtnStart");
        game.Touch("BtnOk");
        // The size must not read as nothing: "0.3 MB" and "2.0 MB" match, "0.0 MB" doesn't.
        Assert.Matches(@"[1-9]\.\d MB|0\.[1-9] MB", game.WaitForPopup<Content.DownloadConfirmPopup>().downloadSize.Text);
        game.Touch("BtnCancel");
        // Neither agreeing to start nor cancelling the download may leave the song installed.
        Assert.False(song.IsInstalledAll);

        Device.Network = NetworkReach.Local;
        game.Touch("BtnStart");
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.SUCCEED_INSTALL_POP_TITLE);
        game.Touch("BtnOk");
        game.WaitUntil(() => Scene.State == (int)SelectMusicScene.STATE.LoadRankData && GameRun.IsIdle, "The headphone's fall");
        // Keys pressed during the start must neither choose the next song nor start a second play,
        // so Saturn is still the chosen one at the end.
        game.Press(Key.Down);
        game.Press(Key.Return);
        game.WaitUntil(() => SceneId == SCENE_TYPE.IngameLoading, "The play");
        Assert.Equal((Saturn, true), (GameControl.SelectedMusicCode, song.IsInstalledAll));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASongThatCannotBeFetchedCostsNothing(bool isStreamed)
    {
        using var game = GameRun.Seasoned();
        if (isStreamed)
        {
            // The restart follows so that the new run gets its songs as streams.
            game.Server.Stream();
            game.Restart();
        }

        game.OpenSongs();
        game.ChooseSong(Saturn);
        WWWFile.DownloadPath sound = GameControl.SelectedMusic!.SoundDownloadPath;
        string url = sound.Url;
        int headphones = UserControl.Headphone;
        WWWFile.RemoveFile(sound.FilePath);
        // The address now names a file that the server doesn't have, while the old one is kept for
        // the second try.
        sound.SetUrl(url.Replace("song.ogg", "gone.ogg"), sound.Version);

        game.Touch("BtnStart");
        game.Touch("BtnOk");
        if (isStreamed)
        {
            game.ReachLobby();
        }
        else
        {
            game.WaitFor(LocaleCodes.FAILED_INSTALL_POP_TITLE);
            // Put right before BtnOk, because that touch starts the next try, which then has to
            // succeed.
            sound.SetUrl(url, sound.Version);
            game.Touch("BtnOk");
            game.WaitForPopup<Content.DownloadConfirmPopup>();
            game.Touch("BtnOk");
            game.WaitFor(LocaleCodes.SUCCEED_INSTALL_POP_TITLE);
        }

        // A headphone is the price of a play. Neither the failed stream nor the download alone may
        // take one.
        Assert.Equal(headphones, UserControl.Headphone);
        Assert.Contains("gone.ogg", Assert.Single(Absences.Take()));
    }

    [Fact]
    public void TheSampleWorldHasAnAnniversaryOnEveryDay()
    {
        using var game = GameRun.Seasoned();
        // 2027 has 365 days, so day 0 is 01-01 and day 364 is 12-31. The days without a bonus are
        // gathered as text, and a failure lists them all.
        Assert.Empty(Enumerable.Range(0, 365).Select(static day => new DateTime(2027, 1, 1, 12, 0, 0).AddDays(day))
            .Where(static day => !MusicControl.Map.Values.Any(song => !song.IsHidden && HasBonus(song, day)))
            .Select(static day => $"{day:MM-dd}").ToList());

        // True if the day is near the song's release anniversary or the birthday of one of its
        // singers; DateTime.MinValue means there is none. A code without a singer gives null,
        // which the pattern doesn't match, so it counts as no bonus.
        static bool HasBonus(MusicControl.Data song, DateTime day) =>
            Anniversary.Around(day, TimeExtension.MsToDateTime(song.ReleaseDate), GameControl.ReleaseBonusDays) > DateTime.MinValue
            || WireJson.ReadCodes<int>(song.model.artistCode).Select(static code => ArtistControl.Find(code)!).Any(singer =>
                singer is { IsUnExpose: false, BonusBirthdayUse: true }
                && singer.BirthdayAnniversaryDate(day, singer.BonusBirthday) > DateTime.MinValue);
    }

    [Fact]
    public void WithoutHeadphonesTheStoreIsOffered()
    {
        // The advert for playing is put into its cool time on the server beforehand, so it isn't
        // at hand when the headphones run out.
        using var game = GameRun.Seasoned(static call => Server.Adverts.StartCoolTime(call, Server.AdvertPlace.Play));
        game.OpenSongs();
        // Uses up as many as there are, which leaves none for the start.
        UserControl.UseHeadphone(UserControl.Headphone);
        game.Touch("BtnStart");
        game.WaitFor("enough headphones");
    }
}
