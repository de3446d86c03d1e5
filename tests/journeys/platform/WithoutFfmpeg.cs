/*
 * Points Ffmpeg.Program at a name that doesn't exist and visits four places where a video would
 * play, checking what is there instead: sound and a still picture, no play button, other content,
 * or a picture with a waiting time. The constructor sets the name and Dispose restores it, so
 * tests that run afterwards find the earlier one.
 */
using Glimmerix.CardBooks;
using Glimmerix.Engine;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;

namespace Glimmerix.Tests;

/// <summary>On a machine that can play no video, nothing waits for one.</summary>
public sealed class WithoutFfmpeg : IDisposable
{
    const string Missing = "no-such-program";

    /// <summary>
    /// Field initialisers run before the constructor's body, so this holds the name from before the
    /// change.
    /// </summary>
    readonly string program = Ffmpeg.Program;

    public WithoutFfmpeg() => Ffmpeg.Program = Missing;

    public void Dispose() => Ffmpeg.Program = program;

    [Fact]
    public void EveryScreenWithAVideoGivesWay()
    {
        using var game = GameRun.Seasoned(static call => Server.Cards.Give(call, call.Player, 10021, Server.CardGrade.R, 1));
        game.WalkEach<Action>([LiveCard, CardVideo, SongVideo, Advert], static road => road());

        void LiveCard()
        {
            game.OpenLiveBook();
            game.OpenLiveCard(1);
            Assert.Equal("Sound", Assert.Single(World.FindAll<LiveThemeItemStateView>()).Object.Name);
            game.ViewLiveCard();
            Assert.NotNull(GameRun.LiveCanvas.Card.Photo.Texture);
            Assert.True(game.CanTouch("BtnSound") && !game.CanTouch("BtnVideo"));

            // If ffmpeg works by now, the card that is shown still has no live photo.
            Ffmpeg.Program = program;
            game.Touch("BtnSound");
            game.WaitUntil(() => game.CanTouch("BtnSound"), "The end of the sound");
            Assert.False(game.CanTouch("BtnVideo"));
            // Put back to the missing name because the other roads share this static setting.
            Ffmpeg.Program = Missing;
        }

        void CardVideo()
        {
            game.OpenCloserLook(10021);
            game.AgreeToDownload();
            game.WaitForPopup<CardPortraitPopup>();
            game.Settle();
            Assert.False(game.CanTouch("BtnPlayVideo"));
        }

        void SongVideo()
        {
            game.OpenSongs();
            game.ChooseSong(101);

            // If only its videos are on show, nothing is there to be complete.
            foreach (List<MusicContentsDataControl.Data> tab in MusicContentsDataControl.ContentsList.Values)
                tab.RemoveAll(static content => content.CanBeShown);
            // The lists were changed behind the view's back, so the rows have to be drawn again
            // before the mark is read.
            GameRun.SongView.slotView.Refresh();
            Assert.False(game.SongRow(101).collectComplete.Active);

            game.Touch(game.SongRow(101).detail);
            game.Go("Backstage");
            Assert.True(game.Shows("Five minutes to go") && !game.Shows("The chorus, danced"));
        }

        void Advert()
        {
            List<bool> answers = [];
            ADAssist.OfferFreeGift(ADType.Lobby, answers.Add);
            game.Touch("Watch");
            game.GiveBirthday("20000615");
            AdvertPopup advert = game.WaitForPopup<AdvertPopup>();
            game.WaitUntil(() => advert.picture.Enabled, "The picture in the video's place");
            // The button is still off after 4 seconds and works after 5.5, so the picture has to
            // stand for a time in between before the reward can be taken.
            game.Wait(4);
            Assert.False(advert.BtnOkEnable);
            game.Wait(1.5);
            game.Touch("BtnOk");
            game.WaitForPopup<RewardPopup>();
            game.TakeRewards();
            Assert.Equal([true], answers);
        }
    }
}
