namespace Glimmerix.Engine;

/// <summary>
/// Sends a loaded picture to the graphics card before it is drawn for the first time, a few pictures in each frame. Otherwise a new screen
/// would send all of its pictures in its first frame. Code that loads a picture can wait for this as it waits for the file.
/// </summary>
public sealed class EarlyUpload : IAwaited
{
    /// <summary>No upload is begun in a frame that would take longer than this because of it.</summary>
    static readonly TimeSpan busy = TimeSpan.FromMilliseconds(8);

    /// <summary>How many pixels are sent in a millisecond, to estimate how long a picture takes.</summary>
    const int PixelsInAMillisecond = 80_000;

    readonly Texture texture;
    readonly Task<PixelPatch>? reading;
    bool wasPassedOver;

    EarlyUpload(Texture texture) => (this.texture, reading) = (texture, texture.IsShelved ? texture.ReadBeside() : null);

    public bool IsDone { get; private set; }

    TimeSpan Effort => TimeSpan.FromMilliseconds((double)texture.Width * texture.Height / PixelsInAMillisecond);

    /// <summary>Begins the upload of a texture. Null where nothing is drawn. A shelved picture is first read on a worker.</summary>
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

    /// <summary>Sends as many as the frame has time for. If every frame is slow, every second one still sends one.</summary>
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

    /// <summary>Ends all waiting, since nothing will be drawn any more.</summary>
    internal static void DropAll(Queue<EarlyUpload> waiting)
    {
        while (waiting.TryDequeue(out EarlyUpload? upload))
            upload.IsDone = true;
    }
}
