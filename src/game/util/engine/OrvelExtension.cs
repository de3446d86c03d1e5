using System.Numerics;

namespace Glimmerix.Util;

/// <summary>What every screen does with the engine's objects. For the main thread.</summary>
public static partial class OrvelExtension
{
    static DateTime excutedTime;

    /// <summary>Makes an object with one component.</summary>
    public static T CreateObject<T>(
        string name, Transform? parent, Vec3 localPos, Vector3 localScale, Quaternion localRot) where T : Component, new()
    {
        var made = new SceneObject(name, parent);
        made.Transform.LocalPosition = localPos;
        made.Transform.LocalScale = localScale;
        made.Transform.LocalRotation = localRot;
        return made.Add<T>();
    }

    public static T CreateObject<T>(string name, Transform? parent = null) where T : Component, new() =>
        CreateObject<T>(name, parent, Vec3.Zero);

    public static T CreateObject<T>(string name, Transform? parent, Vec3 localPos) where T : Component, new() =>
        CreateObject<T>(name, parent, localPos, Vector3.One);

    public static T CreateObject<T>(string name, Transform? parent, Vec3 localPos, Vector3 localScale) where T : Component, new() =>
        CreateObject<T>(name, parent, localPos, localScale, Quaternion.Identity);

    public static T CreateObject<T>(string name, Transform? parent, Quaternion localRot) where T : Component, new() =>
        CreateObject<T>(name, parent, Vec3.Zero, Vector3.One, localRot);

    public static T CreateObject<T>(string name, Vec3 localPos) where T : Component, new() =>
        CreateObject<T>(name, null, localPos);

    public static T CreateObject<T>(string name, Vec3 localPos, Vector3 localScale) where T : Component, new() =>
        CreateObject<T>(name, null, localPos, localScale);

    public static T CreateObject<T>(string name, Quaternion localRot) where T : Component, new() =>
        CreateObject<T>(name, null, localRot);

    public static void Destroy(SceneObject? go) => go?.Destroy();
    public static void Destroy(Component? obj) => obj?.Remove();

    /// <summary>Destroys the child at this path before it returns.</summary>
    public static void DestroyChild(this Transform? parent, string name) => parent.Live()?.Find(name)?.Object.DestroyNow();

    /// <summary>Lets the components of an inactive object wake.</summary>
    public static void ForceAwake(this SceneObject thiz)
    {
        if (thiz.Active)
            return;

        thiz.Active = true;
        thiz.Active = false;
    }

    public static void Unload(this Texture? asset) => asset?.Unload();

    /// <summary>Frees what nobody holds any more, at most once a second of the caller's clock.</summary>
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

    /// <summary>Rounds down to so many decimals.</summary>
    public static float Floor(float f, int digits)
    {
        float scale = MathF.Pow(10, digits);
        return MathF.Floor(f * scale) / scale;
    }

    public static void LogHuge(string text) => Log.Info(text);

    // There is no Java on a desktop: what would go to it stays as it is.

    public static T[] ArrayToJava<T>(T[] values) => values;
    public static string[] StringArrayToJava(string[] values) => ArrayToJava(values);
}
