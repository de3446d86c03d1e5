namespace Glimmerix.Platforms;

/// <summary>Opens the phone's settings page for refused permissions. A desktop has no such page.</summary>
public static class AndroidMenuMover
{
    public enum MENU { APPLICATION_DETAILS_SETTINGS }

    public static void GotoMenu(MENU menu) => DebugX.LogWarning($"This system has no android.settings.{menu}");
}
