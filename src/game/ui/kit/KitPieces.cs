using System.Globalization;
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>The parts from which scenes of the kit are built. Lengths are in units of the design, from the middle of the screen.</summary>
public static class KitPieces
{
    /// <summary>The top of a scene. The screen is 640 units high, or more if it wouldn't be 1136 units wide otherwise.</summary>
    public static UIRoot Root(string name, params ReadOnlySpan<SceneObject> children)
    {
        UIRoot root = new SceneObject(name).With(children).Add<UIRoot>();
        root.automatic = false;
        root.manualHeight = (int)Canvas.DesignSize.Y;
        root.minimumHeight = 0;
        root.maximumHeight = int.MaxValue;
        return root;
    }

    /// <summary>Makes a camera show scenes of the kit and send them touches.</summary>
    public static UICamera EventCamera(Camera camera)
    {
        UICamera events = camera.Object.Add<UICamera>();
        (events.ManualWidth, events.ManualHeight) = ((int)Canvas.DesignSize.X, (int)Canvas.DesignSize.Y);
        return events;
    }

    public static UIPanel Panel(string name, params ReadOnlySpan<SceneObject> children) =>
        new SceneObject(name).With(children).Add<UIPanel>();

    /// <summary>A panel at this distance behind the screen. Nearer panels cover the others.</summary>
    public static UIPanel Panel(string name, float z, params ReadOnlySpan<SceneObject> children)
    {
        UIPanel panel = Panel(name, children);
        panel.Transform.LocalPosition = new Vec3(0, 0, z);
        return panel;
    }

    /// <summary>An invisible object that moves, turns and scales its children together.</summary>
    public static SceneObject Node(string name, float x, float y, params ReadOnlySpan<SceneObject> children) =>
        new SceneObject(name).With(children).Transform.PlacedAt(x, y).Object;

    /// <summary>Lets clips fade all widgets below an object.</summary>
    public static SceneObject Fading(this SceneObject place) => place.Add(new UISpriteColorGroup { AlphaOnly = true }).Object;

    /// <summary>Gives an object clips. The first one plays if no other is chosen.</summary>
    public static UICache Playing(this SceneObject place, params ReadOnlySpan<Clip> clips)
    {
        ClipPlayer player = place.Add<ClipPlayer>();
        foreach (Clip clip in clips)
            player.Add(clip);
        return new UICache(place);
    }

    public static T Tinted<T>(this T widget, Color color) where T : UIWidget
    {
        widget.color = color;
        return widget;
    }

    /// <summary>A picture from an atlas. Without <paramref name="size"/> it keeps its own size.</summary>
    public static UISprite Sprite(UIAtlas atlas, string picture, float x = 0, float y = 0, Vector2? size = null, int depth = 0)
    {
        UISprite sprite = new SceneObject(picture).Add<UISprite>();
        sprite.atlas = atlas;
        sprite.spriteName = picture;
        sprite.depth = depth;
        return sprite.PlacedAt(x, y).Sized(size ?? atlas.GetSprite(picture)?.outer.Size ?? Vector2.One);
    }

    /// <summary>A picture from an atlas, of which a part can be shown.</summary>
    public static UIFilledSprite Filled(UIAtlas atlas, string picture, UIFilledSprite.FillDirection direction, int depth = 0)
    {
        UIFilledSprite sprite = new SceneObject(picture).Add(new UIFilledSprite { fillDirection = direction });
        sprite.atlas = atlas;
        sprite.spriteName = picture;
        sprite.depth = depth;
        return sprite.Sized(atlas.GetSprite(picture)?.outer.Size ?? Vector2.One);
    }

    /// <summary>A number around its object's position, with up to this many <see cref="AtlasDrawing.Digits"/>.</summary>
    /// <param name="comma">The picture between groups of three digits. Only numbers with fixed digits have it.</param>
    public static UINumber Number(UIAtlas atlas, string prefix, int digits, UINumber.PivotType pivot, string? comma = null)
    {
        UINumber number = new SceneObject("Number").Add<UINumber>();
        (number.NumberSpriteNamePrefix, number.Pivot) = (prefix, pivot);
        var commas = new SceneObject("Commas");
        float width = atlas.GetSprite(prefix + "0")!.outer.Width, gap = comma is null ? 0 : atlas.GetSprite(comma)!.outer.Width;
        float right = (digits * width + (digits - 1) / 3 * gap) / 2;
        for (int i = 0; i < digits; i++)
        {
            if (comma != null && i > 0 && i % 3 == 0)
            {
                commas.With(Sprite(atlas, comma, right - gap / 2));
                right -= gap;
            }

            UISprite digit = Sprite(atlas, prefix + "0", right - width / 2);
            digit.Object.Name = i.ToString(CultureInfo.InvariantCulture);
            number.Object.With(digit);
            right -= width;
        }

        // The commas need a parent of their own: a sprite directly below the number would count as a digit.
        number.Object.With(commas);
        number.Commas = [.. commas.GetAllInTree<UISprite>(includeInactive: true).Select(static sprite => new UICache(sprite.Object))];
        return number;
    }

    public static T PlacedAt<T>(this T component, float x, float y) where T : Component
    {
        component.Transform.LocalPosition = new Vec3(x, y);
        return component;
    }

    /// <summary>Sets a widget's size, which is the scale of its object.</summary>
    public static T Sized<T>(this T widget, Vector2 size) where T : UIWidget
    {
        widget.Transform.LocalScale = new Vector3(size, 1);
        return widget;
    }

    /// <summary>Gives an object a collider of its widget's size, so that it can be touched.</summary>
    public static T Touchable<T>(this T widget) where T : UIWidget
    {
        Vector2 size = widget.relativeSize, corner = widget.pivotOffset * size;
        widget.Object.Add(
            new BoxCollider { Center = new Vector3(corner.X + size.X / 2, corner.Y - size.Y / 2, 0), Size = new Vector3(size, 0) });
        return widget;
    }
}
