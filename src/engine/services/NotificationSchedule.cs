using System.Text.Json;

namespace Glimmerix.Engine;

/// <param name="FireTime">In universal time.</param>
public sealed record Notification(int Id, string Title, string Text, DateTime FireTime);

/// <summary>
/// Keeps notifications in a file until the desktop has shown them. It doesn't start the game for them, so those that became due while the
/// game wasn't running are shown at its next start.
/// </summary>
/// <param name="sender">The name that the desktop shows them under.</param>
public sealed class NotificationSchedule(string path, string sender)
{
    /// <summary>Sorted by time, the earliest first.</summary>
    readonly List<Notification> waiting = Read(path);

    /// <summary>Those that were handed to the desktop in this run, and that it hasn't shown.</summary>
    readonly List<Notification> tried = [];

    /// <summary>Adds a notification. An older one with the same id is replaced.</summary>
    public void Add(Notification notification)
    {
        Cancel(notification.Id);
        waiting.Insert(waiting.FindLastIndex(other => other.FireTime <= notification.FireTime) + 1, notification);
        Write();
    }

    public void Cancel(int id)
    {
        if (waiting.RemoveAll(notification => notification.Id == id) + tried.RemoveAll(notification => notification.Id == id) > 0)
            Write();
    }

    public void ShowDue(DateTime utcNow)
    {
        while (waiting is [var first, ..] && first.FireTime <= utcNow)
        {
            waiting.RemoveAt(0);
            tried.Add(first);
            Show(first);
        }
    }

    async void Show(Notification due)
    {
        if (await DesktopNotifications.Show(due, sender))
            Cancel(due.Id);
    }

    static List<Notification> Read(string path)
    {
        try
        {
            Notification?[] kept = File.Exists(path) ? JsonSerializer.Deserialize<Notification?[]>(File.ReadAllBytes(path)) ?? [] : [];
            return [.. kept.OfType<Notification>().OrderBy(static notification => notification.FireTime)];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The notifications in {path} are lost: {e.Message}");
            return [];
        }
    }

    void Write()
    {
        try
        {
            AtomicFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(tried.Concat(waiting)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The notifications can't be kept in {path}: {e.Message}");
        }
    }
}
