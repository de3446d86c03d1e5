using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>
/// Makes a popup of the kit work with the keyboard. Tab and the arrow keys go through its buttons, and Enter presses the marked one. When
/// the popup appears, presses are ignored for a moment, since the player may still be hitting the last note.
/// </summary>
public sealed class PopupKeys : Component, IEachFrame
{
    const float Distance = 6, Width = 3;

    readonly UISprite[] edges = new UISprite[4];

    /// <summary>The button that the keyboard has chosen, in whichever popup it is.</summary>
    public static UIButton? Chosen { get => field.Live(); private set; }

    public required SceneObject Ring { get; init; }

    public static PopupKeys Make(UIAtlas atlas)
    {
        var keys = new PopupKeys { Ring = KitPieces.Node("Focus", 0, 0) };
        for (int i = 0; i < keys.edges.Length; i++)
            keys.Ring.With(keys.edges[i] = KitPieces.Sprite(atlas, "plain", depth: 6).Tinted(Palette.FocusOnPaper));

        keys.Ring.Active = false;
        return keys;
    }

    public void EachFrame()
    {
        int step = Input.WasPressed(Key.Tab) || Input.WasPressed(Key.Right) || Input.WasPressed(Key.Down) ? 1
            : Input.WasPressed(Key.Left) || Input.WasPressed(Key.Up) ? -1 : 0;
        if (step == 0)
            return;

        UIButton[] buttons = [.. Object.GetAllInTree<UIButton>().Where(KitPopups.IsReached)
            .OrderByDescending(static button => button.Transform.Position.Y).ThenBy(static button => button.Transform.Position.X)];
        if (buttons.Length == 0)
            return;

        // Until now Enter has pressed the main button, so the choice begins there.
        int at = Array.FindIndex(buttons, static button => Chosen is null ? button.isMain : button == Chosen);
        Choose(buttons[(Math.Max(at, 0) + step + buttons.Length) % buttons.Length]);
    }

    protected override void Enabling() => Pointer.Main.Rest();

    protected override void Disabling()
    {
        Chosen = null;
        Ring.Active = false;
    }

    void Choose(UIButton button)
    {
        Chosen = button;
        Ring.Active = true;
        Ring.Transform.Position = button.Transform.Position;
        Vector2 size = new Vector2(button.Transform.LocalScale.X, button.Transform.LocalScale.Y) + new Vector2(2 * Distance);
        for (int i = 0; i < edges.Length; i++)
        {
            int side = i % 2 * 2 - 1;
            if (i < 2)
                edges[i].PlacedAt(0, side * size.Y / 2).Sized(new Vector2(size.X + Width, Width));
            else
                edges[i].PlacedAt(side * size.X / 2, 0).Sized(new Vector2(Width, size.Y + Width));
        }
    }
}
