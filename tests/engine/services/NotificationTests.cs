/*
 * Checks that scheduled notifications survive in a file until the desktop has shown them.
 * DesktopNotifications.Instead records each id and answers whether the desktop took it. Each new
 * NotificationSchedule on the same path acts as a restart of the program.
 */
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class NotificationTests
{
    static readonly DateTime noon = new(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public async Task AScheduleOutlivesADamagedFileAndTheProgramAndAMissingBusIsNoFailure()
    {
        string path = Path.GetTempFileName();
        List<int> shown = [];
        bool isDesktopThere = false;
        DesktopNotifications.Instead = notification =>
        {
            shown.Add(notification.Id);
            return isDesktopThere;
        };
        try
        {
            File.WriteAllText(path, "[{");
            var schedule = new NotificationSchedule(path, "Test");
            // The later 4 replaces the earlier, so it is due at nine hours and not shown. The
            // first start tries 2, then 1, in vain; the second shows both; the third finds nothing
            // left.
            foreach ((int id, int hour) in new[] { (1, 3), (2, 1), (3, 2), (4, 0), (4, 9) })
                schedule.Add(new Notification(id, "Title", "Text", noon.AddHours(hour)));
            schedule.Cancel(3);

            // Only what the desktop has shown isn't tried again at the next start.
            for (int start = 0; start < 3; start++)
            {
                schedule = new NotificationSchedule(path, "Test");
                schedule.ShowDue(noon.AddHours(2));
                schedule.ShowDue(noon.AddHours(3));
                isDesktopThere = true;
            }

            Assert.Equal([2, 1, 2, 1], shown);
        }
        finally
        {
            DesktopNotifications.Instead = null;
            File.Delete(path);
        }

        // The file is deleted and Instead is null, so this really tries a bus that isn't there.
        Assert.False(await DesktopNotifications.Show(new Notification(1, "Title", "Text", noon), "Test", $"unix:path={path}"));
    }
}
