namespace Glimmerix.Platforms;

/// <summary>The rights that a phone grants the game one by one. A desktop has granted them all.</summary>
public static class PermissionsManager
{
    public enum AndroidPermission
    {
        NONE, READ_PHONE_STATE, WRITE_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO, READ_MEDIA_AUDIO, MAX,
    }

    /// <summary>Callbacks for the three answers. A refusal for good calls the denied callbacks if it has none of its own.</summary>
    public class PermissionCallback(Action<string>? onGranted, Action<string>? onDenied, Action<string>? onDeniedAndDontAskAgain = null)
    {
        public virtual void OnPermissionGranted(string name) => onGranted?.Invoke(name);
        public virtual void OnPermissionDenied(string name) => onDenied?.Invoke(name);
        public virtual void OnPermissionDeniedAndDontAskAgain(string name) => (onDeniedAndDontAskAgain ?? onDenied)?.Invoke(name);
    }

    public static void RequestPermission(AndroidPermission permission, PermissionCallback? callback) =>
        callback?.OnPermissionGranted(ToPermissionString(permission));

    /// <summary>The oldest system that knows all of them.</summary>
    public static int SDKInt => 33;

    public static string ToPermissionString(AndroidPermission permission) => $"android.permission.{permission}";

    public static bool IsPermissionGranted(AndroidPermission _) => true;

    public static void RequestPermission(AndroidPermission permission, Action<string, AndroidRuntimePermissions.Permission>? callback) =>
        callback?.Invoke(ToPermissionString(permission), AndroidRuntimePermissions.Permission.Granted);
}
