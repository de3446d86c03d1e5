namespace Glimmerix.Platforms;

/// <summary>Opens a phone's page for rights that were refused. A desktop refuses none, and has no such page.</summary>
public static class AndroidMenuMover
{
    public enum MENU { APPLICATION_DETAILS_SETTINGS }

    public static void GotoMenu(MENU menu) => DebugX.LogWarning($"This system has no android.settings.{menu}");
}
