using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>The parts from which templates are built. Each function makes one object. Its inner parts have names.</summary>
public static class Pieces
{
    /// <summary>An invisible box with children.</summary>
    public static SceneObject Box(string name, params ReadOnlySpan<SceneObject> children) => SceneObject.WithRect(name).With(children);

    /// <summary>A row of objects, which are centred vertically. Each keeps its size.</summary>
    public static SceneObject Row(string name, float gap, params ReadOnlySpan<SceneObject> children) =>
        Line<Row>(name, gap, new Vector2(0.5f, 0.5f), children);

    /// <summary>A column of objects, from the top.</summary>
    public static SceneObject Column(string name, float gap, params ReadOnlySpan<SceneObject> children) =>
        Line<Column>(name, gap, new Vector2(0.5f, 1), children);

    static SceneObject Line<T>(string name, float gap, Vector2 align, ReadOnlySpan<SceneObject> children) where T : Line, new()
    {
        var made = SceneObject.WithRect(name);
        T line = made.Add<T>();
        (line.Spacing, line.Align) = (gap, align);
        return made.With(children);
    }

    /// <summary>A picture in its own size; it lets touches through.</summary>
    public static Image Picture(string name, Sprite? sprite, Color? color = null)
    {
        Image image = SceneObject.WithRect(name).Add<Image>();
        image.Sprite = sprite;
        image.Color = color ?? Color.White;
        image.Touchable = false;
        image.TakeNativeSize();
        return image;
    }

    /// <summary>A shape that stretches with its rectangle; its corners keep their size.</summary>
    public static Image Shape(string name, Sprite shape, Color color)
    {
        Image image = Picture(name, shape, color);
        image.Kind = ImageKind.Sliced;
        return image;
    }

    /// <summary>An icon, drawn for 24 units.</summary>
    public static Image Icon(string icon, Color? color = null, float size = 24) =>
        Picture("Icon", VectorArt.Icon(icon, size), color ?? Palette.Ink);

    /// <summary>The icon of a currency or another good, drawn for 32 units in its own colours.</summary>
    public static Image Good(string good, float size = 32) => Picture("Icon", GoodSprite(good, size));

    public static Sprite GoodSprite(string good, float size = 32) =>
        VectorArt.Paint(FormattableString.Invariant($"""<use href="#{good}" transform="scale({size / 32})"/>"""), size, size);

    public static SceneObject With(this SceneObject parent, params ReadOnlySpan<SceneObject> children)
    {
        foreach (SceneObject child in children)
            child.Transform.SetParent(parent.Transform, keepWorld: false);

        return parent;
    }

    public static T Named<T>(this T component, string name) where T : Component
    {
        component.Object.Name = name;
        return component;
    }

    public static SceneObject Sized(this SceneObject piece, float width, float height)
    {
        piece.Rect!.Resize(width, height);
        return piece;
    }

    public static T Sized<T>(this T component, float width, float height) where T : Component
    {
        component.Object.Sized(width, height);
        return component;
    }

    /// <summary>Makes a rectangle fill its parent, with these margins.</summary>
    public static SceneObject Filling(this SceneObject piece, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        piece.Rect!.Fill(left, bottom, right, top);
        return piece;
    }

    public static T Filling<T>(this T component, float left = 0, float bottom = 0, float right = 0, float top = 0) where T : Component
    {
        component.Object.Filling(left, bottom, right, top);
        return component;
    }

    /// <summary>Anchors an object at a point of its parent, from (0, 0) lower left to (1, 1) upper right. It keeps its size.</summary>
    public static SceneObject At(this SceneObject piece, float anchorX, float anchorY, float x = 0, float y = 0)
    {
        RectTransform rect = piece.Rect!;
        rect.Place(new Vector2(anchorX, anchorY), new Vector2(x, y), rect.Size);
        return piece;
    }

    public static T At<T>(this T component, float anchorX, float anchorY, float x = 0, float y = 0) where T : Component
    {
        component.Object.At(anchorX, anchorY, x, y);
        return component;
    }

    /// <summary>The same as <see cref="At(SceneObject, float, float, float, float)"/>, but places the middle of the object.</summary>
    public static SceneObject MiddleAt(this SceneObject piece, float anchorX, float anchorY, float x = 0, float y = 0)
    {
        RectTransform rect = piece.Rect!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(anchorX, anchorY);
        rect.AnchoredPosition = new Vector2(x, y);
        return piece;
    }

    public static T MiddleAt<T>(this T component, float anchorX, float anchorY, float x = 0, float y = 0) where T : Component
    {
        component.Object.MiddleAt(anchorX, anchorY, x, y);
        return component;
    }

    /// <summary>
    /// Places the middle of an object at a point of the design, counted from the upper left corner. On other screens the design is in the
    /// middle.
    /// </summary>
    public static SceneObject InFrame(this SceneObject piece, float x, float y) =>
        piece.MiddleAt(0.5f, 0.5f, x - Canvas.DesignSize.X / 2, Canvas.DesignSize.Y / 2 - y);

    public static T InFrame<T>(this T component, float x, float y) where T : Component
    {
        component.Object.InFrame(x, y);
        return component;
    }

    /// <summary>Excludes an object from the row or column above it. That is for backgrounds, shadows and things on an edge.</summary>
    public static T Unlined<T>(this T component) where T : Component
    {
        component.Object.GetOrAdd<LayoutElement>().Ignored = true;
        return component;
    }

    /// <summary>Gives an object a fixed height in a column that resizes its children.</summary>
    public static SceneObject High(this SceneObject piece, float height)
    {
        piece.GetOrAdd<LayoutElement>().Height = height;
        piece.Rect!.Resize(piece.Rect.Size.X, height);
        return piece;
    }
}
