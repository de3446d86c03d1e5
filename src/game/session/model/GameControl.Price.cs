using Glimmerix.Accounts;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>What a play costs. The server's replies don't contain the balances, so the game calculates them in the same way.</summary>
public static partial class GameControl
{
    const int FeeInRhythmPoints = 3;

    /// <summary>A game clock that is further behind the server's has stood still, as it does while the machine sleeps.</summary>
    const long MostLagMs = 60_000;

    static void ResultGameStart(Client.NetworkHandler handle, Action<int> callback, long startedAt = 0)
    {
        if (!handle.isSucceed)
        {
            // The server doesn't know of the advert that should pay. It would refuse the next start again, so the advert is forgotten.
            IsADFreeGamePlay &= handle.outcome != (int)ResponseCode.NOT_ENOUGH_HEADPHONE;
            callback(handle.outcome);
            return;
        }

        if (IsGlimmerixLeague)
            PayStarLeague();
        else if (PlayMode == PLAYMODE_TYPE.Game && TutorialControl.IsCompleted)
            PayHeadphones(1, startedAt - App.TimeControl.CurrentTimeMs > MostLagMs ? startedAt : null);

        // An advert pays for one play, of whatever kind.
        IsADFreeGamePlay = false;
        LoginControl.GamePlayCount++;
        if (AnniversaryType == ANNIVERSARY_BONUS_TYPE.Score)
            SetAnniversaryValue(SelectedMusic);
        callback((int)ResponseCode.OK);
    }

    /// <summary>The price of the next play in the star league. Null while there are free plays left today.</summary>
    public static int? StarLeagueFee
    {
        get
        {
            int paidPlays =
                (GlimmerixLeagueControl.Music?.PlayCount ?? 0) - CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FREE_COUNT, 0);
            int step = Math.Min(paidPlays, CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_COST_NUMBER, 0) - 1);
            return paidPlays < 0 ? null : CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_COST, step);
        }
    }

    /// <summary>How many headphones a free play in the star league takes.</summary>
    public static int StarLeagueHeadphones => CommonControl.GetValue(CommonCodes.STARLEAGUE_HEADPHONE_USE, 0);

    /// <summary>Whether the price is in rhythm points. Otherwise it is in diamonds.</summary>
    public static bool IsStarLeagueFeeInPoints => CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_TYPE, 0) == FeeInRhythmPoints;

    static void PayStarLeague()
    {
        if (StarLeagueFee is not { } cost)
        {
            PayHeadphones(StarLeagueHeadphones);
            return;
        }

        if (IsStarLeagueFeeInPoints)
        {
            TrackingControl.TrackEvent(TrackingControl.Economy, "useRP", "normal", null, "quantity", cost, "gxl_play_rhythmpoint", cost);
            UserControl.DecreaseRhythmPoint(cost);
        }
        else
        {
            TrackingControl.TrackEvent(TrackingControl.Economy, "useDia", "normal", null, "quantity", cost, "gxl_play_diamond", cost);
            UserControl.DecreaseDiamond(cost);
        }
    }

    /// <param name="atMs">When the server took the headphones, if the game's clock is behind: that isn't set during a play.</param>
    static void PayHeadphones(int count, long? atMs = null)
    {
        if (count <= 0 || IsADFreeGamePlay)
            return;

        // While a song loads, no headphones are added. The server has added those that were due, so the game does it now.
        UserControl.UpdateHeadphone(forced: true, atMs);
        UserControl.UseHeadphone(count, atMs);
        if (SelectedMusic is not { } song)
            return;

        string kind = ChallengeMission.IsMision(song.Code, SelectedDifficult) ? "playChallenge" : "playNormal";
        TrackingControl.TrackEvent(TrackingControl.Economy, "useHP", song.AnalyticsData, song.Group?.AnalyticsData,
            "quantity", count, kind, count);
    }

    static void SetAnniversaryValue(MusicControl.Data? song)
    {
        bool counts = song != null && PlayMode == PLAYMODE_TYPE.Game && !IsGlimmerixLeague
            && !ChallengeMission.IsMision(song.Code, SelectedDifficult);
        AnniversaryBonusValue = !counts ? 0 : RehearsalModeState ? RehearsalBonusValue(song!) : song!.TimeAnniversaryBonusValue;
    }

    /// <summary>The bonus of a practice. The player can switch off its parts in the settings.</summary>
    static double RehearsalBonusValue(MusicControl.Data song) =>
        (SelectedRehearsalRelease == RehearsalRelease.RELEASE_ON ? song.ReleaseBonusValue : 0)
        + (SelectedRehearsalBirthday == RehearsalBirthday.BIRTHDAY_ON ? song.AnniversaryBonusValue - song.ReleaseBonusValue : 0);
}
