using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Messages;

/// <summary>The reminders that the desktop shows some days after the game has scheduled them.</summary>
public static class LocalPushControl
{
    public sealed class Data(LocalNoticeData model)
    {
        public int Code => model.code;

        /// <summary>The kind of player that gets the reminder; 0 for all.</summary>
        public int NotiType => model.notiType;
        public string TitleLocale => Say(model.titleLocale);
        public string BodyLocale => Say(model.bodyLocale);

        /// <summary>The hour at which it is shown, by the device's clock.</summary>
        public int TriggerTime => model.triggerTime;
        public int TriggerDayInterval => model.triggerDayInterval;
    }

    static readonly ContentTable<short, LocalNoticeData, Data> table =
        new(static row => row.triggerTime is >= 0 and <= 23 ? new Data(row) : null);

    public static IEnumerable<Data> All => table.All;

    public static void Open() => table.Open();
}
