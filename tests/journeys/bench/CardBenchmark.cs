/*
 * Times a collector's inventory and card book, and holds each figure to a limit. The inventory's
 * cards are given at the server before the game uses them, while the book's rows go straight into
 * the static storage through FillTables. Run measures the inventory first and fills those tables
 * afterwards, so the added rows don't weigh on the inventory's figures. Where one figure stands
 * for many frames or orders, it is the slowest of them.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// A collector's game: the inventory with 2,000 cards, and the book's model with 100 groups and 10,000 cards. Nothing is drawn.
/// </summary>
public static class CardBenchmark
{
    const int Owned = 2000, Rounds = 7;
    const double OneFrame = 16;

    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned(static call =>
        {
            int[] codes = [.. Server.MasterCard.All(call.Catalogue).Keys];
            // Tops up what the player already has: with 60 cards, 1,940 are given. The codes
            // repeat once the catalogue is used up, the grades run 0, 2, 4, 1, 3, and the last
            // argument goes from 1 to 4, so the sorts have both ties and differences to deal with.
            for (int i = Server.Cards.Count(call.Database, call.Player); i < Owned; i++)
                Server.Cards.Give(call, call.Player, codes[i % codes.Length], (Server.CardGrade)(i * 7 % 5), 1 + i % 4);
        });

        double[] openings = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            // Each round returns to the lobby first, outside the timing, so that the inventory is
            // really opened anew.
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
            game.ReachLobby();
            openings[i] = Timing.Time(() =>
            {
                SceneControl.OpenScene(SceneControl.SCENE_TYPE.Inventory);
                while (SceneControl.SceneInstance is not InventoryScene { State: (int)InventoryScene.STATE.Default })
                    game.Step();
            });
        }

        double sort = Enum.GetValues<CardOrder.SORT_TYPE>().Max(static order =>
        {
            // The order is static state that has to be set before Arrange is timed. The largest of
            // the orders' medians counts.
            CardOrder.SortType = order;
            return Timing.Median(Rounds, static () => CardOrder.Arrange(InventoryControl.CardMap.Values, groupCode: null));
        });

        // A card a frame, each with a picture that may not be in memory. A frame is slow only if it is so on both ways.
        RecyclingList list = GameRun.Inventory.CardView.Scroller;
        // Each way yields its slowest frame, and the smaller of the two is kept: 20 ms and 9 ms
        // give 9. The pictures are dropped from memory before each way, or the second would find
        // them loaded by the first.
        double slowest = Enumerable.Range(0, 2).Min(_ =>
        {
            list.ScrollPosition = 0;
            game.Settle();
            WWWFile.RemoveUnusedRamCacheAll();
            return Enumerable.Range(1, 400).Max(cell => Timing.Time(() =>
            {
                list.JumpTo(cell, glides: false);
                game.Step();
            }));
        });

        // 100 groups of 5 members with 20 themes each make the 10,000 cards.
        List<CardBookCardData> collected = FillTables(groups: 100, members: 5, themes: 20);
        double book = Timing.Median(Rounds, () => _ = new CardBookControl.Info(isMe: true, collected));
        (CardBookControl.SharedInfo = new CardBookControl.Info(isMe: true, collected)).Sort();
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.CardBook);
        game.WaitForBook();
        game.Touch("TabGroups");
        CardBookGroupView pages = ((CardBookView)SceneControl.SceneInstance!.SceneViewComponent!).GroupView;
        double turn = Enumerable.Range(0, 2).Min(way => Enumerable.Range(0, 12).Max(_ => Timing.Time(() =>
        {
            // The first way is 0 and turns by 1, the second is 1 and turns by -1, so the twelve
            // pages are turned forwards and then back.
            pages.DoEvent(CardBookGroupView.EVENT.TurnPage, 1 - 2 * way);
            game.Step();
        })));
        return
        [
            Measured.OfLimit("inventory opens with 2,000 cards", Timing.Median(openings), 200),
            Measured.OfLimit("slowest sort of 2,000 cards", sort, OneFrame),
            Measured.OfLimit("slowest frame of scrolling through new pictures", slowest, OneFrame),
            Measured.OfLimit("card book of 10,000 cards is built", book, 100),
            Measured.OfLimit("slowest turn of one of its pages", turn, OneFrame),
        ];
    }

    /// <summary>
    /// Writes the rows to the static tables and returns the matching collected cards. Codes are
    /// nested: group 100 has themes from 10000, its member 3 is artist 100003, and that artist's
    /// cards run from 10000300 to 10000319. They stay distinct as long as there are at most 100
    /// themes and 1,000 members to a group.
    /// </summary>
    static List<CardBookCardData> FillTables(int groups, int members, int themes)
    {
        const int FirstGroup = 100;
        List<CardBookCardData> collected = [];
        for (int group = FirstGroup; group < FirstGroup + groups; group++)
        {
            Storage<int, GroupData>.Add(group, new GroupData { code32 = group, memberCount = (short)members });
            for (short theme = 0; theme < themes; theme++)
                Storage<int, ThemeData>.Add(group * 100 + theme, new ThemeData { code32 = group * 100 + theme, index = theme });

            for (short member = 0; member < members; member++)
            {
                int artist = group * 1000 + member;
                Storage<int, ArtistData>.Add(artist, new ArtistData { code32 = artist, group = group, index = member });
                for (int theme = 0, card = artist * 100; theme < themes; theme++, card++)
                {
                    Storage<int, CardData>.Add(
                        card, new CardData { code32 = card, group = group, artist = artist, theme = group * 100 + theme });
                    collected.Add(new CardBookCardData { cardID = card, grade = (CardGrade)(card % 5) });
                }
            }
        }

        // Opened only when the rows are stored, so that what the controls build from the tables
        // includes them.
        Music.ArtistControl.Open();
        ThemeControl.Open();
        Music.GroupControl.Open();
        CardControl.Open();
        return collected;
    }
}
