/*
 * Fills the panels for the chosen song: the player's own record, the world record, the score and
 * the deck. ShowRecords and ShowDeck run whenever the choice changes, while the two update
 * handlers redraw one panel when user or card data change. The world record arrives later through
 * a callback, so it is checked against the current choice before it is shown.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Music;

/// <summary>The panels beside the list, with records and deck.</summary>
public partial class SelectMusicScene
{
    static SelectMusicRecordView.Params Nobody => RecordOf(picture: null, 0, Say(RECORD_TEXT_NO_USER), 0);
    static SelectMusicRecordView.Params NotLoaded => new(profilePath: null, 0, "", 0, Say(FAILED_GETDATA_POP_TITLE));

    static SelectMusicRecordView.Params RecordOf(WWWFile.DownloadPath? picture, short specialUserCode, string name, long score) =>
        new(picture, specialUserCode, name, score, Say(RECORD_TEXT_NO_RECORD));

    /// <summary>
    /// The player's own data are shown at once. The world record shows a loading state until its
    /// callback runs, or nobody if there is no song.
    /// </summary>
    void ShowRecords(MusicControl.Data? song)
    {
        ShowMyRecord(song);
        // IsPriorCleared has to be false for null, because the song is read without a check when
        // it is true.
        sceneView.scoreView?.Refresh(GameControl.IsPriorCleared(song)
            ? new(isShow: true, song!.MyrecordQualifyingScore.ToCommaSeparatedStringI(), song.IsAchievement)
            : default(SelectMusicScoreView.Params));
        if (song is null)
        {
            sceneView.worldRecordView?.Refresh(Nobody);
            return;
        }

        sceneView.worldRecordView?.ShowLoading();
        int generation = SceneControl.Generation, season = RecordControl.GetCurrentWorldRecordCode();
        MusicRankingControl.LoadRankData(song.Code, season, MusicRank.Type.Summary, ranking =>
        {
            // By now the player may have chosen another song, or left the scene.
            if (generation != SceneControl.Generation || GameControl.SelectedMusic != song)
                return;

            // Three outcomes are kept apart: a ranking that is missing shows the failure text, one
            // without a record holder shows nobody, and otherwise the holder is shown.
            Ranking? best = ranking.GetRecordHolder(season);
            sceneView.worldRecordView?.Refresh(ranking.IsMissing ? NotLoaded : best is null ? Nobody
                : RecordOf(ViewControl.ToProfilePath(best.ProfileCode), best.SpecialUserCode, best.Name, best.Score));
        });
    }

    /// <summary>
    /// Without an opened user it shows nobody. A song that was never recorded counts as a score of
    /// 0.
    /// </summary>
    void ShowMyRecord(MusicControl.Data? song) => sceneView.myRecordView?.Refresh(!UserControl.IsOpened ? Nobody : RecordOf(
        ViewControl.ToProfilePath(UserControl.ProfileCode), UserControl.MySpecialUserType, UserControl.Nickname,
        song is null ? 0 : GameControl.GetRecord(song.Code)?.highscore ?? 0));

    protected void ShowDeck(MusicControl.Data? song) => sceneView.infoView.Refresh(GetInfoViewData(song));

    void OnUpdateUserInfo() => ShowMyRecord(GameControl.SelectedMusic);
    void OnUpdateCardInfo() => ShowDeck(GameControl.SelectedMusic);

    /// <summary>
    /// Gives null, and so an empty deck panel, without a song, while its prior song isn't cleared,
    /// or if there is no deck for its group.
    /// </summary>
    static SelectMusicInfoView.Params? GetInfoViewData(MusicControl.Data? song)
    {
        if (song is null || !GameControl.IsPriorCleared(song) || InventoryControl.FindToGroupItem(song.GroupCode) is not { } deck)
            return null;

        int? theme = deck.ThemeLevel switch { 1 => THEME_RAVE_1, 2 => THEME_RAVE_2, 3 => THEME_RAVE_3, _ => null };
        // Artists and cards are matched by position, so the index is taken before hidden artists
        // are removed. If the artist at place 1 is hidden, places 0 and 2 still get cards 0 and 2.
        return new SelectMusicInfoView.Params(
            [
                .. deck.Group.ArtistList.Index().Where(static place => place.Item is { IsUnExpose: false })
                    .Select(place => ViewControl.GetSmallCardViewData(deck.CardItemList[place.Index], place.Item, isStencil: false)),
            ],
            deck.GradeBonusValue > 0 ? deck.ThemeBonus : null,
            theme is { } text ? Say(text) : null);
    }
}
