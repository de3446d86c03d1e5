/*
 * Names popup numbers as compile-time constants, with no state or logic; each number is copied
 * into the code that uses it, so other assemblies see a changed one only once rebuilt.
 */
namespace Glimmerix.Storage;

/// <summary>Stock popups that nothing opens yet.</summary>
public static partial class PopupCodes
{
    public const int JUMPUP_CONFIRM = 14;
    public const int COLLECT_LACK_INVENTORY1 = 26;
    /// <summary>
    /// From here the numbers run without a gap up to 84. The compiler rejects a repeated name but
    /// accepts a repeated number.
    /// </summary>
    public const int LIMIT_MIC_POPUP = 72;
    public const int ARENACOIN_SHORTAGE_POPUP = 73;
    public const int NOT_ENOUGH_ENTER_ARENA_COST = 74;
    public const int ARENA_ENTER_CONFIRMED = 75;
    public const int SUCCESS_RECEIVED_FREE_DAILY_MIC = 76;
    public const int ALREADY_ENTERED_POPUP = 77;
    public const int CAN_NOT_ENTER_ARENA_TIME_POPUP = 78;
    public const int NOT_A_TIME_RECEIVE_FREE_DAILY_MIC_POPUP = 79;
    public const int ARENA_MUSIC_SELECT_POPUP = 80;
    public const int NOT_ENOUGH_MIC = 81;

    public const int ARENA_IS_NOT_PROGRESS = 82;
    public const int ARENA_ENTER_TIME_OVER = 83;
    public const int ARENA_TIME_OVER = 84;
    /// <summary>
    /// Jumps from 84 to 87: no constant here has 85 or 86.
    /// </summary>
    public const int MY_RECORD_REWARD_POPUP = 87;
    public const int APPLE_SIGN_IN_LOGOUT = 1003;
    public const int QUORVA_ACCOUNT_WARNING_IMEGRATION = 1016;
    public const int QUORVA_ACCOUNT_GUEST_WARNING_NOTICE = 1031;
    public const int QUORVA_ACCOUNT_ALREADY_CREATED_ACCOUNT = 1033;
    public const int WORLD_RECORD_HELP_POPUP = 2004;

    public const int STORE_REFRESH = 2100;
    public const int STORE_MYSTORE_DETAILE = 2105;
    /// <summary>
    /// Lines needn't be in numeric order: 2050 follows 2105, so the last line doesn't show which
    /// numbers are taken.
    /// </summary>
    public const int WEEKLY_LEAGUE_POPUP = 2050;

    public const int DUPLICATE_PROFILE_REWARDS_POPUP = 2400;
    public const int DUPLICATE_BG_REWARDS_POPUP = 2401;
}
