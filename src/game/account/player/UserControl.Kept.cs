using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Accounts;

/// <summary>Values that the device keeps for the player. Stored files go by their keys, however odd.</summary>
public static partial class UserControl
{
    const string
        AgeLimitKey = "age_limit", FavoriteGroupsKey = "zkemqnrFList", FavoriteGroupsSentKey = "IszkemqnrFList",
        MyStoreCodeKey = "akdltmxhdjwlsgodwndzhem", MyStoreRefreshKey = "skaksdmltkdwjarodtlstlrks", MembershipKey = "aapjqltfqtkxmx",
        PostVisitKey = "post_visit";

    /// <summary>From this age on, a player doesn't count as a child in advertising.</summary>
    const int GrownUpAge = 13;

    static List<int>? favoriteGroups;
    static DateTime? lastPostVisit;

    /// <summary>Whether something was already done today. Yesterday's mark is taken off.</summary>
    public static bool SameDayCheck(string key)
    {
        if (!long.TryParse(Prefs.GetString(key, ""), CultureInfo.InvariantCulture, out long day) || day == 0)
            return false;

        if (day == TimeControl.CurrentDay)
            return true;

        Prefs.SetString(key, "");
        return false;
    }

    public static void SaveDayCheck(string key) => Prefs.SetString(key, TimeControl.CurrentDay.ToString(CultureInfo.InvariantCulture));

    /// <summary>The player's favourite groups in the card book; null if there never were any.</summary>
    public static List<int>? CardFavoriteGroupList
    {
        get => favoriteGroups ??= Prefs.HasKey(FavoriteGroupsKey) ? Codes(Prefs.GetString(FavoriteGroupsKey, "")) : null;
        set
        {
            string text = string.Join(',', value ?? []);
            if (!IsOpened || favoriteGroups != null && text == Prefs.GetString(FavoriteGroupsKey, ""))
                return;

            favoriteGroups = value;
            Prefs.SetString(FavoriteGroupsKey, text, forceSave: true);
            IsCardBookGroupFavoriteServerSave = false;
        }
    }

    /// <summary>Adds a group to the favourites, or takes it from them.</summary>
    public static void CardFavoriteGroupList_ChangeCode(int code)
    {
        List<int> groups = CardFavoriteGroupList ?? [];
        if (!groups.Remove(code))
            groups.Add(code);

        CardFavoriteGroupList = groups;
    }

    /// <summary>Whether the server already has the present favourites.</summary>
    public static bool IsCardBookGroupFavoriteServerSave
    {
        get => Prefs.GetString(FavoriteGroupsSentKey, "False") == "True";
        set => Prefs.SetString(FavoriteGroupsSentKey, $"{value}");
    }

    /// <summary>The offer of the personal shop that is being bought; -1 for none.</summary>
    public static int ProgressMyStoreCode
    {
        get => Prefs.GetInt(MyStoreCodeKey, -1);
        set => Prefs.SetInt(MyStoreCodeKey, value);
    }

    public static DateTime MyStoreRefreshTime
    {
        get => !IsOpened ? SystemExtension.DateNone
            : DateTime.TryParse(Prefs.GetString(MyStoreRefreshKey, ""), CultureInfo.InvariantCulture, out DateTime time) ? time
            : DateTime.MinValue;
        set => Prefs.SetString(MyStoreRefreshKey, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>When the player last opened the mailbox. A time to come doesn't count: the machine's date was ahead then.</summary>
    public static DateTime LastPostVisit
    {
        get
        {
            if (!IsOpened)
                return default;

            lastPostVisit ??=
                long.TryParse(Prefs.GetString(PostVisitKey, ""), CultureInfo.InvariantCulture, out long ticks) ? new(ticks) : default;
            return lastPostVisit <= TimeControl.CurrentTime ? lastPostVisit.Value : default;
        }
        set
        {
            lastPostVisit = value;
            Prefs.SetString(PostVisitKey, value.Ticks.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>When the player was last told about a membership, in ticks.</summary>
    public static long GetLastTimeMembership(string product) =>
        long.TryParse(Prefs.GetString(MembershipKey + product, "0"), CultureInfo.InvariantCulture, out long ticks) ? ticks : 0;

    public static void SetLastTimeMembership(string product, long value) =>
        Prefs.SetString(MembershipKey + product, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Whether the last date of birth that was entered on this device wasn't a child's.</summary>
    public static bool IsAgeLimit
    {
        get => Preferences.GetBool(AgeLimitKey);
        set => Preferences.SetBool(AgeLimitKey, value);
    }

    /// <summary>Reads a date of birth such as "20100615". False if it is none. The date itself isn't stored.</summary>
    public static bool CheckDateOfBirth(string birthday)
    {
        DateTime today = DeviceClock.UtcNow.ToLocalTime().Date;
        if (!DateTime.TryParseExact(birthday, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime birth)
            || birth.Year < 1900 || birth > today)
            return false;

        // Only the years are compared, not the days.
        IsAgeLimit = today.Year - birth.Year >= GrownUpAge;
        VersionControl.DateOfBirth = NetworkControl.VersionOfDateOfBirth;
        ADControl.SetPlacement();
        return true;
    }

    static List<int> Codes(string text)
    {
        var codes = new List<int>();
        foreach (string code in text.Split(','))
            if (int.TryParse(code, CultureInfo.InvariantCulture, out int number))
                codes.Add(number);

        return codes;
    }
}
