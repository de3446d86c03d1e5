/*
 * Passes two switches on to the current instance; without one, reading gives false and a value
 * that is set is lost.
 */
namespace Glimmerix.Util;

public sealed partial class _2DSystem
{
    public static bool AutoResize
    {
        get => instance?.autoResize ?? false;
        set
        {
            if (instance != null)
                instance.autoResize = value;
        }
    }

    public static new bool Active
    {
        get => instance?.IsActivate ?? false;
        set
        {
            if (instance != null)
                instance.Object.Active = value;
        }
    }
}
