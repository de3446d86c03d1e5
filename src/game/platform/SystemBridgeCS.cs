/*
 * Reads values from the native bridge and turns its status codes into plain results. Open has to
 * come before the reads, and does nothing if the bridge is open already. Numbers go through Get
 * and texts through CopyStringManaged; both treat a negative status as failure, hand it to
 * HandleError and return a fallback.
 */
using System.Text;
using static Glimmerix.Native.SystemBridge;

namespace Glimmerix.Platforms;

/// <summary>Reads numbers and texts of the device. If the device doesn't have a number, the caller's default is returned.</summary>
public static partial class SystemBridgeCS
{
    delegate int Getter<T>(int key, out T value);

    public static string BundleIdentifier => CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_IDENTIFIER, 256);
    public static string BundleVersion => CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_VERSION, 128);
    public static int BundleVersionCode => GetIntManaged(SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, 0);

    public static void Open()
    {
        if (!sysb_is_opened())
            sysb_open();
    }

    public static int GetIntManaged(int key, int defaultValue) => Get(sysb_geti, key, defaultValue, "GetIntManaged(){ sysb_geti }");

    /// <summary>Returns the text with this key, or "". The buffer starts with <paramref name="startSize"/> bytes.</summary>
    public static string CopyStringManaged(int key, int startSize)
    {
        // Doubles the buffer until the status is below its size: from 128, a status of 300 leads
        // to 256 and then 512. The start size must be above 0, as doubling 0 stays 0.
        for (int size = startSize; ; size *= 2)
        {
            byte[] buffer = new byte[size];
            int status = sysb_copys(key, buffer);
            if (status < 0)
            {
                HandleError(status, key, "CopyStringManaged(){ sysb_copys }");
                return "";
            }

            if (status < size)
                return Encoding.UTF8.GetString(buffer.AsSpan(0, buffer.IndexOf((byte)0)));
        }
    }

    static T Get<T>(Getter<T> getter, int key, T defaultValue, string at)
    {
        int status = getter(key, out T value);
        if (status >= 0)
            return value;

        HandleError(status, key, at);
        return defaultValue;
    }

    static void HandleError(int status, int key, string at)
    {
        // A missing key is an expected answer and isn't logged.
        if (status != SYSBRIDGE_ERROR_GET_NOTFOUND)
            Log.Warning($"SYSTEM_BRIDGE_ERROR:{status}, KEY:{key}, AT:{at}");
    }
}
