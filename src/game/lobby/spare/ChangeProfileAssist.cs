/*
 * Lets the player pick a profile picture from the artists that allow it, and reports the outcome
 * through one callback. Open preloads the pictures, shows the popup and, on a confirmed choice,
 * passes the artist to Wear, which requests the change. The callback gets true with the new code
 * only if that request succeeds; otherwise it gets false with the code that was passed in.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>The choice of a member as the player's picture in one step, among all groups.</summary>
public static class ChangeProfileAssist
{
    static readonly NoticeTexts texts =
        new(SELECT_PROFILE_POP_ICON, SELECT_PROFILE_POP_TITLE, SELECT_PROFILE_POP_MSG, SELECT_PROFILE_POP_BTN1, SELECT_PROFILE_POP_BTN2);

    /// <param name="code">The member whose picture the player has afterwards.</param>
    public delegate void CompleteCallback(bool isOk, int code);

    public static void Open(int code, bool isCancellable, CompleteCallback callback)
    {
        // The popup returns an index, which is looked up in this same list, so both must keep one
        // order. If the code is not in it, selectedIndex starts at -1.
        List<ArtistControl.Data> artists = [.. ArtistControl.Map.Values.Where(static artist => artist.IsProfileImage)];
        ChangeProfilePopup.Params p = (isCancellable ? texts : texts.WithCancel(0)).Into(new ChangeProfilePopup.Params
        {
            useBtnX = isCancellable, backBtnLock = !isCancellable, useRestore = isCancellable, artists = artists,
            selectedIndex = artists.FindIndex(artist => artist.Code == code),
        });
        AssetControl.PreloadBusy(artists.ConvertAll(static artist => artist.ProfileImagePath), () =>
            ViewControl.OpenPopup<ChangeProfilePopup>(p, (popup, result) =>
            {
                if (result.isOk)
                    Wear(artists[popup!.SelectedIndex]);
                else
                    callback(false, code);
            }));

        void Wear(ArtistControl.Data artist) => UserControl.ChangeProfileImage(artist, LoadingIndicator.Until(result =>
        {
            bool isOk = result.IsOk;
            callback(isOk, isOk ? artist.Code : code);
        }));
    }
}
