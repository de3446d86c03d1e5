using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Net.ResponseCode;
using Cash = Glimmerix.Stores.PaymentCategoryControl.PaymentCash;

namespace Glimmerix.Battle;

/// <summary>Lets the player enter the arena. <see cref="Open"/> only tells whether that is possible: nothing opens the popup yet.</summary>
public sealed class ArenaJoinAssist(ArenaJoinAssist.CompleteEnter? completeCallback)
{
    /// <summary>Minutes from the arena's end to the last entry.</summary>
    public const int CAN_NOT_ENTER_ARENA_TIME = -30;

    public delegate void CompleteEnter(bool okBtn, int enterCode, ArenaWeeklyClass? arena);

    /// <summary>True until entry ends.</summary>
    public static bool IsEndEnterTime => TimeControl.CurrentTime - ArenaControl.EndTime <= TimeSpan.FromMinutes(CAN_NOT_ENTER_ARENA_TIME);

    public static void Open(CompleteEnter? callback) =>
        new ArenaJoinAssist(callback).Complete(false, CheckArenaJoinResponseCode(), arena: null);

    public static ResponseCode CheckArenaJoinResponseCode() =>
        ArenaInfoControl.FindArenaDataOpen(ArenaControl.EntryLeague) == null ? ARENA_IS_NOT_PROGRESS
        : !IsEndEnterTime ? ARENA_CAN_NOT_ENTER_TIME
        : ArenaControl.LastLeagueWeeklyClass == null ? ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN
        : ArenaControl.IsAvailableJoinArena ? OK
        : ArenaControl.GetArenaAverageScore(LeagueControl.LeagueClass) > ArenaControl.LastLeagueWeeklyTotalScore ? ARENA_LOW_ENTRY_SCORE
        : ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN;

    public void OpenArenaJoinPopup() => ViewControl.OpenPopup<ArenaJoinPopup>(new ArenaJoinPopup.Params
    {
        title = ArenaControl.GetArenaName(LeagueControl.LeagueClass), icon = Say(LocaleCodes.ARENA_POPUP_ICON),
        btnOkText = Say(LocaleCodes.ARENA_JOIN_OK),
        btnCancelText = Say(LocaleCodes.ARENA_JOIN_CANCLE),
        myClass = LeagueControl.LeagueClass, lastClass = ArenaControl.LastLeagueWeeklyClass ?? LeagueControl.LeagueClass,
        myRankNum = ArenaControl.LastLeagueWeeklyRanking, myScore = ArenaControl.LastLeagueWeeklyTotalScore,
    }, (_, result) =>
    {
        if (result.isOk)
            Join();
        else
            Complete(true, EXCEPT, arena: null);
    });

    void Complete(bool okBtn, ResponseCode code, ArenaWeeklyClass? arena) => completeCallback?.Invoke(okBtn, (int)code, arena);

    void Join()
    {
        if (CheckArenaJoinResponseCode() is not OK and var refusal)
            Complete(true, refusal, arena: null);
        else if (ArenaControl.GetArenaLeagueClass(LeagueControl.LeagueClass) is not { } arenaClass)
            Complete(true, ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN, arena: null);
        else if (ArenaInfoControl.Find((short)arenaClass) is not { } arena)
            Complete(true, ARENA_ASSET_ERROR, arena: null);
        else if (arena.EntryFees.All(fee => PaymentCheck(fee.Payment, fee.Value)))
            Enter(arena, arenaClass);
    }

    void Enter(ArenaInfoControl.Data arena, ArenaWeeklyClass arenaClass)
    {
        ArenaControl.EnterArena(LoadingIndicator.Until((bool isSuccess, int code) =>
        {
            switch ((ResponseCode)code)
            {
                case var _ when isSuccess:
                    Array.ForEach(arena.EntryFees, static fee => PaymentDecrease(fee.Payment, fee.Value));
                    Complete(true, OK, arenaClass);
                    break;
                case ARENA_CAN_NOT_ENTER_TIME or ARENA_ALREADY_ENTERED or ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN
                    or ARENA_NOT_CALCULATED_WEEKLY_LEAGUE:
                    break;
                case NOT_ENOUGH_DIAMOND:
                    StoreAssist.Open(StorePopup.TYPE.Diamond, OpenArenaJoinPopup);
                    break;
                case NOT_ENOUGH_RHYTHM_POINT:
                    StoreAssist.Open(StorePopup.TYPE.Recommend, OpenArenaJoinPopup);
                    break;
                default:
                    ViewControl.OpenNetworkFailedPopup(code, static (_, _) => SystemControl.Reset());
                    break;
            }
        }));
    }

    /// <summary>Returns whether the player can pay. What the store sells is offered there, and then the join popup opens again.</summary>
    bool PaymentCheck(PaymentCategory pay, int value)
    {
        (long balance, StorePopup.TYPE? shelf) = Cash.GetPaymentCashType(pay) switch
        {
            Cash.TYPE.Diamond => (UserControl.Diamond, StorePopup.TYPE.Diamond),
            Cash.TYPE.RhythmPoint => (UserControl.RhythmPoint, StorePopup.TYPE.RhythmPoint),
            Cash.TYPE.Headphone => (UserControl.Headphone, StorePopup.TYPE.Headphone),
            Cash.TYPE.QuorvaCoin => (UserControl.QuorvaCoin, null),
            _ => (0L, (StorePopup.TYPE?)null),
        };
        if (value == 0 || balance >= value)
            return true;

        if (shelf is { } tab)
        {
            ViewControl.OpenLocalePopupMessageFormat(
                PopupCodes.NOT_ENOUGH_ENTER_ARENA_COST, ArenaControl.GetArenaName(LeagueControl.LeagueClass), isOk =>
                {
                    if (isOk)
                        StoreAssist.Open(tab, OpenArenaJoinPopup);
                    else
                        OpenArenaJoinPopup();
                });
        }
        return false;
    }

    static void PaymentDecrease(PaymentCategory pay, int value)
    {
        Cash.TYPE type = Cash.GetPaymentCashType(pay);
        string? name = type switch
        {
            Cash.TYPE.QuorvaCoin => "useQuorvaCoin",
            Cash.TYPE.RhythmPoint => "useRP",
            Cash.TYPE.Diamond => "useDia",
            _ => null,
        };
        if (name != null)
        {
            StoreControl.DecreaseCash(type, value);
            TrackingControl.TrackEvent(TrackingControl.Economy, name, null, null, "quantity", value, "ARENA_join", value);
        }
        else if (value >= 1)
        {
            Log.Error("잘못된 재화코드 사용.");
        }
    }
}
