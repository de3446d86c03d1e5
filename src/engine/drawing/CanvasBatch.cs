using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// All quads of one canvas in drawing order. They stay from frame to frame: a changed graphic is written in place, and what comes
/// after it only moves up when it needs more room.
/// </summary>
/// <param name="moving">Takes the graphics that have to be written again in the next frame, because they move.</param>
sealed class CanvasBatch(Canvas canvas, List<Graphic> moving)
{
    /// <summary>Graphics that follow each other and are drawn in one call.</summary>
    record struct Run(Material? Material, Texture? Texture, int First, int Count, ClipWindow? Clip, int Level, MaskStep Step);

    readonly record struct Entry(Drawn Drawn, Material? Material, ClipWindow? Clip, int Level, MaskStep Step);

    readonly QuadBuffer quads = new();
    readonly List<ClipWindow> clips = [];
    readonly List<Run> runs = [];
    List<Entry> entries = [], entriesBefore = [];
    int clipCount;
    bool isStale;

    public Canvas Canvas { get; } = canvas;

    public int Order { get; private set; }

    /// <summary>Where it stands in the tree: later ones are drawn in front.</summary>
    public int TreeIndex { get; private set; }

    /// <summary>The canvas in whose units the quads are given. For a canvas within another one that is the outermost.</summary>
    RectTransform sheet = null!;
    Affine toSheet;

    public void BeginCollecting(int treeIndex, CanvasBatch? outer)
    {
        TreeIndex = treeIndex;
        Order = Canvas.ShownOrder;
        sheet = outer?.sheet ?? (RectTransform)Canvas.Transform;
        (entries, entriesBefore) = (entriesBefore, entries);
        entries.Clear();
        clipCount = 0;
    }

    public void Collect(Graphic graphic, ClipWindow? clip, int level, MaskStep step, float groupAlpha)
    {
        Drawn drawn = graphic.Drawn ??= new Drawn(graphic);
        if (drawn.Batch != this)
        {
            drawn.Batch = this;
            drawn.IsWritten = false;
            graphic.Changes = GraphicChange.All;
            Graphic.ChangedGraphics.Add(graphic);
        }

        if (step != MaskStep.None)
            drawn.IsMask = true;

        if (drawn.GroupAlpha != groupAlpha)
        {
            drawn.GroupAlpha = groupAlpha;
            graphic.Changed(GraphicChange.Color);
        }

        entries.Add(new Entry(drawn, graphic.Material, clip, level, step));
    }

    /// <summary>Returns the window of a mask. Windows from earlier collections are reused, since lists change all the time.</summary>
    public ClipWindow Clip(RectTransform rect, IMask mask, ClipWindow? outer)
    {
        if (clipCount == clips.Count)
            clips.Add(new ClipWindow { Rect = rect });

        ClipWindow clip = clips[clipCount++];
        clip.Rect = rect;
        clip.Mask = mask;
        clip.Outer = outer;
        return clip;
    }

    public void EndCollecting()
    {
        if (!entries.SequenceEqual(entriesBefore))
        {
            isStale = true;
            Forget(entriesBefore);
        }

        // Destroyed objects must not live on in here.
        entriesBefore.Clear();
        clips.RemoveRange(clipCount, clips.Count - clipCount);
    }

    /// <summary>Lets go of everything: the canvas isn't drawn any more.</summary>
    public void End()
    {
        Forget(entries);
        quads.Unload();
    }

    // Graphics that are no longer shown let go of their painted texts.
    void Forget(List<Entry> from)
    {
        foreach (Entry entry in from)
        {
            Drawn drawn = entry.Drawn;
            if (drawn.Graphic.IsLive)
                continue;

            drawn.Shape.Clear();
            drawn.Batch = null;
            drawn.Origin = null;
            drawn.Room = 0;
            drawn.IsWritten = false;
        }
    }

    /// <summary>Called before anything is written, since the sheet may have moved.</summary>
    public void BeginFrame() => toSheet = sheet.Placement.Inverse();

    /// <summary>Takes in what changed about a graphic since the last frame.</summary>
    public void Update(Drawn drawn, GraphicChange changes)
    {
        if ((changes & GraphicChange.Color) != 0)
            drawn.GroupAlpha = CanvasGroup.AlphaAt(drawn.Graphic.Transform);

        if ((changes & GraphicChange.Shape) != 0 || drawn.Shape.HasColors && (changes & GraphicChange.Color) != 0)
        {
            drawn.Shape.Clear();
            drawn.Graphic.Fill(drawn.Shape);
            isStale |= drawn.Texture != drawn.ShownTexture || drawn.Shape.Count / 4 > drawn.Room;
        }

        drawn.IsWritten = false;
        if (!isStale)
            Write(drawn);
    }

    /// <summary>Has every graphic filled in again, since its text or art was painted for another pixel size.</summary>
    public void Repaint()
    {
        foreach (Entry entry in entries)
            entry.Drawn.Graphic.Changed(GraphicChange.Shape);
    }

    /// <summary>Rearranges the quads after graphics were added, removed or enlarged.</summary>
    public void Settle()
    {
        if (!isStale)
            return;

        isStale = false;
        runs.Clear();
        int end = 0;
        foreach (Entry entry in entries)
            if (entry.Step != MaskStep.Close)
                end += Math.Max(entry.Drawn.Room, entry.Drawn.Shape.Count / 4);

        quads.Rearrange(end);
        end = 0;
        Drawn? last = null;
        foreach (Entry entry in entries)
        {
            Drawn drawn = entry.Drawn;

            // A mask's graphic may be collected up to three times: to open the mask, to be seen, to close it. It is written once.
            if (drawn != last && entry.Step != MaskStep.Close)
            {
                (int first, int room) = (drawn.First, Math.Max(drawn.Room, drawn.Shape.Count / 4));
                drawn.First = end;
                if (drawn.IsWritten && drawn.Room == room)
                {
                    quads.Keep(first, end, room);
                }
                else
                {
                    drawn.Room = room;
                    Write(drawn);
                }

                end += room;
                last = drawn;
            }

            AddRun(entry);
        }
    }

    void AddRun(in Entry entry)
    {
        Drawn drawn = entry.Drawn;
        if (drawn.Room == 0)
            return;

        drawn.ShownTexture = drawn.Texture;
        var run = new Run(entry.Material, drawn.ShownTexture, drawn.First, drawn.Room, entry.Clip, entry.Level, entry.Step);
        if (runs.Count > 0 && entry.Step == MaskStep.None && runs[^1] is var last
            && last with { First = run.First, Count = run.Count } == run && last.First + last.Count == run.First)
            runs[^1] = last with { Count = last.Count + run.Count };
        else
            runs.Add(run);
    }

    void Write(Drawn drawn)
    {
        drawn.IsWritten = true;
        Span<Vertex> target = quads.Write(drawn.First, drawn.Room);
        Span<Vertex> shape = drawn.Shape.Vertices;
        Graphic graphic = drawn.Graphic;
        Color color = (drawn.Shape.HasColors ? Color.White.WithAlpha(graphic.Color.A) : graphic.Color) * graphic.Tint;
        float alpha = Math.Clamp(color.A * drawn.GroupAlpha, 0, 1);
        if (alpha == 0 && !drawn.IsMask)
            shape = default;

        var tint = new Vector4(
            Math.Clamp(color.R, 0, 1) * alpha, Math.Clamp(color.G, 0, 1) * alpha, Math.Clamp(color.B, 0, 1) * alpha, alpha);
        Affine place = toSheet.Apply(graphic.Transform.Placement);
        var origin = (Vector3)place.Origin;
        if (drawn.Shape.SnapsToPixels && shape.Length > 0)
        {
            // While it moves, aligning it to whole pixels would make it tremble. It is aligned once it rests.
            if (drawn.Origin is { } before && before != origin)
                moving.Add(graphic);
            else
                origin += Snap(origin + place.Direction(shape[0].Position));

            drawn.Origin = (Vector3)place.Origin;
        }

        for (int i = 0; i < shape.Length; i++)
        {
            ref readonly Vertex vertex = ref shape[i];
            target[i] = new Vertex(origin + place.Direction(vertex.Position), vertex.Uv, Tint(vertex.Color, tint));
        }

        target[shape.Length..].Clear();
        if (target.Length > 0 && drawn.IsPlain)
            foreach (ref Vertex vertex in target)
                vertex.Uv = Atlas.Shared.White.Uv;
    }

    static Color32 Tint(Color32 color, Vector4 by) => color == Color32.White
        ? new Color32((byte)(by.X * 255 + 0.5f), (byte)(by.Y * 255 + 0.5f), (byte)(by.Z * 255 + 0.5f), (byte)(by.W * 255 + 0.5f))
        : new Color32(
            (byte)(color.R * by.X + 0.5f), (byte)(color.G * by.Y + 0.5f), (byte)(color.B * by.Z + 0.5f), (byte)(color.A * by.W + 0.5f));

    /// <summary>From a point of the sheet to the nearest corner between pixels.</summary>
    static Vector3 Snap(Vector3 corner)
    {
        float scale = Canvas.ScaleFactor;
        Vector2 pixel = new Vector2(corner.X, corner.Y) * scale + Screen.Size / 2;
        var nearest = new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y));
        return new Vector3((nearest - pixel) / scale, 0);
    }

    public void Draw(Camera camera, List<DrawItem> items)
    {
        for (int i = 0; i < clipCount; i++)
            clips[i].Place(camera);

        Matrix4x4 matrix = camera.Show(sheet.Placement);
        foreach (Run run in runs)
        {
            items.Add(new DrawItem
            {
                Matrix = matrix, Material = run.Material, Texture = run.Texture, Quads = quads, First = run.First, Count = run.Count,
                Clip = run.Clip?.Pixels, ClipFade = run.Clip?.Fade ?? default, MaskLevel = run.Level, MaskStep = run.Step,
            });
        }
    }
}
