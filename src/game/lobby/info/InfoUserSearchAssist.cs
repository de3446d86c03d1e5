/*
 * Runs the search for other players: Open shows a popup with a name field, TrySearch sends the
 * name to the server, and ShowPlayers lists the answer in the same popup. Choosing a player hides
 * the popup while that player's card is open, and either brings it back or closes it, depending on
 * how the card ends. The flow object lives as long as one opening and carries only isChangeScene
 * from the card to the callback given to Open.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Finds players by a part of their name, and opens their cards.</summary>
public sealed class InfoUserSearchAssist
{
    static readonly NoticeTexts texts = new(0, NEW_INFO_POP_USER_SEARCH, 0, NEW_INFO_POP_USER_SEARCHING);

    /// <summary>
    /// Set when a player's card ends, and read when the search popup closes.
    /// </summary>
    bool isChangeScene;

    // One more than the longest name: letters that are put together from several keys need room while they are typed.
    static int LongestInput => LoginControl.NicknameMaxLength + 1;

    /// <param name="completeCallback">Gets whether the player has gone to another screen from the card of a found player.</param>
    public static void Open(Action<bool> completeCallback)
    {
        // A new flow for each opening, so isChangeScene starts as false.
        var flow = new InfoUserSearchAssist();
        // While the player types, IsValid switches the OK button; when typing ends, Tidy cuts and
        // filters the text. The last callback runs when the popup closes, so it reads the flag
        // only then.
        ViewControl.OpenPopup<InfoUserSearchPopup>(texts.Into(new InputPopup.Params
        {
            isAutoDisableIfEmpty = true,
            defaultInputValues = [new(LongestInput, "", Say(NEW_INFO_POP_USER_SEARCH_DESC))],
            updateCallback = [static (popup, text) => popup.BtnOkEnable = IsValid(text)],
            endEditCallback = [static (popup, text) => popup.InputString = Tidy(text)],
            tryConfirmCallback = flow.TrySearch,
        }), (_, _) => completeCallback(flow.isChangeScene));
    }

    /// <summary>
    /// Accepts one letter more than a name may have, in line with the field's limit. If the longest
    /// name had 10 letters, 11 would still pass here, and Tidy would cut them to 10.
    /// </summary>
    static bool IsValid(string text) =>
        text.IsValidLength(LoginControl.NicknameMinLength, LongestInput) && !text.Any(char.IsWhiteSpace) && !text.IsHasSymbols();

    /// <summary>
    /// Cuts before filtering. Math.Min keeps the range inside a shorter text, and a null from the
    /// filter becomes an empty string.
    /// </summary>
    static string Tidy(string text) => InputControl.Filtering(text[..Math.Min(text.Length, LoginControl.NicknameMaxLength)]) ?? "";

    /// <summary>Searches for the name. Returns whether the popup closes.</summary>
    bool TrySearch(InputPopup input)
    {
        if (!IsValid(input.InputString))
            return true;

        // The cast holds because Open shows this flow only with InfoUserSearchPopup.
        var popup = (InfoUserSearchPopup)input;
        UserControl.SearchUser(popup.InputString, LoadingIndicator.Until((int result, List<SearchUserInfo>? found) =>
        {
            if (!result.IsOk)
            {
                ApiExceptControl.Except(0, null);
                return;
            }

            // A null or empty answer gives the notice. An empty list is still passed on below, so
            // it clears the players of an earlier search.
            if (found is not { Count: > 0 })
                Toast.Tell(NEW_INFO_POP_USER_SEARCH_RESULT_NONE);
            // The player may have closed the popup before the answer came.
            if (found != null && popup.IsAlive())
                popup.ShowPlayers(found, player => OpenPlayer(popup, player));
        }));
        // The popup stays open, since the answer is shown in it.
        return false;
    }

    /// <summary>
    /// Hides the popup instead of closing it, so the found players are still listed on return. The
    /// flag must be set before Close, because closing runs the callback that reads it.
    /// </summary>
    void OpenPlayer(Popup popup, SearchUserInfo player)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        popup.Hide();
        LeagueUserInfoAssist.Open(player.objectID, LeagueUserInfoAssist.TYPE.Weekly, isClose =>
        {
            isChangeScene = isClose;
            if (isChangeScene)
                popup.Close();
            else
                popup.Show();
        });
    }
}

/// <summary>A field for a name, above the players who were found.</summary>
public sealed class InfoUserSearchPopup : InputPopup
{
    const float ListHeight = 288, RowHeight = 60, Gap = 12;

    public TileGrid list = null!;
    public SceneObject empty = null!;
    public Label searchViewDefaultText = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<InfoUserSearchPopup>(
        "Custom/Popup_Info_UserSearch", PopupWidth.Medium, static (frame, popup) =>
    {
        // Two rows of players fit beside each other, with one gap between them.
        float width = frame.InnerWidth, half = (width - Gap) / 2;
        popup.searchViewDefaultText = Text.Body(color: Palette.InkQuiet).Sized(width - 48, 52).MiddleAt(0.5f, 0.5f, 0, -64);
        popup.input = [Tickets.Field(width - 152 - Gap, height: 52)];
        popup.list = TileGrid.Make(() => Row(half), new Vector2(half, RowHeight), width, ListHeight).At(0.5f, 1);
        // Lies in the same box as the list and is visible only while there are no players.
        popup.empty = Tickets.Tile("Empty", width, ListHeight, Scenery.SplitDisc(52, Palette.Sky, Palette.Mint).MiddleAt(0.5f, 0.5f, 0, 28),
            Pieces.Icon("Magnify", size: 56).MiddleAt(0.5f, 0.5f, 0, 28), popup.searchViewDefaultText);
        popup.btnOk = new ButtonCache(Buttons.Primary(width: 152, height: 52).Named("BtnOk").Object);
        // The field and its own OK button stand in for the frame's message and button row.
        frame.MessageBase.Active = frame.Buttons.Active = false;
        frame.Insert(
            Pieces.Row("Search", Gap, popup.input[0].Object, popup.btnOk.gameObject!).Sized(width, 56).High(56),
            Pieces.Box("Found", popup.empty, popup.list.Object).Sized(width, ListHeight).High(ListHeight));

        static SceneObject Row(float width)
        {
            // The face ends at 12 + 48 = 60 and the name starts at 68. Its width of width - 80
            // leaves 12 at the right.
            SceneObject row = Tickets.Tile("Player", width, RowHeight,
                Faces.Profile(48).At(0, 0.5f, Gap), Faces.NickName(width - 80, 28, static () => Text.Row()).At(0, 0.5f, 68));
            // The button uses the tile's image as its target, so the image has to take touches.
            row.Get<Image>()!.Touchable = true;
            return row.Add(new Button { TargetGraphic = row.Get<Image>() }).Object;
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        searchViewDefaultText.Text = Say(NEW_INFO_POP_USER_SEARCH_TIP);
        // Starts with no players, so the tip is visible before the first search.
        ShowPlayers([], onClickSlot: null);
    }

    /// <summary>
    /// Shows the players, or the empty tile if there are none.
    /// </summary>
    public void ShowPlayers(List<SearchUserInfo> players, Action<SearchUserInfo>? onClickSlot)
    {
        empty.Active = players.Count == 0;
        list.Fill(players.Count, (i, row) =>
        {
            row.GetInTree<Profile>()!.UpdateFace(ViewControl.ToProfilePath(players[i].ProfileImage));
            row.GetInTree<NickName>()!.SetNickName(SpecialUserControl.GetNickNameParam(players[i].nickname, 0));
            // Assigned, not added, so filling a row again replaces its former handler.
            row.Get<Button>()!.Clicked = () => onClickSlot?.Invoke(players[i]);
        });
    }
}
