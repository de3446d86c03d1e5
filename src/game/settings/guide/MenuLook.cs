using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>One of the two looks of a menu's ticket: while it is chosen, or while it isn't.</summary>
public sealed record MenuLook(SceneObject Root, Label Title, Label Time)
{
    const float Start = 16, AfterIcon = 42, End = 24;

    /// <summary>Blue stands out from both the light and the dark ticket.</summary>
    public static readonly ControlTints Lights = new(
        Palette.Sky.WithAlpha(0), Palette.Sky.WithAlpha(0.12f), Palette.Sky.WithAlpha(0.3f),
        Palette.Sky.WithAlpha(0.22f), Palette.Sky.WithAlpha(0));

    public static MenuLook Make(string name, Color ground, Color ink, bool isGroup)
    {
        Label title = (isGroup ? Text.Row(color: ink) : Text.Small(color: ink)).Named("Title").Filling(Start, 2, End, 2);
        Label time = Text.Caption(color: ink).Named("Time").Filling(Start, 4, End, 30);
        time.Object.Active = false;
        SceneObject ticket = Pieces.Shape(name, Shapes.Ticket(isGroup ? Bite.Medium : Bite.Small), ground).Filling().Object;
        return new(ticket.With(title, time), title, time);
    }

    /// <summary>Makes a layer above both looks, which takes the touches and lights up for them.</summary>
    public static Image Light()
    {
        Image light = Pieces.Shape("Light", Shapes.Ticket(Bite.Medium), Color.White).Filling();
        light.Touchable = true;
        return light;
    }

    public void ShowTime(bool isShown)
    {
        Time.Object.Active = isShown;
        float start = Root.Transform.Find("Icon") == null ? Start : AfterIcon;
        Title.Filling(start, isShown ? 22 : 2, End, 2);
        Time.Filling(start, 6, 6, 28);
    }

    /// <summary>Puts an icon before the title, whose letters become smaller to make room.</summary>
    public void AddIcon(string good)
    {
        Root.With(Pieces.Good(good, 26).MiddleAt(0, 0.5f, 24));
        Title.Style = Title.Style with { Size = 14, MinSize = 11 };
    }
}

/// <summary>What a menu's ticket may point out.</summary>
public readonly record struct MenuSigns(bool HasNew, bool HasFree, bool HasEvent);

/// <summary>A mark for each sign, beside each other.</summary>
public sealed record MenuMarks(SceneObject Root, SceneObject New, SceneObject Free, SceneObject Event)
{
    /// <summary>From now on, shows the mark for what <paramref name="ask"/> returns.</summary>
    public void Follow(Func<MenuSigns> ask) => Root.Add(new Question<MenuSigns>(ask, signs =>
        (New.Active, Free.Active, Event.Active) = (signs.HasNew, signs.HasFree, signs.HasEvent)));

    /// <summary>Makes the marks, which begin at the upper corner of the ticket.</summary>
    public static MenuMarks Make()
    {
        SceneObject isNew = Marks.New().Object, free = Marks.Dot().Object;
        SceneObject ofEvent = Pieces.Shape("Event", Shapes.Pill, Palette.Ink).Sized(18, 18).Object
            .With(Pieces.Icon("i-flame", Palette.Marigold, 12));
        isNew.Active = free.Active = ofEvent.Active = false;
        SceneObject row = Pieces.Row("Marks", 2, ofEvent, free, isNew).Sized(60, 20).At(1, 1);
        row.Get<Row>()!.Align = new Vector2(1, 0.5f);
        return new(row, isNew, free, ofEvent);
    }
}
