using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Windows on paper whose content moves.</summary>
public static class Scrolling
{
    /// <summary>A row that only begins at the window's edge would look like a broken line.</summary>
    static readonly Vector2 across = new(16, 0), upright = new(0, 28);

    /// <summary>Makes it a window for a <see cref="ScrollBox"/>: things fade at those edges beyond which there is more.</summary>
    public static SceneObject AsWindow(this SceneObject box, bool isAcross = false)
    {
        box.Add(new RectMask { Softness = isAcross ? across : upright });
        box.Add<TouchArea>();
        return box;
    }

    /// <summary>A window with a bar at its end side, which takes <see cref="FilledList.BarRoom"/> of the width.</summary>
    public static T Upright<T>(string name, float width, float height, T box, out SceneObject whole) where T : ScrollBox
    {
        SceneObject window = Pieces.Box("Scroller").Filling(0, 0, FilledList.BarRoom).AsWindow();
        ScrollBar bar = box.VerticalBar = FilledList.Bar().Filling(width - FilledList.BarWidth);
        whole = Pieces.Box(name, window, bar).Sized(width, height);
        return window.Add(box);
    }

    /// <summary>A scrolling window around one piece, which hangs from its top.</summary>
    public static ScrollBox Upright(string name, float width, float height, SceneObject content, out SceneObject whole)
    {
        ScrollBox box = Upright(name, width, height, new ScrollBox { Content = content.Rect }, out whole);
        box.Object.With(content);
        return box;
    }
}
