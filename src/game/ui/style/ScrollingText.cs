using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A text as high as it needs to be, up to a limit. What is higher scrolls while <see cref="Box"/> is on.</summary>
public sealed class ScrollingText : Component, ILateFrame
{
    const float BarWidth = 8;

    LayoutElement room = null!;

    public required Label Text { get; init; }
    public required ScrollBox Box { get; init; }
    public required float MostHeight { get; init; }

    public static ScrollingText Make(Label text, float width, float mostHeight)
    {
        SceneObject window = Pieces.Box("Window", text).Filling();
        window.Add<RectMask>();
        window.Add<TouchArea>();
        text.Object.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(width, 0));

        ScrollBar bar = FilledList.Bar().Filling(width + BarWidth, 0, -2 * BarWidth);
        bar.Object.Active = false;
        ScrollBox box = window.Add(new ScrollBox { Content = text.Object.Rect, VerticalBar = bar });
        return Pieces.Box("Scroll" + text.Object.Name, window, bar).Sized(width, 0)
            .Add(new ScrollingText { Text = text, Box = box, MostHeight = mostHeight });
    }

    protected override void WakeUp() => room = Object.GetOrAdd<LayoutElement>();

    public void LateFrame()
    {
        float width = Object.Rect!.Size.X, height = Text.Object.Active ? Text.HeightAt(width) : 0;
        Text.Object.Rect!.Resize(width, height);
        room.Height = Math.Min(height, MostHeight);
    }
}
