using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>Draws what the cameras see, in every frame. Without a renderer nothing is drawn; all else works the same.</summary>
public sealed class WorldRenderer : IDisposable
{
    static readonly Comparison<Visual> visualOrder = static (a, b) => Key(a).CompareTo(Key(b));
    static readonly Comparison<CanvasBatch> canvasOrder = static (a, b) => Key(a).CompareTo(Key(b));

    /// <summary>How long a frame waits for drawings that are still being painted: 6 ms, in ticks of the stopwatch.</summary>
    static readonly long patience = Stopwatch.Frequency * 6 / 1000;

    readonly Renderer renderer;
    readonly Dictionary<Canvas, CanvasBatch> batches = [];
    readonly List<CanvasBatch> canvases = [];
    readonly List<Visual> visuals = [];
    readonly QuadBuffer sprites = new();
    readonly List<DrawItem> items = [];
    readonly List<Graphic> moving = [], late = [];
    Canvas? front;
    long waitsUntil;
    int structure = -1, treeIndex;
    float scale;

    public WorldRenderer(Renderer renderer)
    {
        this.renderer = renderer;
        Current = this;
        Frame.Draw += Draw;
    }

    /// <summary>
    /// Whether frames wait only a moment for drawings that are still being painted. A new one that takes longer appears some frames later.
    /// A capture always waits until everything is there.
    /// </summary>
    public bool KeepsPace { get; init; }

    /// <summary>Whether the last frame had all its drawings.</summary>
    internal bool IsComplete => late.Count == 0;

    internal static WorldRenderer? Current { get; private set; }

    /// <summary>Whether there is a renderer, which has to be told of changes.</summary>
    internal static bool IsActive => Current != null;

    internal Queue<EarlyUpload> Uploads { get; } = [];

    internal Texture Capture()
    {
        Draw(waitsForAll: true);
        return renderer.Capture();
    }

    /// <summary>Draws the screen as it is now into a texture, without what lies in front of a canvas or is still being painted.</summary>
    internal Texture? Film(Canvas canvas)
    {
        if (renderer.IsHidden)
            return null;

        // This may be called in the middle of a frame, after the objects that hold a canvas have moved.
        Canvas.FitAll();
        TakeInChanges(waitsForAll: false);
        var picture = new Texture((int)Screen.Width, (int)Screen.Height, "Screen");
        renderer.Begin(picture);
        front = canvas;
        for (int i = 0; i < Camera.Live.Count && Camera.Live[i].Depth <= canvas.Camera!.Depth; i++)
            if (Camera.Live[i].TargetTexture is null)
                Draw(Camera.Live[i]);

        front = null;
        renderer.Begin((int)Screen.Width, (int)Screen.Height);
        return picture;
    }

    internal Texture Capture(Camera camera)
    {
        TakeInChanges(waitsForAll: true);
        try
        {
            PaintFor(camera);
            renderer.Begin(camera.TargetTexture!);
            Draw(camera);
            return renderer.Capture();
        }
        finally
        {
            Canvas.ScaleInPicture = null;

            // The part of this frame that was drawn before is still there, and may be captured or shown.
            renderer.Begin((int)Screen.Width, (int)Screen.Height);
        }
    }

    /// <summary>
    /// Paints the texts and drawings in front of a camera again, in the pixel size of the picture that is being captured. The atlas holds a
    /// drawing in one size only, so the next frame paints them again for the screen.
    /// </summary>
    void PaintFor(Camera camera)
    {
        foreach (CanvasBatch batch in canvases)
        {
            if (batch.Canvas.Camera != camera)
                continue;

            Canvas.ScaleInPicture ??= scale = batch.Canvas.ScaleOn(camera.TargetSize);
            batch.Repaint();
        }

        TakeInChanges(waitsForAll: true);
    }

    public void Dispose()
    {
        Current = null;
        Frame.Draw -= Draw;
        EarlyUpload.DropAll(Uploads);
        Graphic.ChangedGraphics.Clear();
        foreach (CanvasBatch batch in batches.Values)
            batch.End();

        sprites.Unload();
    }

    void Draw() => Draw(waitsForAll: !KeepsPace);

    void Draw(bool waitsForAll)
    {
        EarlyUpload.SendSome(Uploads, renderer);
        if (renderer.IsHidden)
            return;

        TakeInChanges(waitsForAll);

        // The atlas is sent before drawing begins. Later, the card would first finish everything that uses the old version.
        for (int i = 0; i < Atlas.Shared.PageCount; i++)
            renderer.Send(Atlas.Shared.PageAt(i));

        for (int i = 0; i < Camera.Live.Count; i++)
        {
            if (Camera.Live[i].TargetTexture is not { } target)
                continue;

            renderer.Begin(target);
            Draw(Camera.Live[i]);
        }

        renderer.Begin((int)Screen.Width, (int)Screen.Height);
        bool isDrawnOn = false;
        for (int i = 0; i < Camera.Live.Count; i++)
        {
            if (Camera.Live[i].TargetTexture != null)
                continue;

            Draw(Camera.Live[i]);
            isDrawnOn = true;
        }

        if (!isDrawnOn)
            renderer.View(Color.Black);
    }

    void Draw(Camera camera)
    {
        renderer.View(camera.Clear == CameraClear.Color ? camera.ClearColor : null);
        items.Clear();
        Show(camera);
        renderer.Draw(CollectionsMarshal.AsSpan(items));
    }

    void TakeInChanges(bool waitsForAll)
    {
        if (structure != World.StructureVersion)
        {
            structure = World.StructureVersion;
            Collect();
        }

        if (scale != Canvas.ScaleFactor)
        {
            scale = Canvas.ScaleFactor;
            foreach (CanvasBatch batch in canvases)
                batch.Repaint();

            Visual.AnyChanged = true;
        }

        foreach (CanvasBatch batch in canvases)
            batch.BeginFrame();

        foreach (Graphic graphic in moving)
            graphic.Changed(GraphicChange.Place);

        foreach (Graphic graphic in late)
            graphic.Changed(GraphicChange.All);

        waitsUntil = waitsForAll ? long.MaxValue : Stopwatch.GetTimestamp() + (IsComplete ? patience : 0);
        moving.Clear();
        late.Clear();
        List<Graphic> changed = Graphic.ChangedGraphics;
        for (int i = 0; i < changed.Count; i++)
            Update(changed[i]);

        changed.Clear();
        foreach (CanvasBatch batch in canvases)
            batch.Settle();

        if (Visual.AnyChanged)
            ArrangeVisuals();
    }

    void Update(Graphic graphic)
    {
        GraphicChange changes = graphic.Changes;
        graphic.Changes = GraphicChange.None;
        if (changes == GraphicChange.None || !graphic.IsLive || graphic.Drawn is not { Batch: { } batch } drawn)
            return;

        // Only new graphics may come late. One that is already visible would blink.
        if (drawn is { Room: 0, IsMask: false } && IsLate(graphic))
        {
            late.Add(graphic);
            return;
        }

        try
        {
            batch.Update(drawn, changes);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    bool IsLate(Graphic graphic)
    {
        if (graphic is not RawImage { Texture: { IsShelved: true } picture } || waitsUntil == long.MaxValue)
            return graphic.Awaited is { } painting && !ComesInTime(painting);

        EarlyUpload.Of(picture);
        return true;
    }

    bool ComesInTime(Task painting)
    {
        if (painting.IsCompleted || waitsUntil == long.MaxValue)
            return true;

        // Waiting for the task in the usual way would take longer than allowed, since it first gives way to the painting threads.
        long now = Stopwatch.GetTimestamp();
        return now < waitsUntil && ((IAsyncResult)painting).AsyncWaitHandle.WaitOne(Stopwatch.GetElapsedTime(now, waitsUntil));
    }

    /// <summary>Walks the whole tree once and notes what is to be drawn, in order.</summary>
    void Collect()
    {
        treeIndex = 0;
        canvases.Clear();
        visuals.Clear();
        for (int i = 0; i < World.Roots.Count; i++)
            Walk(World.Roots[i], batch: null, clip: null, 0, 1);

        foreach (CanvasBatch batch in canvases)
            batch.EndCollecting();

        canvases.Sort(canvasOrder);
        Visual.AnyChanged = true;
        if (batches.Count > canvases.Count)
            DropCanvases();
    }

    void DropCanvases()
    {
        foreach ((Canvas canvas, CanvasBatch batch) in batches)
        {
            if (canvas.IsLive)
                continue;

            batch.End();
            batches.Remove(canvas);
        }
    }

    void Walk(Transform place, CanvasBatch? batch, ClipWindow? clip, int level, float alpha)
    {
        SceneObject target = place.Object;
        if (!target.IsActiveInTree)
            return;

        treeIndex++;
        Graphic? graphic = null;
        IMask? mask = null;
        for (int i = 0; i < target.Components.Count; i++)
        {
            Component component = target.Components[i];
            if (!component.IsLive)
                continue;

            switch (component)
            {
                case Graphic found:
                    graphic ??= found;
                    break;
                case Canvas canvas:
                    batch = Begin(canvas, batch);
                    level = 0;
                    break;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    break;
                case Visual visual:
                    visual.TreeIndex = treeIndex;
                    visuals.Add(visual);
                    break;
            }

            if (component is IMask found2)
                mask ??= found2;
        }

        if (batch is null)
        {
            foreach (Transform child in place)
                Walk(child, batch: null, clip: null, 0, alpha);

            return;
        }

        // The graphic of a mask is drawn before the mask has an effect, so that it can share a draw call with what lies below it.
        if (graphic != null && mask is null or { ShowsPicture: true })
            batch.Collect(graphic!, clip, level, MaskStep.None, alpha);

        bool cuts = mask is { CutsByPicture: true } && graphic != null;
        if (cuts)
            batch.Collect(graphic!, clip, level++, MaskStep.Open, alpha);

        ClipWindow? inner = mask != null && !cuts && place is RectTransform rect ? batch.Clip(rect, mask, clip) : clip;
        foreach (Transform child in place)
            Walk(child, batch, inner, level, alpha);

        if (cuts)
            batch.Collect(graphic!, clip, level - 1, MaskStep.Close, alpha);
    }

    CanvasBatch Begin(Canvas canvas, CanvasBatch? outer)
    {
        if (!batches.TryGetValue(canvas, out CanvasBatch? batch))
            batches.Add(canvas, batch = new CanvasBatch(canvas, moving));

        batch.BeginCollecting(treeIndex, outer);
        canvases.Add(batch);
        return batch;
    }

    /// <summary>Sorts the things in space. Sprites that follow each other then share a draw call.</summary>
    void ArrangeVisuals()
    {
        Visual.AnyChanged = false;
        visuals.Sort(visualOrder);
        sprites.Rearrange(visuals.Count);
        if (visuals.Count == 0)
            return;

        Span<Vertex> quads = sprites.Write(0, visuals.Count);
        for (int i = 0; i < visuals.Count; i++)
            if (visuals[i] is SpriteRenderer sprite)
                sprite.Write(quads.Slice(i * 4, 4));
    }

    void Show(Camera camera)
    {
        Matrix4x4 matrix = camera.ViewProjection;
        int nextCanvas = 0;
        for (int i = 0; i < visuals.Count; i++)
        {
            Visual visual = visuals[i];
            if (!camera.Sees(visual.Object.Layer))
                continue;

            while (nextCanvas < canvases.Count && Key(canvases[nextCanvas]).CompareTo(Key(visual)) < 0)
                Show(canvases[nextCanvas++], camera);

            visual.RaiseBeforeDraw();
            if (visual is SpriteRenderer { Sprite: { } sprite })
                items.Add(new DrawItem
                {
                    Matrix = matrix, Texture = sprite.Texture, Quads = sprites, First = i, Count = 1,
                });
            else if (visual is MeshRenderer { Mesh: { } mesh } renderer)
                foreach (Material material in renderer.Materials)
                    items.Add(new DrawItem { Matrix = camera.Show(visual.Transform.Placement), Material = material, Mesh = mesh });
        }

        while (nextCanvas < canvases.Count)
            Show(canvases[nextCanvas++], camera);
    }

    void Show(CanvasBatch batch, Camera camera)
    {
        bool isLeftOut = front?.Camera == camera && Canvas.IsBefore(front, batch.Canvas);
        if (batch.Canvas.Camera == camera && camera.Sees(batch.Canvas.Object.Layer) && !isLeftOut)
            batch.Draw(camera, items);
    }

    static (int, int, double, int) Key(Visual visual) =>
        (visual.Order, visual.MaterialOrder, -visual.Transform.Position.Z, visual.TreeIndex);

    static (int, int, double, int) Key(CanvasBatch batch) =>
        (batch.Order, Shader.Transparent, -batch.Canvas.Transform.Position.Z, batch.TreeIndex);
}
