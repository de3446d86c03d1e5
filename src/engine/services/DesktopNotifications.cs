using System.Runtime.InteropServices;
using SDL;
using Tmds.DBus.Protocol;
using static SDL.SDL3;

namespace Glimmerix.Engine;

/// <summary>
/// Shows notifications on the desktop: by SDL on Windows, elsewhere over the session's bus. SDL would do that too, but hold up the frame
/// until the desktop answers. Without a desktop that shows them, they are only logged.
/// </summary>
public static partial class DesktopNotifications
{
    const string Service = "org.freedesktop.Notifications";
    const byte NormalUrgency = 1;
    const int UsualTimeout = -1;

    /// <summary>Receives the notifications in place of the desktop, for tests. Returns whether it shows them.</summary>
    public static Func<Notification, bool>? Instead { get; set; }

    /// <summary>Returns whether the desktop has accepted it. Callers need not wait for this.</summary>
    /// <param name="bus">The address of another bus than the session's.</param>
    public static async Task<bool> Show(Notification notification, string sender, string? bus = null)
    {
        if (Instead != null)
            return Instead(notification);

        try
        {
            if (OperatingSystem.IsWindows())
            {
                ShowOnWindows(notification, sender);
                return true;
            }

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

    static void ShowOnWindows(Notification notification, string sender)
    {
        SDL_SetAppMetadata(sender, null, sender);
        SDL_PropertiesID texts = SDL_CreateProperties();
        SDL_SetStringProperty(texts, "SDL.notification.title", notification.Title);
        SDL_SetStringProperty(texts, "SDL.notification.message", notification.Text);
        uint shown = SDL_ShowNotificationWithProperties(texts);
        SDL_DestroyProperties(texts);
        if (shown == 0)
            throw new IOException(SDL_GetError());
    }

    /// <summary>Returns the notification's number, or 0. The package of SDL declares no function for notifications.</summary>
    [LibraryImport("SDL3")]
    private static partial uint SDL_ShowNotificationWithProperties(SDL_PropertiesID texts);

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
