using Glimmerix.Accounts;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>What a play costs. No reply carries the balances, so the game counts as the server does.</summary>
public static partial class GameControl
{
    const string Economy = "01_economy";
    const int FeeInRhythmPoints = 3;

    static void ResultGameStart(Client.NetworkHandler handle, Action<int> callback)
    {
        if (!handle.isSucceed)
        {
            callback(handle.outcome);
            return;
        }

        if (IsGlimmerixLeague)
            PayStarLeague();
        else if (PlayMode == PLAYMODE_TYPE.Game && TutorialControl.IsCompleted)
            PayHeadphones(1);

        // An advert pays for one play, of whatever kind.
        IsADFreeGamePlay = false;
        LoginControl.GamePlayCount++;
        if (AnniversaryType == ANNIVERSARY_BONUS_TYPE.Score)
            SetAnniversaryValue(SelectedMusic);
        callback(OK);
    }

    static void PayStarLeague()
    {
        int paidPlays = (GlimmerixLeagueControl.Music?.PlayCount ?? 0) - CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FREE_COUNT, 0);
        if (paidPlays < 0)
        {
            PayHeadphones(CommonControl.GetValue(CommonCodes.STARLEAGUE_HEADPHONE_USE, 0));
            return;
        }

        int step = Math.Min(paidPlays, CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_COST_NUMBER, 0) - 1);
        int cost = CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_COST, step);
        if (CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_TYPE, 0) == FeeInRhythmPoints)
        {
            TrackingControl.TrackEvent(Economy, "useRP", "normal", null, "quantity", cost, "gxl_play_rhythmpoint", cost, null, 0);
            UserControl.DecreaseRhythmPoint(cost);
        }
        else
        {
            TrackingControl.TrackEvent(Economy, "useDia", "normal", null, "quantity", cost, "gxl_play_diamond", cost, null, 0);
            UserControl.DecreaseDiamond(cost);
        }
    }

    static void PayHeadphones(int count)
    {
        if (count <= 0 || IsADFreeGamePlay)
            return;

        // None come back while a song loads, but the server has counted those that were due.
        UserControl.UpdateHeadphone(true);
        UserControl.UseHeadphone(count);
        if (SelectedMusic is not { } song)
            return;

        string kind = ChallengeMission.IsMision(song.Code, SelectedDifficult) ? "playChallenge" : "playNormal";
        TrackingControl.TrackEvent(Economy, "useHP", song.AnalyticsData, song.Group?.AnalyticsData, "quantity", count, kind, count, null, 0);
    }

    static void SetAnniversaryValue(MusicControl.Data? song)
    {
        bool counts = song != null && PlayMode == PLAYMODE_TYPE.Game && !IsGlimmerixLeague
            && !ChallengeMission.IsMision(song.Code, SelectedDifficult);
        AnniversaryBonusValue = counts ? song!.TimeAnniversaryBonusValue : 0;
    }
}
