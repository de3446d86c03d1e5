/*
 * Hands out values by integer key through a getter for each type, and registers providers together
 * with their value type. Getters return a status whose sign tells success from failure. The open
 * flag, the providers and the last error are static state of the class.
 */
namespace Glimmerix.Native;

public static partial class SystemBridge
{
    public const int SYSBRIDGE_WARNING = 100000;
    public const int SYSBRIDGE_INVALID = -1;
    public const int SYSBRIDGE_FAILED = -1;

    public const int SYSBRIDGE_KEY_MONOTONIC_TIME = 0;

    /// <summary>Closes the bridge and forgets its providers.</summary>
    public static void sysb_close()
    {
        // Leaves lastError as it was, so sysb_error still tells it after the close.
        isOpened = false;
        providers.Clear();
    }

    public static int sysb_error() => lastError;
    public static int sysb_error_clear() => lastError = SYSBRIDGE_OK;

    public static bool sysb_is_ok(int status) => status >= 0;
    public static bool sysb_is_error(int status) => status < 0;
    /// <summary>
    /// The test is strict: 100000 itself is no warning, 100001 is one. A warning also passes
    /// sysb_is_ok, because it is not negative.
    /// </summary>
    public static bool sysb_is_warning(int status) => status > SYSBRIDGE_WARNING;

    /// <summary>
    /// Key 0 gives the milliseconds since the system started and asks no provider; the getters
    /// below pass key 0 to Ask.
    /// </summary>
    public static int sysb_getul(int key, out ulong value) =>
        key == SYSBRIDGE_KEY_MONOTONIC_TIME ? Give((ulong)Environment.TickCount64, out value) : Ask(key, out value);

    public static int sysb_getui(int key, out uint value) => Ask(key, out value);
    public static int sysb_getl(int key, out long value) => Ask(key, out value);
    public static int sysb_getf(int key, out float value) => Ask(key, out value);
    public static int sysb_getd(int key, out double value) => Ask(key, out value);

    public static int sysb_regist_geti(ValueProvider<int> provider) => Register(typeof(int), provider);
    public static int sysb_regist_getui(ValueProvider<uint> provider) => Register(typeof(uint), provider);
    public static int sysb_regist_getl(ValueProvider<long> provider) => Register(typeof(long), provider);
    public static int sysb_regist_getul(ValueProvider<ulong> provider) => Register(typeof(ulong), provider);
    public static int sysb_regist_getf(ValueProvider<float> provider) => Register(typeof(float), provider);
    public static int sysb_regist_getd(ValueProvider<double> provider) => Register(typeof(double), provider);
}
