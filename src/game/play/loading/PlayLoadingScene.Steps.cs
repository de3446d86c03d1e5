using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;

namespace Glimmerix.Play;

/// <summary>The steps that every kind of play needs.</summary>
public abstract partial class PlayLoadingScene
{
    /// <summary>The play's atlases.</summary>
    protected static IEnumerable<float> OnLoading_1_LoadScene() =>
        LoadBeside<IngameLoadingAsyncResources>(static loaded => Datas.LoadedIngameResources = loaded).Concat(Paint());

    static IEnumerable<float> Paint()
    {
        foreach (float part in Datas.LoadedIngameResources!.Paint())
            yield return part;
    }

    /// <summary>Loads the scene that is named after a component, beside this one.</summary>
    protected static IEnumerable<float> LoadBeside<T>(Action<T> take) where T : Component
    {
        SceneLoad load = OrvelExtension.LoadSceneAsync(typeof(T).Name, true);
        while (!load.IsDone)
            yield return 0;

        // One that an abandoned loading has left would be found first ever after.
        T[] found = [.. World.FindAll<T>()];
        foreach (T stale in found[..^1])
            stale.Object.Destroy();
        take(found[^1]);
    }

    /// <summary>Each is played once without a sound, so that nothing is left to do when it is needed.</summary>
    protected static IEnumerable<float> OnLoading_5_SoundFx()
    {
        FastArray<MiniAudioCS?> effects = Datas.LoadedIngameSfxs = new FastArray<MiniAudioCS?>(PlaySounds.Effects.Length);
        foreach (string name in PlaySounds.Effects)
        {
            MiniAudioCS? effect = PlaySounds.OpenEffect(name);
            effect?.Play(0, 0.5f, 0, false);
            effects.Add(effect);
            yield return (float)effects.Count / PlaySounds.Effects.Length;
        }
    }

    /// <summary>Decodes the whole song beside the main thread. A song that doesn't open leaves the play silent.</summary>
    protected static IEnumerable<float> OnLoading_6_Bgm(string? uri)
    {
        const float NominalDecodingSec = 3;
        Task<MiniAudioCS?> decoding = Workers.Run(() => MiniAudioCS.OpenOneshot(uri ?? "", streaming: false));
        bool isTaken = false;
        try
        {
            for (float start = Now; !decoding.IsCompleted;)
                yield return (Now - start) / NominalDecodingSec;
            if (decoding.Exception is { } failure)
                DebugX.LogError(failure);
            else
                (Datas.LoadedAudio, isTaken) = (decoding.Result, true);
        }
        finally
        {
            if (!isTaken)
                decoding.ContinueWith(
                    static late => MainThread.Post(() => late.Result?.Close()), TaskContinuationOptions.OnlyOnRanToCompletion);
        }
    }

    protected static IEnumerable<float> OnLoading_7_SeqContext(MusicControl.Data song, string? uri) => Once(() =>
    {
        IngameView.CardRotation = song.CardRotation > 0 ? song.CardRotation : IngameView.DefaultCardRotation;
        Datas.OpenChart(uri ?? "");
    });

    protected static IEnumerable<float> OnLoading_8_SeqSequencer() => Once(Datas.OpenClock);

    protected static IEnumerable<float> OnLoading_9_NoteCapacity() => Once(Datas.ReserveNotes);

    protected static IEnumerable<float> OnLoading_10_PlayNotes() => Datas.BuildNotes();

    protected static IEnumerable<float> OnLoading_11_LongNotes() => Datas.LinkRuns();

    /// <param name="deck">None brings no bonus.</param>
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
