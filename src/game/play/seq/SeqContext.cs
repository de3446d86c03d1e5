using System.Text;
using Glimmerix.Native;
using static Glimmerix.Native.seq;

namespace Glimmerix.Play;

/// <summary>An open chart. Values that it doesn't have are null. While it is closed, all are.</summary>
public sealed partial class SeqContext
{
    public int ContextId { get; private set; } = -1;
    public bool IsOpened => ContextId >= 0;

    /// <summary>Makes an object for a chart that is already open. Null for an error code.</summary>
    public static SeqContext? Link(int contextId) => contextId < 0 ? null : new SeqContext { ContextId = contextId };

    public void OpenFromUri(string uri) => Open(seq_context_open_from_uri, uri, nameof(seq_context_open_from_uri));

    /// <summary>Closes the chart. Clocks over it keep running.</summary>
    public void Close()
    {
        if (IsOpened)
            seq_context_close(ContextId);
        ContextId = -1;
    }

    public SEQInfo? Info => seq_context_get_info(ContextId);
    public SEQTempo? GetTempo(int tempoId) => seq_context_get_tempo(ContextId, tempoId);
    public SEQObject? GetObject(int objectId) => seq_context_get_object(ContextId, objectId);
    public SEQEvent? GetEvent(int eventId) => seq_context_get_event(ContextId, eventId);

    public float TickToSec(int tick) => seq_calc_convert_tick_to_sec(ContextId, tick);

    /// <summary>The tick at some time. It is below 0 before the chart begins.</summary>
    public int SecToTick(float sec) => seq_calc_convert_sec_to_tick(ContextId, sec);

    void Open(Func<string, int> open, string place, string call)
    {
        Close();
        ContextId = open(place);
        ThrowIfClosed($"{call}({(place.Length == 0 ? 0 : Encoding.UTF8.GetByteCount(place) + 1)}, {place})");
    }

    void ThrowIfClosed(string call)
    {
        if (!IsOpened)
            throw new InvalidOperationException($"seq.{call} = {ContextId}");
    }
}
