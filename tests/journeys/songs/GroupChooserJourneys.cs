/*
 * Opens the group and picture choosers through ChangeGroupAssist and checks their tiles, their
 * mark and what they answer. Each test starts a seasoned game, passes Answer as the callback, and
 * compares the collected answers once the choosers are closed. Tiles reads the names in the order
 * shown, so a place in its result is also an index into the popup's tiles. Names are looked up in
 * the game's data, so a game has to be running first.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>The choosers of a group, opened over the lobby.</summary>
public sealed class GroupChooserJourneys
{
    /// <summary>
    /// Day and Night belong to one major group and share its tile in the outer chooser, while the
    /// other three have tiles of their own.
    /// </summary>
    const int Lumivane = 1, Tidekin = 2, Plumwick = 3, Day = 9, Night = 10;

    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty every time.
    /// </summary>
    readonly List<(bool IsOk, int Code)> answers = [];

    static string Major => MajorGroupControl.Find(GroupControl.Find(Night)!.MajorGroupCode)!.Name;
    static string Name(int group) => GroupControl.Find(group)!.ProfileGroupName;

    void Answer(bool isOk, int code) => answers.Add((isOk, code));

    static string[] Tiles(GameRun game)
    {
        game.Settle(0.4);
        return [.. game.WaitForPopup<ChangeGroupPopup>().tiles.Items.Select(static tile => GroupTiles.FaceOf(tile).profileName!.Text)];
    }

    [Fact]
    public void AMajorGroupOpensItsOwnChooserAndTheAnswerComesOnce()
    {
        using var game = GameRun.Seasoned();
        ChangeGroupAssist.Open(Night, Answer);
        game.Touch(Major);
        Assert.Equal([Name(Day), Name(Night)], Tiles(game));
        // Night is the second tile inside, so the mark is at index 1.
        Assert.Equal((Major, 1), (Popup.Focused!.TitleString, ((ChangeGroupPopup)Popup.Focused).SelectedIndex));
        game.Back();
        game.Touch(Major);
        game.Touch(Name(Day));
        game.Settle();

        ChangeGroupAssist.Open(Tidekin, Answer);
        // Touching the group that is already chosen answers false with its own code, as "no
        // change".
        game.Touch(Name(Tidekin));
        game.Settle();

        // The listed groups keep their order, behind the tile for all.
        ChangeGroupAssist.Open(isAll: true, Tidekin, [Plumwick, Night, 404, Day, Lumivane], Answer);
        // Night stands under its major group, the unknown 404 is left out, and Day adds no second
        // tile because that major group is already there.
        Assert.Equal([LocaleControl.GetString(LocaleCodes.COMMON_ALL), Name(Plumwick), Major, Name(Lumivane)], Tiles(game));
        game.Touch(LocaleCodes.COMMON_ALL);
        game.Settle();

        Assert.Equal([(true, Day), (false, Tidekin), (true, ChangeGroupAssist.NoGroup)], answers);
        Assert.Equal(0, Popup.OpenCount);
    }

    [Fact]
    public void AmongFavouritesOnlyTheyCanBePicked()
    {
        using var game = GameRun.Seasoned();
        GroupControl.SetFavoriteList([Tidekin, Night]);
        LoginControl.IsFavoriteSort = true;
        ChangeGroupAssist.Open(ChangeGroupAssist.NoGroup, Answer, isInteractable: true);
        string[] names = Tiles(game);
        SceneObject[] tiles = ((ChangeGroupPopup)Popup.Focused!).tiles.Items;
        // Night is a favourite, which makes the tile of its major group pickable. Order sorts by
        // name, so the expected names are in alphabetical order and not in that of the tiles.
        Assert.Equal([Major, Name(Tidekin)], names.Where((_, place) => tiles[place].Get<Button>()!.Interactable).Order());
    }

    [Fact]
    public void ThePictureChooserMarksThePlayersGroupAndTheFirstOneCannotBeLeft()
    {
        using var game = GameRun.Seasoned();
        int worn = UserControl.ProfileCode = ProfileControl.Map.Values.First(static profile => profile.GroupCode == Night).Code;
        ChangeGroupAssist.Open(isCancellable: true, Answer);
        Assert.Equal(Major, Tiles(game)[((ChangeGroupPopup)Popup.Focused!).SelectedIndex]);
        game.Back();
        game.Settle();
        // Leaving answers false with the code of the picture worn, not with that of a group.
        Assert.Equal([(false, worn)], answers);

        ChangeGroupAssist.Open(isCancellable: false, Answer);
        // Called only for its wait; the names aren't needed.
        Tiles(game);
        game.Back();
        Assert.True(Popup.Focused is ChangeGroupPopup { IsOpened: true, BtnXVisible: false, SelectedIndex: ChangeGroupPopup.NoIndex });
    }

    [Fact]
    public void APictureChosenInsideAMajorGroupMarksThatGroupInTheChooserAbove()
    {
        using var game = GameRun.Seasoned();
        ChangeGroupAssist.Open(isCancellable: true, Answer);
        int major = Array.IndexOf(Tiles(game), Major);
        // Held on to, because Popup.Focused moves on to the popups opened above it.
        var top = (ChangeGroupPopup)Popup.Focused!;
        game.Touch(Major);
        // Night's pictures are opened, left and opened again, so the inner chooser must still work
        // after a return.
        game.Touch(Name(Night));
        game.WaitForPopup<ChangeProfileNewPopup>();
        game.Back();
        game.WaitForPopup<ChangeGroupPopup>();
        game.Touch(Name(Night));
        game.WaitForPopup<ChangeProfileNewPopup>();
        game.Touch("EachArtist0/Name");
        game.WaitForPopup<ProfileEquipmentPopup>();
        int before = top.SelectedIndex;
        game.Touch("BtnOk");

        game.WaitUntil(() => top.SelectedIndex != before, "The new mark");
        Assert.Equal(major, top.SelectedIndex);
        game.Settle();
        // Assert.Single runs first, so answers[0] exists when the picture's group is looked up.
        Assert.Equal((true, Night), (Assert.Single(answers).IsOk, ProfileControl.Map[answers[0].Code].GroupCode));
    }
}
