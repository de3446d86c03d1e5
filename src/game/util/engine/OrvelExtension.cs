namespace Glimmerix.Util;

/// <summary>Helpers for the engine's objects. For the main thread.</summary>
public static partial class OrvelExtension
{
    static DateTime excutedTime;

    /// <summary>Lets the components of an inactive object run their WakeUp.</summary>
    public static void ForceAwake(this SceneObject thiz)
    {
        if (thiz.Active)
            return;

        thiz.Active = true;
        thiz.Active = false;
    }

    /// <summary>Frees unused memory, at most once a second by the caller's clock.</summary>
    public static void UnloadUnusedAndGC(DateTime now)
    {
        if (now - excutedTime <= TimeSpan.FromSeconds(1))
            return;

        excutedTime = now;

        // In the background, or every popup would stop the picture for a moment.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public static void Quit()
    {
        Log.Info("ORVEL_EXTENSION_QUIT");
        AppEvents.Quit();
    }

    /// <summary>Reads RRGGBBAA in hexadecimal, with or without "0x".</summary>
    public static Color32 ToColor32(string hexString) => ToColor32(Convert.ToUInt32(hexString, 16));

    public static Color32 ToColor32(uint colorCode) =>
        new((byte)(colorCode >> 24), (byte)(colorCode >> 16), (byte)(colorCode >> 8), (byte)colorCode);

    /// <summary>Loads a scene at the next frame, beside the others or in their place.</summary>
    public static SceneLoad LoadSceneAsync(string sceneName, bool isAdditive) => Scenes.LoadAsync(sceneName, isAdditive);
    public static void LoadScene(string sceneName, bool isAdditive) => Scenes.LoadAsync(sceneName, isAdditive);
}
