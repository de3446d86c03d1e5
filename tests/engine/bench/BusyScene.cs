/*
 * Builds the busy frame through the engine's own objects and moves it on by one frame per Draw.
 * Its static places, hues and labels are also read by BusyByHand, so a change to them alters both
 * sides of the comparison alike. Still pads the same scene with resting objects, after which Step
 * is meant to be called alone.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>A frame as busy as the play screen's: 600 moving quads of 4 pixels, 40 labels and 6 numbers that change all the time.</summary>
sealed class BusyScene : Studio
{
    public const int QuadCount = 600, NumberCount = 6;

    static readonly string[] words = ["Tap to start", "터치해서 시작", "直ちに開始", "直接开始", "แตะเพื่อเริ่ม"];
    public static readonly string[] Labels = [.. Enumerable.Range(1, 40).Select(i => $"{words[i % 5]} {i}")];

    readonly List<RectTransform> quads = [];
    readonly List<NumberLabel> numbers = [];
    int frame;

    public BusyScene()
    {
        for (int i = 0; i < QuadCount; i++)
        {
            RectTransform place = Add(Vector2.Zero, new Vector2(4));
            place.Object.Add<Image>().Color = Hue(i).WithAlpha(0.8f);
            quads.Add(place);
        }

        for (int i = 0; i < Labels.Length; i++)
        {
            Label label = Add(LabelPlace(i), new Vector2(200, 30)).Object.Add<Label>();
            (label.Text, label.FontSize) = (Labels[i], 20);
        }

        for (int i = 0; i < NumberCount; i++)
        {
            NumberLabel number = Add(NumberPlace(i), new Vector2(160, 50)).Object.Add<NumberLabel>();
            number.Style = new TextStyle { Size = 40, Align = TextAlign.Right };
            numbers.Add(number);
        }
    }

    /// <summary>
    /// Climbs 3 units a frame and wraps at 640: quad 10 starts at (970, 610) and is at y = 0 in
    /// frame 10.
    /// </summary>
    public static Vector2 QuadPlace(int i, int frame) => new(i * 97 % 1136, (i * 61 + frame * 3) % 640);
    /// <summary>
    /// Five columns and eight rows: the last label, 39, stands at (920, 180).
    /// </summary>
    public static Vector2 LabelPlace(int i) => new(40 + i % 5 * 220, 600 - i / 5 * 60);
    public static Vector2 NumberPlace(int i) => new(20 + i * 180, 50);
    public static Color Hue(int i) => new(i % 7 / 6f, i % 5 / 4f, i % 3 / 2f);

    /// <summary>Draws one frame and waits until it is finished: otherwise only the queueing would count.</summary>
    public void Draw()
    {
        frame++;
        for (int i = 0; i < quads.Count; i++)
            quads[i].AnchoredPosition = QuadPlace(i, frame);

        // The numbers run at different speeds, and "D6" keeps six digits with leading zeros, as
        // many as the peer draws.
        for (int i = 0; i < numbers.Count; i++)
            numbers[i].Show(frame * (i + 1), "D6");

        Step();
        Renderer.Finish();
    }

    /// <summary>Fills the scene up to 2,000 objects, of which none will move.</summary>
    public void Still()
    {
        // Ends because an added object raises World.Count; with 2,000 or more already there it
        // adds nothing.
        while (World.Count < 2000)
            Add(QuadPlace(World.Count, 0), new Vector2(4)).Object.Add<Image>();
    }

    /// <summary>
    /// Makes the inherited step callable from the benchmark, without the wait for the graphics card
    /// that Draw adds.
    /// </summary>
    public void Step() => base.Step();

    RectTransform Add(Vector2 at, Vector2 size) => SceneObject.WithRect("Item", Sheet.Transform).Rect!.Place(Vector2.Zero, at, size);
}
