using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Windows with scrolling content, for light backgrounds.</summary>
public static class Scrolling
{
    /// <summary>How far the content fades at the edges. Without it, a row that is cut there would look like a broken line.</summary>
    static readonly Vector2 across = new(16, 0), upright = new(0, 28);

    /// <summary>Prepares an object for a <see cref="ScrollBox"/>. The content fades at edges where there is more of it.</summary>
    public static SceneObject AsWindow(this SceneObject box, bool isAcross = false)
    {
        box.Add(new RectMask { Softness = isAcross ? across : upright });
        box.Add<TouchArea>();
        return box;
    }

    /// <summary>Makes a window with a scroll bar at the right. The bar takes <see cref="FilledList.BarRoom"/> of the width.</summary>
    public static T Upright<T>(string name, float width, float height, T box, out SceneObject whole) where T : ScrollBox
    {
        SceneObject window = Pieces.Box("Scroller").Filling(0, 0, FilledList.BarRoom).AsWindow();
        ScrollBar bar = box.VerticalBar = FilledList.Bar().Filling(width - FilledList.BarWidth);
        whole = Pieces.Box(name, window, bar).Sized(width, height);
        return window.Add(box);
    }

    /// <summary>Makes a scrolling window for one object, which is aligned to its top.</summary>
    public static ScrollBox Upright(string name, float width, float height, SceneObject content, out SceneObject whole)
    {
        ScrollBox box = Upright(name, width, height, new ScrollBox { Content = content.Rect }, out whole);
        box.Object.With(content);
        return box;
    }
}
