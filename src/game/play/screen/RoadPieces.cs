using System.Numerics;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>Makes pieces of the widget kit that lie on the road.</summary>
static class RoadPieces
{
    public static UIPolySprite Poly(UIAtlas atlas, string picture, int depth)
    {
        UIPolySprite poly = new SceneObject(picture).Add<UIPolySprite>();
        poly.atlas = atlas;
        poly.spriteName = picture;
        poly.depth = depth;
        poly.SetUV();
        return poly;
    }

    /// <summary>An object for a texture of its own. It is off until it gets one.</summary>
    public static UITexture Picture(string name)
    {
        UITexture picture = new SceneObject(name).Add(new UITexture { Enabled = false });
        picture.shader = Shader.Find("Unlit/Transparent Colored");
        return picture;
    }

    /// <summary>Covers the road between two of its lines, from one nearness to another.</summary>
    public static UIPolySprite Between(this UIPolySprite poly, float left, float right, float near, float far) =>
        poly.Cornered(Track.At(left, far), Track.At(right, far), Track.At(left, near), Track.At(right, near));

    public static UIPolySprite Cornered(this UIPolySprite poly, Vector2 leftTop, Vector2 rightTop, Vector2 leftBottom, Vector2 rightBottom)
    {
        poly.LT = leftTop;
        poly.RT = rightTop;
        poly.LB = leftBottom;
        poly.RB = rightBottom;
        poly.UpdatePoly();
        return poly;
    }

    /// <summary>Lays a picture lengthwise on a line of the road, with its left end at the near one.</summary>
    public static T Along<T>(this T sprite, float x, float near, float far, float thickness) where T : UISprite
    {
        Vector2 from = Track.At(x, near), way = Track.At(x, far) - from;
        sprite.pivot = UIWidget.Pivot.Left;
        sprite.Transform.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return sprite.PlacedAt(from.X, from.Y).Sized(new Vector2(way.Length(), thickness));
    }

    /// <summary>A number. If it stays in one place, it has commas.</summary>
    public static UINumber Number(UIAtlas atlas, string prefix, int digits, UINumber.PivotType pivot, int depth, bool hasPlus = false)
    {
        UINumber number = KitPieces.Number(atlas, prefix, digits, pivot, pivot == UINumber.PivotType.Fixed ? prefix + "comma" : null);
        if (hasPlus)
        {
            UISprite plus = KitPieces.Sprite(atlas, prefix + "plus");
            plus.pivot = UIWidget.Pivot.Right;
            number.Signs = [new UICache(plus.Object)];
            number.SelectedSign = 0;
            KitPieces.Node("Signs", 0, 0, plus).Transform.SetParent(number.Transform, keepWorld: false);
        }

        foreach (UISprite part in number.Object.GetAllInTree<UISprite>(includeInactive: true))
            part.depth = depth;
        return number;
    }

    /// <summary>A number that keeps its place, with its right edge at x.</summary>
    public static UINumber NumberEndingAt(UIAtlas atlas, string prefix, int digits, float x, float y, int depth, bool hasPlus = false)
    {
        UINumber number = Number(atlas, prefix, digits, UINumber.PivotType.Fixed, depth, hasPlus);
        Transform ones = number.Transform[0];
        return number.PlacedAt(x - (float)ones.LocalPosition.X - ones.LocalScale.X / 2, y);
    }

    /// <summary>A panel for things that all move all the time. Its memory is allocated at once.</summary>
    public static UIPanel BusyPanel(string name, float z, params ReadOnlySpan<SceneObject> children)
    {
        UIPanel panel = KitPieces.Panel(name, z, children);
        panel.fixedRendering = true;
        return panel;
    }

    public static UICache Hidden(this UICache part)
    {
        part.SetActive(false);
        return part;
    }

    public static UICache Cached(this SceneObject part) => new(part);
}
