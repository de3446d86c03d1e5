using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Glimmerix.Engine;

public enum ScreenOrientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight }

public enum NetworkReach { None, Local, Mobile }

/// <summary>Facts about the machine.</summary>
public static class Device
{
    static NetworkReach? network;

    public static ScreenOrientation Orientation { get; set; } = ScreenOrientation.LandscapeLeft;

    /// <summary>The ways that a phone's screen may turn by itself. A monitor only keeps the value.</summary>
    public static ScreenOrientation[] AutoRotations { get; set; } = [ScreenOrientation.LandscapeLeft, ScreenOrientation.LandscapeRight];

    public static SystemLanguage Language { get; set; } = SystemLanguages.Of(CultureInfo.CurrentUICulture);

    /// <summary>The country in the system's settings, as two capital letters.</summary>
    public static string Country { get; set; } = RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>The operating system with its version, as people write it.</summary>
    public static string OperatingSystem { get; } = RuntimeInformation.OSDescription;

    public static string Model => FindModel();

    public static string Name { get; } = Environment.MachineName;

    public static string Kind => "Desktop";

    /// <summary>Whether there is a network. It is set by hand if the game's server runs on this machine, since that needs none.</summary>
    public static NetworkReach Network
    {
        get => network ?? FindNetwork();
        set => network = value;
    }

    static NetworkReach FindNetwork()
    {
        NetworkReach reach = NetworkReach.None;
        foreach (NetworkInterface way in NetworkInterface.GetAllNetworkInterfaces())
        {
            if (way.OperationalStatus != OperationalStatus.Up
                || way.NetworkInterfaceType is NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel)
                continue;
            if (way.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2))
                return NetworkReach.Local;
            reach = NetworkReach.Mobile;
        }

        return reach;
    }

    static string FindModel()
    {
        const string Unknown = "PC";
        try
        {
            if (System.OperatingSystem.IsWindows())
                return Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", "SystemProductName", Unknown) as string
                    ?? Unknown;
            if (System.OperatingSystem.IsMacOS())
                return "Mac";
            return File.ReadAllText("/sys/devices/virtual/dmi/id/product_name").Trim() is { Length: > 0 } name ? name : Unknown;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return Unknown;
        }
    }
}
