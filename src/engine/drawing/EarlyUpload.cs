using System.Diagnostics;

namespace Glimmerix.Engine;

/// <summary>
/// A picture goes to the graphics card when it is first drawn, so a screen's first frame would have to send all of them. Whoever loads
/// one can have it sent before, a few in each frame, and wait for that as for its file.
/// </summary>
public sealed class EarlyUpload : IAwaited
{
    /// <summary>After so long a frame begins no further one.</summary>
    static readonly TimeSpan Share = TimeSpan.FromMilliseconds(4);

    readonly Texture texture;

    EarlyUpload(Texture texture) => this.texture = texture;

    public bool IsDone { get; private set; }

    /// <summary>Null where nothing is drawn.</summary>
    public static EarlyUpload? Of(Texture texture)
    {
        if (WorldRenderer.Current is not { } drawing)
            return null;

        var upload = new EarlyUpload(texture);
        drawing.Uploads.Enqueue(upload);
        return upload;
    }

    /// <summary>Sends one frame's share.</summary>
    internal static void SendSome(Queue<EarlyUpload> waiting, Renderer renderer)
    {
        long start = Stopwatch.GetTimestamp();
        while (waiting.TryDequeue(out EarlyUpload? next))
        {
            next.IsDone = true;
            if (!next.texture.IsUnloaded)
                renderer.Send(next.texture);
            if (Stopwatch.GetElapsedTime(start) >= Share)
                return;
        }
    }

    /// <summary>Nothing will be drawn any more: nobody need wait.</summary>
    internal static void DropAll(Queue<EarlyUpload> waiting)
    {
        while (waiting.TryDequeue(out EarlyUpload? upload))
            upload.IsDone = true;
    }
}
