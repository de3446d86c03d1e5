/*
 * Opens the record popup for the selected song once everything it draws has been loaded, in a
 * chain of callbacks: this year's records, then the reward tiers and their icons, then the song's
 * picture. The popup reads all of this straight from shared state while it builds, so OpenPopup
 * has to come last. Turning a page uses the same Fetch, and redraws only in its callback, because
 * RecordControl.myRecords holds a single year at a time.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>Shows the chosen song's best score of each month, year by year, and what a month of cleared songs earns.</summary>
public static class MyRecordInfoAssist
{
    static string ThisYear => TimeControl.CurrentTime.Year.ToString(CultureInfo.InvariantCulture);

    public static void Open(Action? callback)
    {
        if (GameControl.SelectedMusic is not { } song || !GameControl.IsPriorCleared(song))
            return;

        // No popup is open at this point, so a failure has nothing to close and only shows the
        // error.
        Fetch(song, ThisYear, open: null, () =>
        {
            RecordControl.CheckMonthlyAchievementTime();
            MyRecordRewardAssist.LoadTiers(() => AssetControl.PreloadBusy([song.ImagePath], () => OpenPopup(song, callback)));
        });
    }

    /// <param name="open">An open popup, which is closed if the records can't be loaded.</param>
    static void Fetch(MusicControl.Data song, string year, Popup? open, Action then) =>
        RecordControl.GetMyRecords(LoadingIndicator.Until(result =>
        {
            if (result.IsOk)
            {
                then();
                return;
            }

            open?.Close();
            ViewControl.OpenGetRecordErrorPopup(null);
        }), song.Code, year);

    static void OpenPopup(MusicControl.Data song, Action? callback)
    {
        // GetYears can return an empty list, for instance when the account's year lies after the
        // clock's year. Falling back to this year keeps the list non-empty, so that its last index
        // is valid and matches the records just fetched.
        List<string> years = RecordControl.GetYears() is { Count: > 0 } known ? known : [ThisYear];
        MyRecordInfoPopup.Params p = Notices.Stock(PopupCodes.MY_RECORD_POPUP).OnlyHeader()
            .Into(new MyRecordInfoPopup.Params { song = song, years = years });
        ViewControl.OpenPopup<MyRecordInfoPopup>(p, (_, _) => callback?.Invoke(), popup =>
        {
            popup.OnPress(MyRecordInfoPopup.EVENT.Left, () => Turn(-1));
            popup.OnPress(MyRecordInfoPopup.EVENT.Right, () => Turn(1));
            popup.OnPress(MyRecordInfoPopup.EVENT.Reward, () => popup.ShowRewards(true));
            popup.OnPress(MyRecordInfoPopup.EVENT.MyRecord, () => popup.ShowRewards(false));
            popup.OnPress(MyRecordInfoPopup.EVENT.Guide, () =>
            {
                popup.Hide();
                GuideAssist.Open(GuideType.MyRecord, _ => popup.Show());
            });
            popup.OnPress(MyRecordInfoPopup.EVENT.WordRecord, () =>
            {
                // Hidden and not closed, so that its page is still there when the other view
                // reports false.
                popup.Hide();
                NewWorldRecordAssist.Open(isClosed =>
                {
                    if (isClosed)
                        popup.Close();
                    else
                        popup.Show();
                });
            });

            void Turn(int by)
            {
                // PageIndex itself moves only in ShowYear, after the load. With three years and
                // page 2 open, -1 loads years[1], while 1 gives page 3 and is ignored.
                int page = popup.PageIndex + by;
                if (page >= 0 && page < years.Count)
                    Fetch(song, years[page], popup, () => popup.ShowYear(page));
            }
        });
    }
}
