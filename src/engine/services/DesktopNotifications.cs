using Tmds.DBus.Protocol;

namespace Glimmerix.Engine;

/// <summary>Hands notifications to the desktop, over the session's bus. Where nobody takes them they only go to the log.</summary>
public static class DesktopNotifications
{
    const string Service = "org.freedesktop.Notifications";
    const byte NormalUrgency = 1;
    const int UsualTimeout = -1;

    /// <summary>Takes them in place of the desktop, for tests.</summary>
    public static Action<Notification>? Instead { get; set; }

    /// <summary>Answers whether the desktop has taken it. Nobody needs to wait for that.</summary>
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
        writer.WriteUInt32(0); // It replaces none,
        writer.WriteString(""); // has no icon,
        writer.WriteString(notification.Title);
        writer.WriteString(notification.Text);
        writer.WriteArray(Array.Empty<string>()); // and no buttons.
        writer.WriteDictionary(new Dictionary<string, VariantValue> { ["urgency"] = NormalUrgency });
        writer.WriteInt32(UsualTimeout);
        return writer.CreateMessage();
    }
}
