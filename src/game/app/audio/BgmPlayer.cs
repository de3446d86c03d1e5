namespace Glimmerix.App;

/// <summary>
/// Plays the music: named channels with one sound each. A channel lives from the moment it is played or preloaded
/// until it is stopped or has ended.
/// </summary>
public static partial class BgmPlayer
{
    const float Middle = 0.5f;

    static readonly BgmData saveBgm = new();
    static List<BgmData>? bgmList;

    public static string BgmFolder { get; private set; } = "";

    public static bool IsBgmSound { get; set; } = true;
    public static bool IsEffectSound { get; set; } = true;

    /// <summary>Set while the player sets the earphone delay.</summary>
    public static bool IsBluetoothSync { get; set; }

    public static float BgmSound_volume { get; set; } = 0.7f;

    /// <summary>The volume while a voice or a video plays.</summary>
    public static float BgmSound_begin_volume { get; set; } = 0.1f;

    /// <summary>How much the volume rises in a frame when the music comes back.</summary>
    public static float BgmSound_add_volume { get; set; } = 0.04f;

    /// <summary>The song preview that was played last.</summary>
    public static string? PreviewPath { get; private set; } = "";

    public static PlayData? LastPlayData { get; set; }

    /// <summary>What was played before <see cref="LastPlayData"/>.</summary>
    public static PlayData? LastTempPlayData { get; private set; }

    public static int Count => bgmList!.Count;

    public static void Create(string bgmFolder)
    {
        if (bgmList != null)
            throw new InvalidOperationException("ERROR: BgmPlayer.Create()");

        BgmFolder = SoundFolder.Complete(bgmFolder);
        bgmList = new List<BgmData>(capacity: 64);
    }

    public static void Destroy()
    {
        StopAll();
        bgmList = null;
        BgmFolder = "";
        LastPlayData = null;
        LastTempPlayData = null;
    }

    /// <summary>Plays a sound without stopping the others. If it is playing already, it continues unchanged.</summary>
    public static MiniAudioCS? Play(string name, bool loop, float volume, bool isStreaming, bool useBaseFolder, bool isPreview)
    {
        LastTempPlayData = LastPlayData ?? LastTempPlayData;
        LastPlayData = new PlayData { LastPlayBgmName = name, isPreview = isPreview };
        if (isPreview)
            PreviewPath = name;
        return PlayInternal(GetPath(name, useBaseFolder), name, loop, volume, isStreaming);
    }

    static MiniAudioCS? PlayInternal(string path, string name, bool loop, float volume, bool streaming)
    {
        while (Find(name) is { } known)
        {
            if (!known.isWait || known.Start(volume, loop))
                return known.audio;
            Remove(known);
        }

        if (MiniAudioCS.OpenOneshot(path, streaming) is not { } audio)
            return null;

        var bgm = new BgmData { name = name, audio = audio, isStreaming = streaming };
        bgm.Start(volume, loop);
        bgmList!.Add(bgm);
        return audio;
    }

    /// <summary>Plays a scene's music and stops all other sounds. If music is switched off, it is only remembered.</summary>
    public static MiniAudioCS? PlaySingle(string name, bool loop, float volume, bool isStreaming)
    {
        saveBgm.name = name;
        saveBgm.isLoop = loop;
        saveBgm.isStreaming = isStreaming;
        if (!IsBgmSound)
            return null;

        StopAllWithoutSelectedBgm(name);
        return Play(name, loop, volume, isStreaming, useBaseFolder: true, isPreview: false);
    }

    /// <summary>Plays the last scene's music again.</summary>
    public static MiniAudioCS? PlaySaveBgm(float volume) => IsBgmSound && saveBgm.name.Length > 0
        ? Play(saveBgm.name, saveBgm.isLoop, volume, saveBgm.isStreaming, useBaseFolder: true, isPreview: false)
        : null;

    /// <summary>
    /// Opens music on a worker before it is needed, since that takes as long as a frame. If it is played earlier, it is opened at once.
    /// </summary>
    public static void PreloadBeside(string name)
    {
        if (Find(name) != null)
            return;

        string path = GetPath(name, useBaseFolder: true);
        List<BgmData> list = bgmList!;
        Workers.Run(() =>
        {
            if (MiniAudioCS.OpenOneshot(path, streaming: true) is { } audio)
                MainThread.Post(() => Take(audio));
        });

        void Take(MiniAudioCS audio)
        {
            if (list == bgmList && Find(name) is null)
                list.Add(new BgmData { name = name, audio = audio, isStreaming = true, isWait = true });
            else
                audio.Close();
        }
    }

    public static bool Stop(string name)
    {
        if (Find(name) is not { } bgm)
            return false;

        Remove(bgm);
        return true;
    }

    public static void StopAll() => StopWhere(_ => true);

    /// <summary>Stops the music but not a song preview.</summary>
    public static void StopAllBgm() => StopAllWithoutSelectedBgm(PreviewPath ?? "");

    public static void StopAllWithoutSelectedBgm(string without)
    {
        BgmData? kept = Find(without);
        StopWhere(bgm => bgm != kept);
    }

    static void StopWhere(Predicate<BgmData> which)
    {
        for (int i = (bgmList?.Count ?? 0) - 1; i >= 0; i--)
            if (which(bgmList![i]))
                Remove(bgmList[i]);
    }

    static void Remove(BgmData bgm)
    {
        bgm.Close();
        bgmList!.Remove(bgm);
    }

    public static void PauseAll()
    {
        Update();
        for (int i = (bgmList?.Count ?? 0) - 1; i >= 0; i--)
            MiniAudioCS.Pause(bgmList![i].PlayId);
    }

    /// <param name="playRestart">Whether everything begins again at its start.</param>
    public static void ResumeAll(bool playRestart)
    {
        MiniAudioCS.Restore();
        Update();
        for (int i = (bgmList?.Count ?? 0) - 1; i >= 0; i--)
        {
            int playId = bgmList![i].PlayId;
            if (playRestart)
                MiniAudioCS.SetSecTime(playId, 0);
            MiniAudioCS.Resume(playId);
        }
    }

    public static void SetVolume(float volume)
    {
        for (int i = 0; i < bgmList?.Count; i++)
            MiniAudioCS.SetVolume(bgmList[i].PlayId, volume);
    }

    /// <summary>Removes the channels that have ended. Called once a frame.</summary>
    public static void Update()
    {
        for (int i = (bgmList?.Count ?? 0) - 1; i >= 0; i--)
            if (bgmList![i].IsOver)
                Remove(bgmList[i]);
    }

    /// <summary>Whether there is a channel with this name, even if it is only preloaded.</summary>
    public static bool IsPlaying(string name) => Find(name) != null;

    public static int FindIndex(string name)
    {
        for (int i = 0; i < bgmList?.Count; i++)
            if (bgmList[i].name == name)
                return i;
        return -1;
    }

    public static MiniAudioCS? GetAt(int idx) => idx >= 0 && idx < bgmList?.Count ? bgmList[idx].audio : null;
    public static string GetPath(string name, bool useBaseFolder) => useBaseFolder ? BgmFolder + name : name;
    public static void ClearPreviewPath() => PreviewPath = null;

    static BgmData? Find(string name) => FindIndex(name) is >= 0 and var idx ? bgmList![idx] : null;
}
