using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>
/// A text, or a column of texts, with the height that it needs. Above the limit it scrolls while <see cref="Box"/> is enabled.
/// </summary>
public sealed class ScrollingText : Component, ILateFrame
{
    const float BarWidth = 8;

    LayoutElement room = null!;

    public required ISized Content { get; init; }

    /// <summary>The text. Only valid if there is a single one.</summary>
    public Label Text => (Label)Content;
    public required ScrollBox Box { get; init; }
    public required float MostHeight { get; init; }

    public static ScrollingText Make<T>(T text, float width, float mostHeight) where T : Component, ISized
    {
        SceneObject window = Pieces.Box("Window", text.Object).Filling().AsWindow();
        text.Object.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(width, 0));

        ScrollBar bar = FilledList.Bar().Filling(width + BarWidth, 0, -2 * BarWidth);
        bar.Object.Active = false;
        ScrollBox box = window.Add(new ScrollBox { Content = text.Object.Rect, VerticalBar = bar });
        return Pieces.Box("Scroll" + text.Object.Name, window, bar).Sized(width, 0)
            .Add(new ScrollingText { Content = text, Box = box, MostHeight = mostHeight });
    }

    protected override void WakeUp() => room = Object.GetOrAdd<LayoutElement>();

    public void LateFrame()
    {
        RectTransform text = Box.Content!;
        text.Resize(Object.Rect!.Size.X, text.Size.Y);
        float height = text.Object.Active ? Content.WantedSize(Axis.Y) : 0;
        text.Resize(text.Size.X, height);
        room.Height = Math.Min(height, MostHeight);
    }
}
