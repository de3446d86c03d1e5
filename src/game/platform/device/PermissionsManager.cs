namespace Glimmerix.Platforms;

/// <summary>The rights that a phone grants the game one by one. A desktop has granted them all.</summary>
public static partial class PermissionsManager
{
    public enum AndroidPermission
    {
        NONE, READ_PHONE_STATE, WRITE_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO, READ_MEDIA_AUDIO, MAX,
    }

    /// <summary>The oldest system that knows all of them.</summary>
    public static int SDKInt => 33;

    public static string ToPermissionString(AndroidPermission permission) => $"android.permission.{permission}";

    public static bool IsPermissionGranted(AndroidPermission _) => true;

    public static void RequestPermission(AndroidPermission permission, Action<string, AndroidRuntimePermissions.Permission>? callback) =>
        callback?.Invoke(ToPermissionString(permission), AndroidRuntimePermissions.Permission.Granted);
}
