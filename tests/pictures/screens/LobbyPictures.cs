/*
 * Registers scenarios for the lobby, the backgrounds, the info card, profile pictures and the
 * monthly records. Most take the given game and touch their way through popups; some supply their
 * own player first, such as a newcomer or a first start. The order of touches is binding, because
 * closing one popup uncovers the one that the next touch needs. The last scenario instead hides
 * the scene and builds single lobby widgets with sample data under the popup root.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>The lobby with its backgrounds, the info card and the monthly records.</summary>
static class LobbyPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("lobby-collection", static game =>
        {
            Pictures.AtRest(game, "lobby");
            game.Touch("BtnLobbySettings");
            Pictures.AtRest(game, "lobby-settings");
            game.Touch("BtnOk");
            game.Touch("BtnEffect");
            // Waiting for the changed label shows that the switch has happened, so the picture is
            // not taken too early. The same touch later turns the view back, and the opposite
            // label is awaited.
            game.WaitFor(Storage.LocaleCodes.LOBBY_SHOW_MORE);
            Pictures.AtRest(game, "lobby-less");
            game.Touch("BtnEffect");
            game.WaitFor(Storage.LocaleCodes.LOBBY_SHOW_LESS);
            game.Touch("BtnCollection");
        });
        Pictures.Add("info-newcomer", static language => GameRun.NewPlayer(language: language), static game => game.OpenInfoCard());
        // The membership is started on the server from the first store row that has a "~days"
        // entry. First throws if the catalogue has no such row.
        Pictures.Add("lobby-membership", static game => game.Touch("BtnMembership"), static call =>
            Server.Memberships.Start(call, call.Catalogue.Rows("RecommendStoreData").First(static row => row.ContainsKey("~days"))));
        Pictures.Add("backgrounds-own", static game =>
        {
            game.Touch("BtnBackgrounds");
            Pictures.AtRest(game, "backgrounds");
            game.OpenBackground("Halvora by Night");
            Pictures.AtRest(game, "backgrounds-limited");
            game.Back();
            game.Touch("BtnGroup");
            Pictures.AtRest(game, "backgrounds-groups");
            game.Touch("1");
            game.Touch("TabEvent");
            game.Touch("BtnSort");
            Pictures.AtRest(game, "backgrounds-none");
            // The filter is changed and the popup closed and opened again before the next
            // background is sought.
            game.Touch("SortHave");
            game.Touch("BtnX");
            game.Touch("BtnBackgrounds");
            game.OpenBackground("Lumivane on Stage");
            game.Back();
            Pictures.AtRest(game, "backgrounds-end");
            game.OpenBackground("Lumivane on Stage");
        });
        Pictures.Add("backgrounds-pay", static language => GameRun.NewPlayer(language: language), static game =>
        {
            game.Touch("BtnBackgrounds");
            game.OpenBackground("Pepperwisp on Stage");
            game.Touch("BtnBuy");
            Pictures.AtRest(game, "backgrounds-buy");
            game.Touch("BtnOk");
            // The payment opens the practice store, whose BtnSpoil serves as the sign that it has
            // arrived. The extra second lets it appear fully, since this scenario ends without
            // waiting for rest.
            game.WaitUntil(() => game.CanTouch("BtnSpoil"), "The practice store");
            game.Wait(1);
        }, atRest: false);
        Pictures.Add("info-scripts", static game =>
        {
            // One nickname mixes Arabic, Thai, Han and Latin characters, so typing, drawing and
            // saving are tried on them together. The constant is used for the typing and for the
            // final comparison, so the two cannot drift apart.
            const string Name = "نور٧น้อง々星ñ";
            game.OpenInfoCard();
            game.Touch("BtnEdit");
            game.Touch("BtnNicknameEdit");
            game.Settle();
            game.Type(Name);
            Pictures.AtRest(game, "info-scripts-typed");
            game.Touch("BtnOk");
            game.WaitFor(Storage.LocaleCodes.EDIT_NICKNAME_POP_CONFIRM_MSG2);
            game.Touch("BtnOk");
            // Compares the account's nickname with the typed one as a whole; a name that was cut
            // or altered on its way would never satisfy the wait.
            game.WaitUntil(static () => Accounts.UserControl.Nickname == Name, "The name in four scripts");
        });
        Pictures.Add("info-share", static game =>
        {
            game.OpenInfoCard();
            Pictures.AtRest(game, "info");
            game.Touch("BtnSearch");
            game.Touch("Field");
            game.Type("on");
            game.Touch("BtnOk");
            Pictures.AtRest(game, "info-search");
            game.Touch("BtnX");
            game.Touch("BtnEdit");
            Pictures.AtRest(game, "info-edit");
            game.Touch("BtnColorEdit");
            game.Touch("b0246e");
            Pictures.AtRest(game, "info-colours");
            game.Touch("BtnOk");
            game.WaitForPopup<EditPopup>();
            game.Touch("BtnX");
            // Drawing stays in force for the sharing steps up to the end of the block, including
            // the saving of the card.
            using (Pictures.Drawing())
            {
                game.Touch("BtnShare");
                game.Settle();
                Pictures.AtRest(game, "info-shared");
                game.Touch("Switch");
                Pictures.AtRest(game, "info-shared-card");
                game.Touch("Switch");
                // Counted just before the save, as older pictures may already lie in the folder.
                // With 3 files there, the wait ends at 4.
                int before = Saved();
                game.Touch("BtnSave");
                game.WaitUntil(() => Saved() == before + 1, "The saved card");
            }

            // A missing folder counts as 0, so the very first save, which may have to create it,
            // is still seen as a step from 0 to 1.
            static int Saved() => Directory.Exists(AppPaths.Pictures) ? Directory.GetFiles(AppPaths.Pictures, "*.png").Length : 0;
        });
        Pictures.Add("profile-wear", static game =>
        {
            game.OpenInfoCard();
            game.OpenPictures(GroupControl.Find(1)!.Name);
            Pictures.AtRest(game, "profile");
            game.TouchPicture(1905);
            Pictures.AtRest(game, "profile-event");
            game.Touch("BtnOk");
            game.TouchPicture(1903);
            Pictures.AtRest(game, "profile-buy");
            game.Touch("BtnOk");
            Pictures.AtRest(game, "profile-bought");
            game.Touch("BtnOk");
            // The receipt is recognised as any fully opened popup other than the profile popup. It
            // must be closed before the next picture can be touched.
            game.WaitUntil(static () => Popup.Focused is { IsOpened: true } and not ProfilePopup, "The receipt");
            game.Touch("BtnOk");
            game.TouchPicture(1002);
        });
        // The first delegate brings a fresh start as far as the group choice and hands over the
        // game there; the second begins with that choice, so it cannot run on an ordinary lobby.
        Pictures.Add("profile-first-confirm", static language =>
        {
            var game = GameRun.FirstStart(language: language);
            game.ReachGroupChoice();
            return game;
        }, static game =>
        {
            game.Touch("2");
            game.WaitForPopup<ChangeProfileNewPopup>();
            Pictures.AtRest(game, "profile-first");
            game.Touch("0");
            Pictures.AtRest(game, "profile-first-background");
            game.Touch("0");
        });
        Pictures.Add("profile-plain", static _ => ChangeProfileAssist.Open(2, isCancellable: true, static (_, _) => { }));
        Pictures.Add("records-tiers", static game =>
        {
            game.OpenRecords(101);
            Pictures.AtRest(game, "records");
            game.Touch("BtnReward");
            Pictures.AtRest(game, "records-rewards");
            game.Touch("BtnX");
            // Opens the reward popup directly and with null, once the one reached through the
            // records has been closed.
            MyRecordRewardAssist.Open(null);
        });
        Pictures.Add("lobby-widgets", static game =>
        {
            // Hides the lobby itself, so that only the widgets placed below are seen. They hang
            // from the popup root, not from the hidden view.
            SceneControl.SceneInstance!.SceneViewComponent!.Hide();
            Transform top = PopupRoot.Instance!.Transform;
            LobbyLeagueView league = Put(static () => LobbyLeagueView.Make(520, 340, keepsFirst: true).MiddleAt(0.5f, 0.5f, -260))
                .Get<LobbyLeagueView>()!;
            league.Header = LeagueControl.ClassName;
            // Days, hours, minutes and seconds are all different, so a mix-up between them would
            // show in the picture.
            league.UpdateRemainingTime(new TimeSpan(1, 2, 3, 4));
            league.SetDataFirstRank(static () => Row(0));
            league.SetData(9, static rank => Row(rank + 1));

            // Derives a whole sample row from its rank. Rank 7 gives 9,000,000 - 7 × 431,000 =
            // 5,983,000 points and, as 7 % 5 is 2, profile 1003. Scores fall as the rank number
            // grows, and the five profiles repeat in turn.
            static RankingItem.Params Row(int rank) => new()
            {
                rank = rank, nickname = "Pico", score = 9_000_000 - 431_000 * rank,
                profilePath = ViewControl.ToProfilePath(1001 + rank % 5),
            };
            Put(static () => LobbyEventButton.Make().MiddleAt(0.5f, 0.5f, 80, 120)).Get<LobbyEventButton>()!
                .Refresh(LobbyEventButton.STATE.New, "", [InventoryControl.FindToGroupItem(2)!.GroupEmblemPath!], DateTime.MaxValue);
            LobbyMemberView member = Put(static () => LobbyMemberView.Make(112).MiddleAt(0.5f, 0.5f, 210, 120)).Get<LobbyMemberView>()!;
            member.Refresh(new(ViewControl.ToProfilePath(1002)!, 150, 30));
            member.voiceText.Text = GroupControl.Find(1)!.Name;
            Put(static () => LobbyMonthlyAchievementView.Make().MiddleAt(0.5f, 0.5f, 360, 90))
                .Get<LobbyMonthlyAchievementView>()!.RefreshMonthlyAchievement(new("7"));
            CardPackView pack = Put(static () => CardPackView.Make(110, 110).MiddleAt(0.5f, 0.5f, 500, 110)).Get<CardPackView>()!;
            pack.Refresh(CardPackView.TYPE.Normal, isReflection: true);
            pack.UpdateImage(CardStoreControl.DisplayList[0].IconPath, null);
            SceneObject slides = SceneObject.WithRect("Slides", top).Sized(400, 225).MiddleAt(0.5f, 0.5f, 230, -58);
            ChangeBackgroundView.AddTo(slides.Add(new RawImage { Texture = Texture.White })).Play(MyLobbyControl.MyEquipBGList, 60);

            // Builds a widget through Templates.Make under the popup root and returns its scene
            // object. Callers then fetch the component with Get in order to fill it, so it has to
            // be filled after it is made.
            SceneObject Put(Func<Component> piece) => Templates.Make(() => piece().Object, top);
        });
    }
}
