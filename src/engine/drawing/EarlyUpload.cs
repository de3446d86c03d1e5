namespace Glimmerix.Engine;

/// <summary>
/// A picture goes to the graphics card when it is first drawn, so a screen's first frame would have to send all of them. Whoever loads
/// one can have it sent before, a few in each frame, and wait for that as for its file.
/// </summary>
public sealed class EarlyUpload : IAwaited
{
    /// <summary>A frame that has taken so long begins none.</summary>
    static readonly TimeSpan Busy = TimeSpan.FromMilliseconds(6);

    readonly Texture texture;
    bool wasPassedOver;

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

    /// <summary>Sends as many as the frame has time for. Where all frames are slow, every second one sends one.</summary>
    internal static void SendSome(Queue<EarlyUpload> waiting, Renderer renderer)
    {
        for (bool isFirst = true; waiting.TryPeek(out EarlyUpload? next); isFirst = false)
        {
            if (Frame.Spent >= Busy && !next.wasPassedOver)
            {
                next.wasPassedOver = isFirst;
                return;
            }

            waiting.Dequeue().IsDone = true;
            if (!next.texture.IsUnloaded)
                renderer.Send(next.texture);
        }
    }

    /// <summary>Nothing will be drawn any more: nobody need wait.</summary>
    internal static void DropAll(Queue<EarlyUpload> waiting)
    {
        while (waiting.TryDequeue(out EarlyUpload? upload))
            upload.IsDone = true;
    }
}
