using System.Collections;
using System.Numerics;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Events;

/// <summary>The pieces of popups with gifts: a stage at the left, and the gifts beside it.</summary>
static class GiftPages
{
    public const float SideWidth = 248, Gap = 20;

    /// <summary>The width beside the stage.</summary>
    public const float Width = (int)PopupWidth.Large - 56 - SideWidth - Gap;

    /// <summary>The background of gifts that the player has taken.</summary>
    public static readonly Color Taken = Color.Parse("DDF1E6");

    /// <summary>A stage with a drawing in a spotlight, and lines on a dark floor below it.</summary>
    public static SceneObject Side(float height, string drawing, float floor, params ReadOnlySpan<SceneObject> lines) =>
        Spotlight.Stage(SideWidth, height,
            Spotlight.Light(120).MiddleAt(0.5f, 0.5f, 0, floor / 2), Pieces.Good(drawing, 132).MiddleAt(0.5f, 0.5f, 0, floor / 2),
            Floor(floor, lines));

    public static SceneObject Floor(float height, params ReadOnlySpan<SceneObject> lines)
    {
        SceneObject column = Pieces.Column("Lines", 6, lines).Filling();
        column.Get<Column>()!.Align = new Vector2(0.5f);
        return Pieces.Picture("Floor", null, Palette.BlueLip).Sized(SideWidth + 4, height).At(0.5f, 0).Object.With(column);
    }

    public static Label Line(Label label, string name, float height) => label.Named(name).Sized(SideWidth - 32, height);

    /// <summary>The remaining time, with the icon of a clock.</summary>
    public static SceneObject Countdown(out Label time)
    {
        time = Text.Number(size: 17, color: Palette.Paper, align: TextAlign.Center).Named("Time").Filling(36, 0, 12);
        return Pieces.Shape("Countdown", Shapes.Pill, Palette.Night).Sized(168, 32).Object
            .With(Pieces.Icon("i-clock", Palette.Marigold, 20).MiddleAt(0, 0.5f, 20), time);
    }

    /// <summary>Adds stage and gifts to a popup that has no message.</summary>
    public static void Page(this PopupFrame frame, float height, SceneObject side, SceneObject gifts)
    {
        frame.AddPage(height, side.At(0, 0.5f), gifts.At(1, 0.5f));
        frame.MessageBase.Active = false;
    }

    public static SceneObject Grid(string name, int columns, Vector2 cell, float gap)
    {
        SceneObject grid = Pieces.Box(name);
        grid.Add(new Grid { Columns = columns, CellSize = cell, Spacing = new Vector2(gap) });
        return grid;
    }

    /// <summary>Plays a clip, and calls back when it has stopped, unless its host is gone by then.</summary>
    public static void PlayThen(this Component host, ClipPlayer player, string clip, Action stopped)
    {
        player.Stop();
        player.Play(clip);
        host.StartRoutine(Watch());

        IEnumerator Watch()
        {
            do
                yield return After.FrameEnd;
            while (player.IsPlaying);
            stopped();
        }
    }
}
