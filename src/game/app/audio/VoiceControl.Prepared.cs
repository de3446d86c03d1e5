using Glimmerix.Pass;

namespace Glimmerix.App;

/// <summary>Lines that come between two notes are decoded ahead, so that speaking one opens no file and allocates nothing.</summary>
public static partial class VoiceControl
{
    const float Middle = 0.5f;

    /// <summary>A line whose file didn't open is none.</summary>
    static readonly Dictionary<VoiceType, (ArtistPackDataControl.Data Pack, MiniAudioCS?[] Lines)> prepared = [];

    /// <summary>The prepared line that was spoken last. By the time that it has ended its play id may be another sound's.</summary>
    static (int Id, int Key)? spoken;

    /// <summary>Until they are released, <see cref="TryPlay"/> takes the lines of these moments from memory and lowers no music.</summary>
    public static void Prepare(params ReadOnlySpan<VoiceType> types)
    {
        ReleasePrepared();
        foreach (VoiceType type in types)
        {
            if (IsVoiceUse(type) && FindPack(isSelect: false) is { } pack)
                prepared[type] = (pack, [.. pack.GetVoiceList(type).Select(static line => MiniAudioCS.OpenOneshot(line.FilePath!, false))]);
        }
    }

    public static void ReleasePrepared()
    {
        StopPrepared();
        foreach (MiniAudioCS? line in prepared.Values.SelectMany(static moment => moment.Lines))
            line?.Close();
        prepared.Clear();
    }

    static bool PlayPrepared(MiniAudioCS? line)
    {
        CancellableSignal.Cancel(commonSignal);
        StopPrepared();
        if (line?.Play(1, Middle, 0, false) is not (>= 0 and var playId))
            return false;

        (CurrentPlaySoundID, spoken) = (playId, (playId, MiniAudioCS.mina_get_unique_key(playId)));
        return true;
    }

    static void StopPrepared()
    {
        if (spoken is var (id, key) && MiniAudioCS.mina_is_valid(id, key) == MiniAudioCS.MINA_OK)
            MiniAudioCS.Stop(id);
        spoken = null;
    }
}
