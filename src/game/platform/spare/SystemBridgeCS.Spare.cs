/*
 * Reads numbers from the native bridge by key. Each getter passes the native function for its
 * type, the default and a text that names both functions to the shared Get; MonotonicTime goes
 * through GetULongManaged with 0 as its default.
 */
using static Glimmerix.Native.SystemBridge;

namespace Glimmerix.Platforms;

public static partial class SystemBridgeCS
{
    public const string SYSBRIDGE_VERSION = "1.0.0";

    public static ulong MonotonicTime => GetULongManaged(SYSBRIDGE_KEY_MONOTONIC_TIME, 0);

    public static void Close()
    {
        // A bridge that isn't open is left alone, so Close can be called repeatedly.
        if (sysb_is_opened())
            sysb_close();
    }

    public static uint GetUIntManaged(int key, uint defaultValue) => Get(sysb_getui, key, defaultValue, "GetUIntManaged(){ sysb_getui }");
    public static long GetLongManaged(int key, long defaultValue) => Get(sysb_getl, key, defaultValue, "GetLongManaged(){ sysb_getl }");

    public static ulong GetULongManaged(int key, ulong defaultValue) =>
        Get(sysb_getul, key, defaultValue, "GetULongManaged(){ sysb_getul }");

    public static float GetFloatManaged(int key, float defaultValue) => Get(sysb_getf, key, defaultValue, "GetFloatManaged(){ sysb_getf }");

    public static double GetDoubleManaged(int key, double defaultValue) =>
        Get(sysb_getd, key, defaultValue, "GetDoubleManaged(){ sysb_getd }");
}
