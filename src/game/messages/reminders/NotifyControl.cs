using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Messages;

/// <summary>Schedules each reminder once per installation, and lets the desktop show those that are due.</summary>
public sealed class NotifyControl : Component, IEachFrame
{
    public static NotifyControl? Instance { get => field.Live(); private set; }

    NotificationSchedule Schedule => field ??= new NotificationSchedule(Path.Combine(AppPaths.Persistent, "reminders.json"), "Glimmerix");

    protected override void WakeUp() => Instance = this;

    public void EachFrame() => Schedule.ShowDue(DeviceClock.UtcNow);

    /// <summary>Schedules the reminders for the signed-in player. Those for another kind of player are cancelled for good.</summary>
    public void ScheduledLocalPushData()
    {
        if (!UserControl.IsOpened)
            return;

        foreach (LocalPushControl.Data push in LocalPushControl.All)
        {
            string marker = $"notification_{push.Code}";
            if (push.NotiType != 0 && push.NotiType != UserControl.UserType)
            {
                Schedule.Cancel(push.Code);
            }
            else if (!Preferences.HasKey(marker))
            {
                DateTime local = DeviceClock.UtcNow.ToLocalTime().Date.AddDays(push.TriggerDayInterval).AddHours(push.TriggerTime);
                Preferences.SetString(marker, marker);
                Schedule.Add(new Notification(push.Code, push.TitleLocale, push.BodyLocale, local.ToUniversalTime()));
            }
        }
    }
}
