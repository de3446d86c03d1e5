/*
 * Registers scenarios for reward popups, reward rows and card packs when the module loads. Many
 * hand out goods with game.Give, whose text lists names with an amount or a # code, separated by
 * commas. Others skip the server's gift and open popups through ProvideControl or ViewControl, or
 * build a frame by hand. The pack scenarios use OnTheWay at timed moments of the opening, then
 * wait for a button to become touchable, which marks its end.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>Rewards of every kind, as the server gives them.</summary>
static class RewardPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("reward-diamonds", static game =>
        {
            // The first string completes the picture name, so "ticket" gives reward-ticket.
            // TakeRewards clears one gift before the next is given. The diamonds come after the
            // loop and are not taken, so they stay on screen for the entry itself.
            foreach ((string name, string goods) in new[]
            {
                ("name", "NicknameChanger"), ("ticket", "MemberTicket 2 S"), ("material", "MaterialCard 3"),
                ("background", "Background #4"),
                ("live-card", "LiveThemeCard #2"), ("voices", "LiveThemeSound #2, LiveThemeSound #4"), ("artist", "ArtistPack #2"),
                ("artists", "ArtistPackPackage #4"), ("choice", "EventChoice #1"), ("owned", "LiveThemeCard #1"),
            })
            {
                game.Give(goods);
                Pictures.AtRest(game, "reward-" + name);
                game.TakeRewards();
            }

            game.Give("Diamond 1000, FreeDiamond 250");
        });

        Pictures.Add("reward-duplicates", static game =>
        {
            game.Give("Profile #1001, Profile #2002, Profile #3001");
            Pictures.AtRest(game, "reward-profiles");
            // The condition acts as well as checks: whenever it is evaluated, Next presses Back
            // once. Evaluating it an extra time would close a further popup, possibly the one
            // awaited.
            game.WaitUntil(() => Next(game) is DuplicateRewardSubPopup, "The diamonds for them");
        });

        Pictures.Add("reward-bonuses", static game =>
        {
            string[] bonuses = [GrantTags.BurningTime, GrantTags.Comeback, GrantTags.League, GrantTags.Anniversary];
            // ProvideControl is static, so rewards from before are cleared first. ClearReward and
            // the four bonus tags then get 620 points apiece, the bonuses are tied to ClearReward,
            // and Open comes last, when the list is complete.
            ProvideControl.Clear();
            foreach (string tag in bonuses.Prepend(GrantTags.ClearReward))
                ProvideControl.AddRewards(ProvideControl.CreateList(game.Fetch("FreeRhythmPoint 620", tag)), tag);
            Array.ForEach(bonuses, static tag => ProvideControl.AddResultRhythmPoint(tag, GrantTags.ClearReward));
            ProvideControl.Open(ProvideControl.Param.Standard, callback: null, GrantTags.ClearReward);
        });

        Pictures.Add("reward-bought", static game =>
        {
            ViewControl.OpenDuplicateRewardNoticePopup(
                [new() { bgCode = 3 }, new() { profileCode = 1001 }, new() { artistPackCode = 7 }], null);
            Pictures.AtRest(game, "reward-owned-warning");
            game.Back();
            ViewControl.StarPassTierBuyReward("12", "12", null);
            Pictures.AtRest(game, "reward-tier");
            game.Back();
            // The with expression works on a copy, so the shared Standard settings keep their own
            // isStore value.
            ProvideControl.Grant(game.Fetch("ThemeChanger 5"), ProvideControl.Param.Standard with { isStore = true }, null);
        });

        Pictures.Add("reward-ranks", static _ =>
        {
            var frame = new PopupFrame("Ranks", PopupWidth.Large);
            // The rows cover grades 0 to 1, 2 to 3 and 3 to 10, and finally a row without grades
            // whose range runs from 10 to 25. In the first three rankRangeMax stays 0.
            foreach ((int from, int to, int share) in new[] { (0, 1, 0), (2, 3, 0), (3, 10, 0), (0, 0, 25) })
            {
                var row = RewardItems.Build(frame.InnerWidth);
                frame.Insert(row.Object.High(64));
                row.Refresh(new RewardItems.Params
                {
                    rankGradeMin = from, rankGradeMax = to, rankRangeMin = 10, rankRangeMax = share, rewardValue = [300, 25000, 1],
                    rewardIconPath =
                        [ExtraResourceControl.FindPath(201), ExtraResourceControl.FindPath(202), ExtraResourceControl.FindPath(235)],
                });
            }

            // Categories that share their art give one tile, for the lowest enum value among them.
            // The amount shown is the category's own number, so a tile in the picture can be
            // traced back to its enum value.
            GoodsTile[] tiles = [.. Enum.GetValues<PaymentCategory>().DistinctBy(GoodsArt.Of).Select(static goods =>
            {
                var tile = GoodsTile.Tile(64);
                tile.Show(goods, (int)goods);
                tile.IsTaken = goods == PaymentCategory.DIAMOND;
                return tile;
            })];
            // The last row may be shorter: 30 tiles would make rows of 12, 12 and 6.
            foreach (GoodsTile[] some in tiles.Chunk(12))
                frame.Insert(Pieces.Row("Tiles", 12, [.. some.Select(static tile => tile.Object)]).High(64));
            frame.Header.Active = frame.Buttons.Active = false;
            // This frame is not opened as a popup, so it gets its parent and layer by hand. The
            // layer is set after the rows and tiles are in, so that it reaches them too.
            frame.Root.Transform.SetParent(PopupRoot.Instance!.Transform, keepWorld: false);
            frame.Root.SetLayerOfTree(PopupRoot.Instance.Object.Layer);
        });

        Pictures.Add("reward-inventory-full", static game => game.Give("NormalPack 500"));

        Pictures.Add("pack-cards", static game =>
        {
            game.Give("PremiumPack10 10");
            Pictures.AtRest(game, "pack");
            game.Touch("BtnOpen");
            // The waits add up: the trembling is caught 1.7 seconds after the touch and the
            // tearing at 2.45. Changing the first wait moves both pictures.
            game.Wait(1.7);
            Pictures.OnTheWay("pack-trembles");
            game.Wait(0.75);
            Pictures.OnTheWay("pack-tears");
            game.WaitUntil(() => game.CanTouch("BtnEquip"), "The last card");
        });

        Pictures.Add("pack-grade-up", static game =>
        {
            // The two gifts open one after the other. BtnOk under the five cards leads to the
            // single card, still face down, and BtnOk under that one leads to the grade-up popup.
            game.Give("NormalPack 5, SpecialCard R #60011");
            Pictures.AtRest(game, "pack-normal");
            game.Touch("BtnOpen");
            game.WaitUntil(() => game.CanTouch("BtnOk"), "The last card");
            Pictures.AtRest(game, "pack-five");
            game.Touch("BtnOk");
            Pictures.AtRest(game, "pack-face-down");
            game.Touch("BtnOpen");
            game.WaitUntil(() => game.CanTouch("BtnOk"), "The card");
            Pictures.AtRest(game, "pack-one");
            game.Touch("BtnOk");
            game.WaitForPopup<GradeUpPopup>();
        });

        Pictures.Add("pack-draw-again", static language => GameRun.NewPlayer(language: language), static game =>
        {
            game.StartSong(201);
            game.PlaySong();
            game.WaitForResult();
            game.Touch("BtnSkip");
            // Popups are closed until the one offering a new draw has focus. A CardGetPopup with
            // another item type does not match, nor does the right one before IsOpened is true.
            game.ClosePopupsUntil(static () =>
                Popup.Focused is CardGetPopup { IsOpened: true, Shown.itemType: CardGetPopup.TYPE.CardRefresh });
            game.Touch("BtnOpen");
            game.Wait(1.5);
            Pictures.OnTheWay("pack-countdown");
            game.WaitUntil(() => game.CanTouch("BtnOk"), "The card");
            Pictures.AtRest(game, "pack-draw-again-card");
            game.Touch("BtnOk");
        });
    }

    /// <summary>
    /// Closes the focused popup and returns whatever has focus once the screen has settled, or null
    /// if nothing has.
    /// </summary>
    static Popup? Next(GameRun game)
    {
        game.Back();
        game.Settle();
        return Popup.Focused;
    }
}
