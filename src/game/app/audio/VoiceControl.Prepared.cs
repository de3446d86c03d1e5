using Glimmerix.Pass;

namespace Glimmerix.App;

/// <summary>Decodes lines before a play, so that speaking one between two notes opens no file and allocates nothing.</summary>
public static partial class VoiceControl
{
    const float Middle = 0.5f;

    /// <summary>The prepared lines of each moment. A line is null if its file couldn't be opened.</summary>
    static readonly Dictionary<VoiceType, (ArtistPackDataControl.Data Pack, MiniAudioCS?[] Lines)> prepared = [];

    /// <summary>The prepared line that was spoken last. The key tells whether the play id still belongs to it.</summary>
    static (int Id, int Key)? spoken;

    /// <summary>Loads the lines of these moments. <see cref="TryPlay"/> then plays them from memory and doesn't lower the music.</summary>
    public static void Prepare(params ReadOnlySpan<VoiceType> types)
    {
        ReleasePrepared();
        foreach (VoiceType type in types)
        {
            if (IsVoiceUse(type) && FindPack(isSelect: false) is { } pack)
                prepared[type] = (pack,
                    [.. pack.GetVoiceList(type).Select(static line => MiniAudioCS.OpenOneshot(line.FilePath!, streaming: false))]);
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
        if (line?.Play(1, Middle, 0, looping: false) is not (>= 0 and var playId))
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
