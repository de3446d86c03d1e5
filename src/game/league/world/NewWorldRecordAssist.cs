/*
 * Opens the world record popup for the selected song and supplies its pages while it is open. Open
 * leads through Start to a first Load, and the popup appears only once that page is ready. From
 * then on the popup's events come back through Bind: the arrows load another season, while the
 * window buttons and the card lists change what is held here and refresh. The popup reads the
 * current page and window through functions, so both have to be set before it is refreshed.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.League.NewWorldRecordPopup;

namespace Glimmerix.League;

/// <summary>Shows the world records of the chosen song, a page for each season.</summary>
public sealed class NewWorldRecordAssist
{
    /// <param name="isAll">Whether the popups below are to close too.</param>
    public delegate void CompleteCallback(bool isAll);

    readonly MusicControl.Data musicData;
    readonly CompleteCallback completeCallback;

    /// <summary>The seasons, oldest first. If none is running, the last page says so.</summary>
    readonly List<short> seasonCodes = WorldRecordControl.GetWorldRecordCodes(RecordControl.MaxRecrodYear);

    WorldRecordPage page = null!;
    ActiveWindow activeWindow;

    NewWorldRecordAssist(MusicControl.Data song, CompleteCallback callback) => (musicData, completeCallback) = (song, callback);

    public static void Open(CompleteCallback callback)
    {
        if (GameControl.SelectedMusic is { } song)
            new NewWorldRecordAssist(song, callback).Start();
        else
            callback(isAll: false);
    }

    void Start()
    {
        short running = (short)RecordControl.GetCurrentWorldRecordCode();
        if (running == WorldRecordControl.NoSeason || seasonCodes.Count == 0)
            seasonCodes.Add(WorldRecordControl.NoSeason);
        // The popup starts at the last entry of seasonCodes, so the page that is loaded first has
        // to belong to that entry. When no season is running, NoSeason has just been appended and
        // is loaded here without a request.
        Load(running, OpenWorldRecordPopup, failed: () => completeCallback(isAll: false));
    }

    /// <summary>Loads a season's page. <paramref name="loaded"/> isn't called if the scene has changed meanwhile.</summary>
    void Load(short season, Action loaded, Action? failed = null)
    {
        if (season == WorldRecordControl.NoSeason)
        {
            page = new WorldRecordPage(musicData);
            loaded();
            return;
        }

        // Taken before the requests, so that the last answer can tell whether the scene has
        // changed since.
        int generation = SceneControl.Generation;
        LoadingIndicator.Active();
        RecordControl.GetMyWorldRecords((result, records, rank, _, achievementCount, _) =>
        {
            if (!result.IsOk)
            {
                Fail();
                return;
            }

            MusicRankingControl.LoadRankData(musicData.Code, season, MusicRank.Type.Full, ranking =>
            {
                if (generation != SceneControl.Generation)
                    return;
                // A failed download also arrives as an ordinary callback, only with an empty
                // ranking, so it has to be told apart here.
                if (ranking.IsMissing)
                {
                    Fail();
                    return;
                }

                // Only a complete load replaces the page. If turning to another season fails, the
                // old page stays, and so does the popup's index, which moves only in loaded.
                page = new WorldRecordPage(musicData, season, ranking.List, records?.FirstOrDefault(), rank, achievementCount);
                AssetControl.PreloadBusy([.. page.Pictures], loaded);
            });
        }, (short)musicData.Code, season);

        void Fail()
        {
            LoadingIndicator.Complete();
            ViewControl.OpenGetRecordErrorPopup(failed);
        }
    }

    void OpenWorldRecordPopup()
    {
        NoticeTexts header = Notices.Stock(PopupCodes.WORLD_RECORD_POPUP).OnlyHeader();
        ViewControl.OpenPopup<NewWorldRecordPopup>(header.Into(new NewWorldRecordPopup.Params
        {
            musicParam = ViewControl.GetAlbumItemViewData(musicData, shared: null),
            imagePath = musicData.ImagePath, worldRecordSeasonCodes = seasonCodes, isHelpActive = HelpControl.IsEnableHelp,
            page = () => page, activeWindow = () => activeWindow, showUserInfo = ShowUserInfo,
        }), (_, _) => completeCallback(isAll: false), Bind);
    }

    void Bind(NewWorldRecordPopup popup)
    {
        // The popup hides the arrow at either end, which keeps index - 1 and index + 1 within the
        // list. With three seasons it opens at 2; Left then loads entry 1, and OnLeft moves the
        // index there.
        popup.OnPress(EVENT.Left, (int index) => Load(seasonCodes[index - 1], popup.OnLeft));
        popup.OnPress(EVENT.Right, (int index) => Load(seasonCodes[index + 1], popup.OnRight));
        popup.OnPress(EVENT.RewardView, () => Show(ActiveWindow.Reward));
        popup.OnPress(EVENT.WorldRecordView, () => Show(ActiveWindow.WorldRecrd));
        popup.OnPress(EVENT.OpenCardList, (int row) =>
        {
            page.OpenCardList(row);
            popup.Refresh();
        });
        popup.OnPress(EVENT.Guide, () => LeagueAssist.OpenGuide(popup, GuideType.WorldRecord));
        popup.On(EVENT.AllClose, () =>
        {
            SoundFx.Play(Popup.CancelSound);
            popup.Abort();
            completeCallback(isAll: true);
        });

        void Show(ActiveWindow window)
        {
            // The window is kept here and not in the page, so it stays the same when another
            // season is loaded.
            activeWindow = window;
            popup.Refresh();
        }
    }

    static void ShowUserInfo(long objectID, Popup pop)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Hidden and not closed, so that the popup can come back if the user's info ends without a
        // change of scene.
        pop.Hide();
        LeagueUserInfoAssist.Open(objectID, LeagueUserInfoAssist.TYPE.Weekly, isChangeScene =>
        {
            if (isChangeScene)
                Popup.CloseAll(isAbort: false);
            else
                pop.ShowIfOpen();
        });
    }
}
