/*
 * Runs the player's own info card from loading to closing, with one InfoAssist for each opening.
 * Open fetches the statistics and preloads the background, then OpenInfoPopup opens the popup and
 * connects its buttons. A side flow hides the card and later shows it again, or ends in Leave,
 * which closes it because another scene or the store takes over. The two parameter objects are
 * static, so the sharing flow can draw the same card, and they are cleared on closing.
 */
using System.Globalization;
using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.Lobby;

/// <summary>Shows the player's info card, which other players see, too.</summary>
public sealed class InfoAssist(InfoAssist.CompleteCallback? completeCallback)
{
    static readonly NoticeTexts texts = new(INFO_POP_ICON, INFO_POP_TITLE_MY, 0, COMMON_OK);

    /// <param name="isChangeScene">Whether the card has closed because another screen takes over.</param>
    public delegate void CompleteCallback(bool isChangeScene);

    /// <summary>
    /// Set once the popup has loaded. The handlers that use it are connected only after that.
    /// </summary>
    InfoPopup mPopup = null!;
    /// <summary>
    /// Set by Leave and read when the popup closes. It stays false if the player simply closes the
    /// card.
    /// </summary>
    bool isChangeScene;

    /// <summary>Whether the player has gone from the card to the card book, which opens the card again on the way back.</summary>
    public static bool SavedInfoPopup { get; set; }

    /// <summary>What the open card shows.</summary>
    public static InfoBasicView.Params? InfoBasicParams { get; private set; }
    /// <summary>
    /// Both objects are replaced when the popup asks for its parameters, and both are null after it
    /// closes. InfoCaptureShareAssist reads them while the card is hidden.
    /// </summary>
    public static InfoStatisticsView.Params? InfoStatisticsParams { get; private set; }

    public static void Open(CompleteCallback? callback)
    {
        SavedInfoPopup = false;
        LoadingIndicator.Active();
        // The popup opens only after the statistics have been answered and the preload is done,
        // since its parameters are read from UserControl. A background that isn't found is passed
        // as null.
        UserControl.GetMyStatistics(_ => AssetControl.PreloadBusy(
            [LobbyBgDataControl.Find(UserControl.LeaderBackground)?.BgImageLarge], new InfoAssist(callback).OpenInfoPopup));
    }

    /// <summary>
    /// The popup gets the methods and not finished values, so each call reads the player's current
    /// data.
    /// </summary>
    void OpenInfoPopup() => ViewControl.OpenPopup<InfoPopup>(
        texts.Into(new InfoPopup.Params { getInfoBasicParams = GetInfoBasicParams, getInfoStatisticsParams = GetInfoStatisticsParams }),
        (_, _) =>
        {
            (InfoBasicParams, InfoStatisticsParams) = (null, null);
            completeCallback?.Invoke(isChangeScene);
        },
        loaded =>
        {
            mPopup = loaded;
            Away(mPopup, InfoPopup.EVENT.GUIDE, () => GuideAssist.Open(GuideType.MyInfo, _ => mPopup.Show()));
            Away(mPopup, InfoPopup.EVENT.SEARCH, () => InfoUserSearchAssist.Open(OnSearchClosed));
            Away(mPopup, InfoPopup.EVENT.SHARE, () => InfoCaptureShareAssist.Open(mPopup.Show));
            Away(mPopup.infoBasic, InfoBasicView.EVENT.Edit, () => EditAssist.Open(OnEdited));
            mPopup.infoStatistics.OnPress(InfoStatisticsView.EVENT.CardBook, OnCardBook);
        });

    /// <summary>
    /// Hides the card before the flow starts. The flow has to end in mPopup.Show or Leave, or the
    /// card stays open but hidden.
    /// </summary>
    void Away<T>(View view, T key, Action flow) where T : struct => view.OnPress(key, () =>
    {
        mPopup.Hide();
        flow();
    });

    void Leave()
    {
        // Set before Close, because the closing callback passes it on.
        isChangeScene = true;
        mPopup.Close();
    }

    void OnSearchClosed(bool hasLeft)
    {
        if (hasLeft)
            Leave();
        else
            mPopup.Show();
    }

    void OnEdited(bool goToBGStore, bool goToInven)
    {
        // Without a destination the card comes back with the edited values. If both flags are set,
        // the store wins, as it is tested first.
        if (!goToBGStore && !goToInven)
        {
            mPopup.Show();
            mPopup.RefreshEdit();
            return;
        }

        Leave();
        if (goToBGStore)
        {
            // Declared outside the call because the closing callback needs the popup that the
            // loading callback delivers. It is still null if the store closes before that.
            Popup? store = null;
            StoreAssist.Open(StorePopup.TYPE.BGStore, () =>
            {
                // If the player uses something that they have bought there, the store closes by itself, and they stay with the cards.
                if (SceneControl.SceneId != SCENE.Inventory || store is null or { IsX: true })
                    GoTo(SCENE.Lobby, null);
            }, loaded =>
            {
                store = loaded;
                // Waits until the store has loaded, so that the store can be the one popup left
                // open.
                PopupRoot.Instance?.ClosePopupForce_Except<StorePopup>();
            });
            return;
        }

        GoTo(SCENE.Inventory, static () =>
        {
            SceneControl.ForceSetPrevScene(SCENE.Lobby);
            PopupRoot.Instance?.ClosePopupForce();
        });
    }

    /// <summary>
    /// In the wanted scene already, nothing is loaded and arrived runs at once. Otherwise it runs
    /// when the scene has opened.
    /// </summary>
    static void GoTo(SCENE scene, Action? arrived)
    {
        if (SceneControl.SceneId == scene)
        {
            arrived?.Invoke();
            return;
        }

        LoadingIndicator.Active();
        SceneControl.OpenScene(scene, () => arrived?.Invoke());
    }

    void OnCardBook()
    {
        CardBookControl.SharedInfo = CardBookControl.MyInfo;
        CardBookControl.SharedInfo?.Sort();
        LoadingIndicator.Active();

        // Set between the scenes, since a card book that is already open resets it when it closes.
        SceneControl.OpenScene(SCENE.CardBook, changing: static () => SavedInfoPopup = true);
        Leave();
    }

    internal static InfoBasicView.Params GetInfoBasicParams()
    {
        var p = new InfoBasicView.Params
        {
            isEditVisible = true, isLeagueVisible = true, trophyIndex = (int)LeagueControl.LeagueClass, className = LeagueControl.ClassName,
            useTrophyLight = LeagueClassView.HasLight((int)LeagueControl.LeagueClass), statusDesc = UserControl.StatusMessage,
            topInfoColor = InfoCards.ToColor(UserControl.InfoPopupTopColor),
            bottomInfoColor = InfoCards.ToColor(UserControl.InfoPopupBottomColor),
        };
        // Name, picture and special code come from the league's ranking entry, or from the arena's
        // if there is none. Without either, the name stays empty and the picture null.
        if (((Ranked?)LeagueControl.MyRanking ?? ArenaControl.MyRanking) is { } entry)
        {
            p.profilePath = ViewControl.ToProfilePath(entry.ProfileCode);
            p.nickname = entry.Name;
            p.specialUserCode = entry.SpecialUserCode;
        }

        p.SetMainCard(InventoryControl.FindToCardItem(UserControl.LeaderCard));
        p.SetMainBackground(UserControl.LeaderBackground);
        int theme = UserControl.LeaderTheme;
        // The group is found through the theme's first card. A negative theme, a theme without
        // cards or an unknown group leaves the theme section empty, and OfType drops missing
        // cards.
        if (theme >= 0 && CardControl.FindThemeToCardList(theme) is [var first, ..]
            && InventoryControl.FindToGroupItem(first.GroupCode) is { } deck)
            p.SetMainTheme(theme, deck.EachThemeBestCardItemList.GetValueOrDefault(theme)?.OfType<InventoryControl.CardItem>() ?? []);

        return InfoBasicParams = p;
    }

    /// <summary>Also sends figures that only the device knows to the server, so that other players see them.</summary>
    static InfoStatisticsView.Params GetInfoStatisticsParams()
    {
        var p = new InfoStatisticsView.Params
        {
            mostPlay = InfoCards.SongFigure(UserControl.WeeklyMostPlayMusicCode, UserControl.WeeklyMostPlayMusicCount),
            monthAllSPerpectCount = InfoCards.ToCount(UserControl.MonthlyAllSuperPerpectMusicCount),
            monthPlayCount = InfoCards.ToCount(UserControl.MonthlyPlayCount),
            monthMyRecordCount = InfoCards.ToCount(UserControl.MonthlyMyRecordCount),
            monthAttendCount = InfoCards.ToCount(UserControl.MonthlyAttendanceCount),
        };
        if (CardBookControl.MyInfo is { } book)
        {
            p.SetBestCardbook(book.BestCardBook);
            // Sent only if the group differs from the stored one, so building the card again
            // doesn't repeat the request.
            if (book.BestCardBook?.Group.Code is { } group && group != UserControl.BestCardbook)
                UserControl.SetStatistics(StatisticsInfoType.BestCardbook, "", group, null);
        }

        // The league's entry is left out only if the arena score is higher. With 900 in the league
        // and 1200 in the arena it is skipped; with 900 in both, or no arena record, it is used.
        if (LeagueControl.MyRanking is { } entry && !(ArenaControl.MyRanking?.TopRecord?.Score > (entry.TopRecord?.Score ?? 0)))
            SetBestOfWeek(p, entry);

        return InfoStatisticsParams = p;
    }

    static void SetBestOfWeek(InfoStatisticsView.Params p, Ranking entry)
    {
        // The card is set before the record is tested, so it can appear without a song and score.
        InventoryControl.CardItem? best = p.SetBestCard(entry.CardItem);
        if (entry.TopRecord is not { MusicID: >= 0, Score: >= 0 } top)
            return;

        p.highScore = InfoCards.SongFigure(top.MusicID, top.Score);

        // After the week's end this is shown until the next begins, but the server would keep it for that one.
        if (LeagueControl.IsReward(TimeControl.CurrentTime))
            return;

        if ((top.MusicID, top.Score) != (UserControl.WeeklyBestScoreMusicCode, UserControl.WeeklyBestScoreMusicScore))
            UserControl.SetStatistics(
                StatisticsInfoType.WeeklyBestScoreMusic, top.MusicID.ToString(CultureInfo.InvariantCulture), top.Score, null);
        if (best is null)
            return;

        var card = new Card { cardID = best.CardID, grade = best.Grade, level = (short)best.Level };
        // The score is stored along with the card, so the same card is sent again when the score
        // rises from 5000 to 5200.
        if (!UserControl.WeeklyGlimmerixCard.IsEqual(card) || UserControl.WeeklyGlimmerixScore != top.Score)
            UserControl.SetStatistics(
                StatisticsInfoType.WeeklyGlimmerix, JsonSerializer.Serialize(card, WireJson.Options), top.Score, null);
    }
}
