using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Native;
using Glimmerix.Storage;

namespace Glimmerix.Play;

/// <summary>The steps that every kind of play needs.</summary>
public abstract partial class PlayLoadingScene
{
    /// <summary>Loads the atlases of the play.</summary>
    protected static IEnumerable<float> OnLoading_1_LoadScene() =>
        LoadBeside<IngameLoadingAsyncResources>(static loaded => Datas.LoadedIngameResources = loaded).Concat(Paint());

    static IEnumerable<float> Paint()
    {
        foreach (float part in Datas.LoadedIngameResources!.Paint())
            yield return part;
    }

    /// <summary>Loads the scene with the name of a component, in addition to this one.</summary>
    protected static IEnumerable<float> LoadBeside<T>(Action<T> take) where T : Component
    {
        SceneLoad load = OrvelExtension.LoadSceneAsync(typeof(T).Name, isAdditive: true);
        while (!load.IsDone)
            yield return 0;

        // A loading that was broken off may have left an older one, which would be found first from then on.
        T[] found = [.. World.FindAll<T>()];
        foreach (T stale in found[..^1])
            stale.Object.Destroy();
        take(found[^1]);
    }

    /// <summary>Opens the sound effects. Each is played once without volume, so that the first real use needs no preparation.</summary>
    protected static IEnumerable<float> OnLoading_5_SoundFx()
    {
        FastArray<MiniAudioCS?> effects = Datas.LoadedIngameSfxs = new FastArray<MiniAudioCS?>(PlaySounds.Effects.Length);
        foreach (string name in PlaySounds.Effects)
        {
            MiniAudioCS? effect = PlaySounds.OpenEffect(name);
            effect?.Play(0, 0.5f, 0, looping: false);
            effects.Add(effect);
            yield return (float)effects.Count / PlaySounds.Effects.Length;
        }
    }

    /// <summary>Loads the song. If it can't be opened, the play is silent.</summary>
    /// <param name="installed">The downloaded file. If it is damaged, it is downloaded again.</param>
    protected static IEnumerable<float> OnLoading_6_Bgm(string? uri, WWWFile.DownloadPath? installed)
    {
        foreach (float part in Decode(uri))
            yield return part;
        if (Datas.LoadedAudio != null || installed == null)
            yield break;

        foreach (float part in FetchAnew(installed).Concat(Decode(uri)))
            yield return part;
    }

    /// <summary>Decodes the whole song on a worker.</summary>
    static IEnumerable<float> Decode(string? uri)
    {
        const float NominalDecodingSec = 3;
        Task<MiniAudioCS?> decoding = Workers.Run(() => MiniAudioCS.OpenOneshot(uri ?? "", streaming: false));
        bool isTaken = false;
        try
        {
            for (float start = Now; !decoding.IsCompleted;)
                yield return (Now - start) / NominalDecodingSec;
            if (decoding.Exception is { } failure)
            {
                DebugX.LogError(failure);
            }
            else
            {
                Datas.LoadedAudio = decoding.Result;
                isTaken = true;
            }
        }
        finally
        {
            if (!isTaken)
                decoding.ContinueWith(
                    static late => MainThread.Post(() => late.Result?.Close()), TaskContinuationOptions.OnlyOnRanToCompletion);
        }
    }

    /// <inheritdoc cref="OnLoading_6_Bgm"/>
    protected static IEnumerable<float> OnLoading_7_SeqContext(MusicControl.Data song, string? uri, WWWFile.DownloadPath? installed)
    {
        IngameView.CardRotation = song.CardRotation > 0 ? song.CardRotation : IngameView.DefaultCardRotation;
        Datas.LoadedContext = SeqContext.Link(seq.seq_context_open_from_uri(uri ?? ""));
        if (Datas.LoadedContext == null)
        {
            foreach (float part in installed == null ? [] : FetchAnew(installed))
                yield return part;
            Datas.OpenChart(uri ?? "");
        }

        yield return 1;
    }

    static IEnumerable<float> FetchAnew(WWWFile.DownloadPath file)
    {
        WWWFile.RemoveFile(file.FilePath);
        WWWFile.Data load = URLsControl.LoadFrom_File_or_Location(
            WWWFile.TYPE.Bytes, file.FilePath, file.Version, file.Locations, WWWFile.OPTION_SAVE_ONLY, WWWFile.ORDER.Foremost, null).Value!;
        while (!load.IsDone)
            yield return 0;
    }

    protected static IEnumerable<float> OnLoading_8_SeqSequencer() => Once(Datas.OpenClock);

    protected static IEnumerable<float> OnLoading_9_NoteCapacity() => Once(Datas.ReserveNotes);

    protected static IEnumerable<float> OnLoading_10_PlayNotes() => Datas.BuildNotes();

    protected static IEnumerable<float> OnLoading_11_LongNotes() => Datas.LinkRuns();

    /// <param name="deck">Null gives no bonus.</param>
    protected static IEnumerable<float> OnLoading_12_IngameData(InventoryControl.GroupItem? deck, IngameView.DIFFICULT_MODE difficulty)
    {
        Datas.LoadedScore = new ScoreData(
            Datas.LoadedPlayNoteCount, Datas.LoadedCardList.Count, (int)difficulty,
            Math.Max(0, deck?.GradeBonusValue ?? 0), deck?.ThemeMemberCountBonusValue ?? 0);
        yield return 0.45f;
        Datas.LoadedFeverTable = new IngameView.FeverTableData(Datas.LoadedPlayNoteCount);
        yield return 0.9f;
    }
}
