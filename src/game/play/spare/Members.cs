using Glimmerix.Native;
using static Glimmerix.Native.seq;

namespace Glimmerix.Play;

// Members that nothing needs yet, of classes that are in use.

public sealed partial class IngameView
{
    /// <summary>For developers: ends the song here. The rest counts as missed.</summary>
    public void ForceStageClear()
    {
        foreach (Note note in Notes)
            if (!note.IsJudged)
                note.SetJudgement(JudgementCount, 0, Note.JUDGEMENT.Miss, Sequencer?.Tick ?? 0);
        Stop();
        OnEnd();
    }
}

public sealed partial class SeqContext
{
    public void Open(string path) => Open(seq_context_open_from_file, path, nameof(seq_context_open_from_file));

    public void OpenFromMemory(ReadOnlyMemory<byte> text)
    {
        Close();
        ContextId = seq_context_open_from_memory(text);
        ThrowIfClosed($"{nameof(seq_context_open_from_memory)}({text.Length})");
    }

    public SEQChannel? GetChannel(int channelId) => seq_context_get_channel(ContextId, channelId);
    public SEQMeasure? GetMeasure(int measureId) => seq_context_get_measure(ContextId, measureId);

    public SEQEvent? GetEventFromChannel(int channelId, int indexInChannel) =>
        GetChannel(channelId)?.events.ElementAtOrDefault(indexInChannel);
}
