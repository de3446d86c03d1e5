/*
 * Adds members to partial classes that are declared elsewhere. Most pass a call straight on to a
 * table, a list of pages or a view; PeriodText builds its own text.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

// Members that nothing needs yet, of classes that are in use.

public static partial class LobbyBgDataControl
{
    public sealed partial class Data
    {
        public string? AnalyticsData => model.analyticsData;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static void Close() => table.Close();
}

public sealed partial class LobbyNewsView
{
    /// <summary>Turns to a page. After the last one comes the first, and before the first the last.</summary>
    public void JumpToDataIndex(int dataIndex) => pages.JumpTo(dataIndex);
}

public sealed partial class MyLobbyAssist
{
    /// <summary>
    /// Does nothing while there is no Instance or no live view, so callers needn't check whether
    /// the lobby is up.
    /// </summary>
    public static void MissionNaviRefresh(bool active, MissionNavigator.Params? p) =>
        Instance?.myLobbyView.Live()?.SetMissionNavi(active, p);
}

public sealed partial class MyLobbyBgStroreItem
{
    public Param GetParam() => paramBuffer;
}

public static partial class MyRecordControl
{
    public sealed partial class Data
    {
        public string PeriodText => LocaleText.Fill(LocaleCodes.MY_RECORD_PERIOD_TEXT, Day(model.timeStartAt), Day(model.timeEndAt));

        /// <summary>
        /// The pattern comes from the locale's texts, so the language decides the order of the
        /// date. The invariant culture keeps a "/" in it from turning into the device's own
        /// separator. A missing time leaves its place in the period empty.
        /// </summary>
        static string Day(long? ms) => ms is { } time
            ? TimeExtension.MsToDateTime(time).ToString(Say(LocaleCodes.RECORD_DATE_TEXT), CultureInfo.InvariantCulture)
            : "";
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;
}

public static partial class ProfileControl
{
    public static bool IsOpened => table.IsOpened;

    public static void Close() => table.Close();
}
