using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>A stage with one camera and one canvas of 1136 x 640, a pixel for each unit, and hands to touch it with.</summary>
public class Sheet : Stage
{
    protected RectTransform Root { get; }

    protected Sheet()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        var sheet = SceneObject.WithRect("sheet");
        sheet.Add<Canvas>().Camera = camera;
        Root = sheet.Rect!;
    }

    /// <summary>An object with this component, placed by its centre as seen from the middle of the screen.</summary>
    protected static T Put<T>(Transform parent, string name, float x = 0, float y = 0, float width = 100, float height = 100)
        where T : Component, new()
    {
        var made = SceneObject.WithRect(name, parent);
        made.Rect!.Place(new Vector2(0.5f), new Vector2(x, y), new Vector2(width, height));
        return made.Add<T>();
    }

    /// <summary>From units around the middle to pixels.</summary>
    static Vector2 Pixel(float x, float y) => new(568 + x, 320 + y);

    protected void Report(InputKind kind, float x, float y, int finger = 0)
    {
        Input.Report(new InputEvent(kind) { Touch = finger, Position = Pixel(x, y) });
        Step();
    }

    protected void Down(float x, float y, int finger = 0) => Report(InputKind.TouchDown, x, y, finger);
    protected void Move(float x, float y, int finger = 0) => Report(InputKind.TouchMove, x, y, finger);
    protected void Up(float x, float y, int finger = 0) => Report(InputKind.TouchUp, x, y, finger);
    protected void Hover(float x, float y) => Report(InputKind.Hover, x, y);

    protected void Tap(float x, float y)
    {
        Down(x, y);
        Up(x, y);
    }

    protected void Wheel(float x, float y, float notches)
    {
        Input.Report(new InputEvent(InputKind.Wheel) { Position = Pixel(x, y), Wheel = new Vector2(0, notches) });
        Step();
    }

    protected void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Input.Report(new InputEvent(InputKind.KeyDown) { Key = key, Modifiers = modifiers });
        Input.Report(new InputEvent(InputKind.KeyUp) { Key = key });
        Step();
    }

    protected void Type(string text)
    {
        Input.Report(new InputEvent(InputKind.Text) { Text = text });
        Step();
    }
}
