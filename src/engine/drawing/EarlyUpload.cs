namespace Glimmerix.Engine;

/// <summary>
/// A picture goes to the graphics card when it is first drawn, so a screen's first frame would have to send all of them. Whoever loads
/// one can have it sent before, a few in each frame, and wait for that as for its file.
/// </summary>
public sealed class EarlyUpload : IAwaited
{
    /// <summary>A frame begins none with which it would take longer.</summary>
    static readonly TimeSpan busy = TimeSpan.FromMilliseconds(8);

    /// <summary>A large picture takes most of a frame by itself.</summary>
    const int PixelsInAMillisecond = 80_000;

    readonly Texture texture;
    readonly Task<PixelPatch>? reading;
    bool wasPassedOver;

    EarlyUpload(Texture texture) => (this.texture, reading) = (texture, texture.IsShelved ? texture.ReadBeside() : null);

    public bool IsDone { get; private set; }

    TimeSpan Effort => TimeSpan.FromMilliseconds((double)texture.Width * texture.Height / PixelsInAMillisecond);

    /// <summary>Null where nothing is drawn. A shelved picture is first read on a worker.</summary>
    public static EarlyUpload? Of(Texture texture)
    {
        if (WorldRenderer.Current is not { } drawing)
            return null;

        foreach (EarlyUpload begun in drawing.Uploads)
            if (begun.texture == texture)
                return begun;

        var upload = new EarlyUpload(texture);
        drawing.Uploads.Enqueue(upload);
        return upload;
    }

    /// <summary>Sends as many as the frame has time for. Where all frames are slow, every second one sends one.</summary>
    internal static void SendSome(Queue<EarlyUpload> waiting, Renderer renderer)
    {
        for (bool isFirst = true; waiting.TryPeek(out EarlyUpload? next) && next.reading is not { IsCompleted: false }; isFirst = false)
        {
            if (Frame.Spent + next.Effort >= busy && !next.wasPassedOver)
            {
                next.wasPassedOver = isFirst;
                return;
            }

            waiting.Dequeue().IsDone = true;
            if (next.reading != null)
                next.texture.Unshelve(next.reading.Result);
            if (next.texture is { IsUnloaded: false, IsShelved: false })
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
