namespace Glimmerix.Platforms;

/// <summary>Opens pages of the phone's settings.</summary>
[Unbuilt]
public static class AndroidMenuMover
{
    public enum MENU { APPLICATION_DETAILS_SETTINGS }

    public static void GotoMenu(MENU menu) { }
}
