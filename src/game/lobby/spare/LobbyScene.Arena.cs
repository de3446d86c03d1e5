/*
 * Leads the player into the arena. OnArenaToggleJoin opens the question, OnArenaJoinAnswered sorts
 * the answer by its response code, and WelcomeToArena loads the rank before it shows the welcome.
 * The methods are static and keep nothing between calls.
 */
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

public sealed partial class LobbyScene
{
    const string CheckFailed = "클라검증 중 에러";

    /// <summary>Asks whether to enter the arena, and shows the result. Without an arena, no button of the lobby calls this.</summary>
    public static void OnArenaToggleJoin() => ArenaJoinAssist.Open(OnArenaJoinAnswered);

    static void OnArenaJoinAnswered(bool btnOk, int enterCode, ArenaWeeklyClass? arena)
    {
        switch ((ResponseCode)enterCode)
        {
            // Has to stand before the next case, which also takes OK: an OK without an arena ends
            // there without a message.
            case ResponseCode.OK when arena is { } entered:
                WelcomeToArena(entered);
                break;
            case ResponseCode.OK or ResponseCode.ARENA_CAN_NOT_ENTER_TIME or ResponseCode.EXCEPT:
                break;
            case ResponseCode.ARENA_IS_NOT_PROGRESS:
                string next = TimeControl.TimeFormat(ArenaInfoControl.FindNextArenaTime(ArenaControl.EntryLeague));
                ViewControl.OpenArenaIsNotProgress(
                    LocaleText.Fill(LocaleControl.GetString(PopupCodes.ARENA_IS_NOT_PROGRESS, LocaleType.Message, 0), next), null);
                break;
            case ResponseCode.ARENA_ASSET_ERROR or ResponseCode.ARENA_LOW_ENTRY_SCORE:
                ViewControl.OpenFailedEntryArenaConditionPopup(null);
                break;
            case ResponseCode.ARENA_ALREADY_ENTERED:
                // Only logged; the player sees no popup.
                Log.Error($"{CheckFailed} : 이미 아레나 진입 상태");
                break;
            default:
                // Takes the codes not named above. Its callback resets the game, so the player
                // doesn't go on in a state that the lobby can't explain.
                ViewControl.OpenNetworkIrreducibleFailedPopup(
                    enterCode, static (_, _) => SystemControl.Reset(), $"{CheckFailed} : 테이블 확인필요");
                break;
        }
    }

    static void WelcomeToArena(ArenaWeeklyClass arena)
    {
        // Without info or rewards for this class, both amounts in the text are 0. An array that is
        // present needs at least two entries.
        ArenaInfoControl.Amount[]? gifts = ArenaInfoControl.Find((short)arena)?.EntryRewards;
        string welcome = LocaleText.Fill(
            LocaleCodes.ARENA_JOIN_ENTER, ArenaControl.GetArenaClassName(arena), gifts?[0].Value ?? 0, gifts?[1].Value ?? 0);
        ArenaControl.GetRank(LoadingIndicator.Until(code =>
        {
            if (code.IsOk)
                ViewControl.OpenLocalePopup(PopupCodes.ARENA_ENTER_CONFIRMED, welcome, null);
            else
                ViewControl.OpenNetworkFailedPopup(code, static (_, _) => SystemControl.Reset());
        }));
    }
}
