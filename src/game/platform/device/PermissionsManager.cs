namespace Glimmerix.Platforms;

/// <summary>The permissions that a player gives the game on a phone. On a desktop it has all of them.</summary>
public static partial class PermissionsManager
{
    public enum AndroidPermission
    {
        NONE, READ_PHONE_STATE, WRITE_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO, READ_MEDIA_AUDIO, MAX,
    }

    /// <summary>The version of the phone's system that has introduced the last of these permissions.</summary>
    public static int SDKInt => 33;

    public static string ToPermissionString(AndroidPermission permission) => $"android.permission.{permission}";

    public static bool IsPermissionGranted(AndroidPermission _) => true;

    public static void RequestPermission(AndroidPermission permission, Action<string, AndroidRuntimePermissions.Permission>? callback) =>
        callback?.Invoke(ToPermissionString(permission), AndroidRuntimePermissions.Permission.Granted);
}
