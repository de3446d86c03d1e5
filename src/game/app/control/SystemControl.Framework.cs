/*
 * Brings up the ciphers, file versions, sound and charts in the middle of SystemControl.Open, and
 * takes them down again from SystemControl.Close. Both run in a fixed order: the audio engine
 * starts before the two players are created, and is cleaned up only after they are destroyed.
 */
using Glimmerix.Content;
using Glimmerix.Native;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Opens and closes what the services need: device, ciphers, files, sound and charts.</summary>
public static partial class SystemControl
{
    const int FileCount = 4096, FileMemory = 128 << 20;

    public static bool isOpenedFramework { get; private set; }

    public static void OpenFramework()
    {
        GXNative.Setup();
        Cipher.open();
        CipherSimple.open();
        // A false result leads to the old version file, whose loader is only started here.
        if (!WWWFile.LoadVersionInfo())
            WWWFile.LoadOldVersionFileAsync();

        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Warning);
        // When this is true, Startup has copied the streaming assets before opening the system, so
        // both players take their sounds from the copied paths.
        bool isCopied = AssetControl.IsAndroidOBBPath();
        BgmPlayer.Create(
            MakeFileUrl.Rebuild(isCopied ? AssetControl.PATH_BUILTIN_OBBPATH_BGM : AssetControl.PATH_BUILTIN_BGM, isRootSlash: true));
        SoundFx.Create(MakeFileUrl.Rebuild(
            isCopied ? AssetControl.PATH_BUILTIN_OBBPATH_SOUNDFX : AssetControl.PATH_BUILTIN_SOUNDFX, isRootSlash: true));

        int charts = seq.seq_open(2, 2);
        // A negative result is only logged; the opening goes on, and isOpenedFramework still
        // becomes true.
        if (charts < 0)
            DebugX.LogError("seq.seq_open = {0}", charts);

        (WWWFile.Capacity, WWWFile.MemoryCapacity) = (FileCount, FileMemory);
        isOpenedFramework = true;
    }

    public static void CloseFramework()
    {
        isOpenedFramework = false;
        WWWFile.Terminate();
        seq.seq_close();
        SoundFx.Destroy();
        BgmPlayer.Destroy();
        MiniAudioCS.StopAll();
        MiniAudioCS.CleanUp();
        Cipher.close();
        CipherSimple.close();
        GC.Collect();
    }
}
