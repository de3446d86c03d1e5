using Glimmerix.Native;

namespace Glimmerix.Platforms;

/// <summary>Connects the system bridge with the texts that come from the device's settings.</summary>
public static class GXNative
{
    public static void Setup() => SystemBridge.sysb_regist_copys(DeviceTexts.gxnative_copys);
}
