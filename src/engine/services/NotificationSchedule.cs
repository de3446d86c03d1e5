using System.Text.Json;

namespace Glimmerix.Engine;

/// <param name="FireTime">In universal time.</param>
public sealed record Notification(int Id, string Title, string Text, DateTime FireTime);

/// <summary>
/// Keeps notifications in a file until their time has come. The desktop doesn't start the game for them, so those that became due while it
/// wasn't running are shown at its next start.
/// </summary>
/// <param name="sender">The name that the desktop shows them under.</param>
public sealed class NotificationSchedule(string path, string sender)
{
    /// <summary>Sorted by time, the earliest first.</summary>
    readonly List<Notification> waiting = Read(path);

    /// <summary>Adds a notification. An older one with the same id is replaced.</summary>
    public void Add(Notification notification)
    {
        waiting.RemoveAll(other => other.Id == notification.Id);
        waiting.Insert(waiting.FindLastIndex(other => other.FireTime <= notification.FireTime) + 1, notification);
        Write();
    }

    public void Cancel(int id)
    {
        if (waiting.RemoveAll(notification => notification.Id == id) > 0)
            Write();
    }

    public void ShowDue(DateTime utcNow)
    {
        while (waiting is [var first, ..] && first.FireTime <= utcNow)
        {
            Cancel(first.Id);
            _ = DesktopNotifications.Show(first, sender);
        }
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
            AtomicFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(waiting));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The notifications can't be kept in {path}: {e.Message}");
        }
    }
}
