namespace Glimmerix.Platforms;

/// <summary>Opens the page of a phone's settings where a refused right can be granted. A desktop refuses none, and has no such page.</summary>
public static class AndroidMenuMover
{
    public enum MENU { APPLICATION_DETAILS_SETTINGS }

    public static void GotoMenu(MENU menu) => DebugX.LogWarning($"This system has no android.settings.{menu}");
}
