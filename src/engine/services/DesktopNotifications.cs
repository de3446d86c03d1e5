using Tmds.DBus.Protocol;

namespace Glimmerix.Engine;

/// <summary>Shows notifications on the desktop, over the session's bus. Without a desktop that does this, they are only logged.</summary>
public static class DesktopNotifications
{
    const string Service = "org.freedesktop.Notifications";
    const byte NormalUrgency = 1;
    const int UsualTimeout = -1;

    /// <summary>Receives the notifications in place of the desktop, for tests.</summary>
    public static Action<Notification>? Instead { get; set; }

    /// <summary>Returns whether the desktop has accepted it. Callers need not wait for this.</summary>
    /// <param name="bus">The address of another bus than the session's.</param>
    public static async Task<bool> Show(Notification notification, string sender, string? bus = null)
    {
        if (Instead != null)
        {
            Instead(notification);
            return true;
        }

        try
        {
            await Task.Run(async () =>
            {
                using var connection = new DBusConnection(bus ?? DBusAddress.Session ?? throw new IOException("There is no bus."));
                await connection.ConnectAsync();
                await connection.CallMethodAsync(Notify(connection, notification, sender));
            }).ConfigureAwait(false);
            return true;
        }
        catch (Exception e)
        {
            Log.Info($"No desktop shows \"{notification.Title}: {notification.Text}\" ({e.Message})");
            return false;
        }
    }

    static MessageBuffer Notify(DBusConnection connection, Notification notification, string sender)
    {
        using MessageWriter writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, "/org/freedesktop/Notifications", Service, "Notify", "susssasa{sv}i");
        writer.WriteString(sender);
        writer.WriteUInt32(0); // replaces no other notification
        writer.WriteString(""); // no icon
        writer.WriteString(notification.Title);
        writer.WriteString(notification.Text);
        writer.WriteArray(Array.Empty<string>()); // no buttons
        writer.WriteDictionary(new Dictionary<string, VariantValue> { ["urgency"] = NormalUrgency });
        writer.WriteInt32(UsualTimeout);
        return writer.CreateMessage();
    }
}
