using Glimmerix.Native;

namespace Glimmerix.Platforms;

/// <summary>Lets the system bridge answer with the texts that only the device's settings know.</summary>
public static class GXNative
{
    public static void Setup() => SystemBridge.sysb_regist_copys(DeviceTexts.gxnative_copys);
}
