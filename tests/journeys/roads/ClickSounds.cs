/*
 * Checks the exact sounds of single presses, row by row from a table. Each row has a road that
 * brings up the screen, a press, and the sounds expected from that press alone, where an empty
 * list means silence. The road runs and settles before SoundsOf carries out the press, so whatever
 * a road needs belongs in the road and not in the press. The local functions at the end are the
 * roads and presses that take more than one call.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.Lobby;
using Glimmerix.Stores;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Tests;

/// <summary>What presses sound like where a popup decides that by itself.</summary>
public sealed class ClickSounds
{
    [Fact]
    public void EachPressMakesItsOwnSoundOnce()
    {
        using var game = GameRun.Seasoned();
        (string Name, Action Road, Action Press, string[] Sounds)[] presses =
        [
            ("chosen tab", () => game.Go("BtnBackgrounds"), Touch("TabAll"), [SOUND_SELECT]),
            ("chosen filter", () => game.Go("BtnBackgrounds", "BtnSort"), Touch("SortAll"), [SOUND_SELECT]),
            ("chosen page of a pass", () => game.Go("BtnStarPass", "0"), Touch("TabRewards"), [SOUND_SELECT]),
            ("other page of a pass", () => game.Go("BtnStarPass", "0"), Touch("TabMissions"), [SOUND_SELECT]),
            ("chosen week of a pass", () => game.Go("BtnStarPass", "0", "TabMissions"), Touch("Week0"), []),
            ("back from a card", ChooseCard, Touch("BtnCancel"), [SOUND_CLOSE]),
            ("groups, beside a card", ChooseCard, Touch("BtnGroups"), [SOUND_CLOSE]),
            ("later", ChooseCard, Touch("BtnLater"), [SOUND_CLOSE]),
            ("X of the cards", ChooseCard, Touch("BtnX"), [SOUND_CLOSE]),
            ("groups", ChooseGroup, Touch("BtnGroups"), [SOUND_CLOSE]),
            ("back from the cards", ChooseGroup, game.Back, [SOUND_CLOSE]),
            ("back from diamonds for duplicates", OpenDuplicates, game.Back, [SOUND_SELECT]),
            ("X of diamonds for duplicates", OpenDuplicates, Touch("BtnX"), [SOUND_SELECT]),
            ("back from a warning of duplicates", () => ViewControl.OpenDuplicateRewardNoticePopup([], null), game.Back, [SOUND_CANCEL]),
            ("X of the play time", static () => PlaytimeAttendanceAssist.Open(null), Touch("BtnX"), [SOUND_SELECT]),
            ("back from picture and background", OpenPicture, game.Back, [SOUND_CANCEL]),
            ("free diamonds", () => game.OpenStore(), Touch("BtnOfferwall"), [SOUND_SELECT]),
            ("free diamonds, on their own page", () => game.OpenStore(3004), Touch("BtnOfferwall"), []),
            ("free diamonds, while there are none", OpenStoreWithoutFreeDiamonds, Touch("BtnOfferwall"), [SOUND_SELECT]),
            ("premium box", () => CollectEventAssist.Open(null), OpenBox, [SOUND_COLLECT_BOX_PREMIUM]),
            ("X of a playing video", game.PlaySongVideo, Touch("BtnX"), []),
        ];
        game.WalkEach(presses, press =>
        {
            press.Road();
            game.Settle();
            // The lists must match in number and order, so a sound played twice fails just as a
            // wrong or missing one does.
            Assert.Equal(press.Sounds, GameRun.SoundsOf(press.Press));
            game.Settle();
        });

        // Gives back an action instead of touching at once, because the table is built before any
        // of its screens is open.
        Action Touch(string control) => () => game.Touch(control);

        void ChooseGroup()
        {
            game.TakeFromPost("EventChoice S #1");
            game.PickGroup("Oktavel");
            game.WaitForPopup<EventSelectCardPopup>();
        }

        // Goes through the choice of a group first, then picks a card. Rows that start from
        // ChooseGroup press with no card picked, which is how the table tells "groups, beside a
        // card" from "groups".
        void ChooseCard()
        {
            ChooseGroup();
            game.PickCard(0, 0);
        }

        static void OpenDuplicates() => ViewControl.OpenDuplicateRewardSupPopup(null);

        static void OpenPicture() =>
            ViewControl.OpenPopup<ProfileEquipmentPopup>(new ProfileEquipmentPopup.Params { isTutorial = true });

        // The free diamonds are closed only once the store is open, so the button is pressed on a
        // store that is already showing.
        void OpenStoreWithoutFreeDiamonds()
        {
            game.OpenStore();
            FreeDiamondStoreControl.Close();
        }

        // This whole sequence counts as one press. What BtnFree and the opening popup have set off
        // is stopped before the box is touched, and the two touches together may give only the one
        // premium sound.
        void OpenBox()
        {
            game.Touch("BtnFree");
            game.WaitForPopup<CollectEventOpenPopup>();
            game.Settle();
            SoundFx.StopAll();
            game.Touch("BtnTouch");
            game.Touch("BtnTouch");
        }
    }
}
