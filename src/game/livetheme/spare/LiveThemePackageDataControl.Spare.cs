/*
 * Adds the package's own code, read from the row on every call.
 */
namespace Glimmerix.LiveThemes;

public static partial class LiveThemePackageDataControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
    }
}
