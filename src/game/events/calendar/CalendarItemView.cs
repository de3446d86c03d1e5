/*
 * Draws one day with its number, its gift and its state, and plays the animations that belong to
 * that state. Refresh sets the whole look from a mask and can be called again at any time, for any
 * day. PlayCheckEffect is the animated step from open to taken; it changes only the look, and the
 * next Refresh brings the rest of the cell in line.
 */
using System.Numerics;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Events;

/// <summary>A cell of the calendar.</summary>
public sealed class CalendarItemView : View
{
    /// <summary>Today is only marked while its gift is open. Changed is a taken day with an animation for a milestone.</summary>
    public enum MASK { None, Today, Check, Changed }

    /// <summary>
    /// Ends at the scale it starts with, so the loop has no visible jump.
    /// </summary>
    static readonly Clip calls = new Clip("Today", 1.2f, ClipWrap.Loop)
        .Scale("Goods", (0, 1, Easing.InOut), (0.6f, 1.12f, Easing.InOut), (1.2f, 1));

    /// <summary>
    /// Targets are given by object names below the cell, so renaming one of these objects means
    /// changing the path here too.
    /// </summary>
    static readonly Clip stamps = new Clip("Check", 0.5f).Scale("Goods/Place/Taken", (0, 3.2f, Easing.Overshoot), (0.35f, 1));
    static readonly Clip cheers = new Clip("Change", 0.5f).Scale("Goods", (0, 1, Easing.Out), (0.2f, 1.25f, Easing.InOut), (0.5f, 1));

    public required Image ground;
    public required SceneObject today;
    public required Label day;
    public required GoodsTile goods;
    public required Button button;
    public required ClipPlayer player;

    /// <summary>
    /// The index serves only as the object's name. The disabled tint is white so that a cell that
    /// can't be pressed keeps the ground colour Refresh gave it.
    /// </summary>
    public static CalendarItemView Make(int index, Action click)
    {
        Image ground = Pieces.Shape($"{index}", Shapes.Ticket(Bite.Small), Palette.PaperInset);
        SceneObject today = Pieces.Shape("Today", Shapes.TicketRing(Bite.Small), Palette.Blue).Filling(-2, -2, -2, -2).Object;
        Label day = Text.Number(size: 14, align: TextAlign.Left).Named("Day").Sized(22, 20).At(0, 1, 10, -3);
        GoodsTile goods = GoodsTile.Tile(58, Color.Clear).MiddleAt(0.5f, 0.5f, 10);
        SceneObject cell = ground.Object.With(today, day, goods);
        return cell.Add(new CalendarItemView
        {
            ground = ground, today = today, day = day, goods = goods, player = cell.Add<ClipPlayer>().Add(calls).Add(stamps).Add(cheers),
            button = cell.Add(new Button
            {
                TargetGraphic = ground, Tints = ControlTints.Default with { Disabled = Color.White }, Clicked = click,
            }),
        });
    }

    /// <param name="gifts">Null outside the month.</param>
    public void Refresh(int number, AttendanceControl.Data? gifts, MASK mask, bool isToday)
    {
        bool isTaken = mask is MASK.Check or MASK.Changed;
        goods.Object.Active = gifts != null;
        // The ring marks today once its gift is taken. Before that the marigold ground does so.
        today.Active = isToday && isTaken;
        day.Text = gifts == null ? "" : $"{number}";
        if (gifts != null)
            goods.Show(gifts.Header.IconPath, gifts.Header.ShownQuantity);
        goods.IsTaken = isTaken;
        // The order matters: the first case deals with cells without gifts, so the later ones may
        // read the gifts, and a taken day no longer shows that it has a preview.
        ground.Color = gifts == null ? Palette.PaperInset.WithAlpha(0.35f)
            : mask == MASK.Today ? Palette.Marigold
            : isTaken ? GiftPages.Taken
            : gifts.HasPreview ? Color.Parse("FFE3DF")
            : Palette.PaperInset;

        // Other cells let a tap through to the popup.
        button.Interactable = ground.Touchable = mask == MASK.Today || mask == MASK.None && gifts is { HasPreview: true };

        // A clip stopped halfway leaves the gift at some size in between, so the scale is reset
        // before the new state is applied.
        player.Stop();
        goods.Transform.LocalScale = Vector3.One;
        if (mask is MASK.Today or MASK.Changed)
            player.Play((mask == MASK.Today ? calls : cheers).Name);
    }

    public void PlayCheckEffect(Action onFinishedAnim)
    {
        // The taken mark has to be on before the clip starts, since it is the mark that the clip
        // scales. The button is left as it was, and it is the popup's lock that keeps further taps
        // out.
        goods.IsTaken = true;
        ground.Color = GiftPages.Taken;
        goods.Transform.LocalScale = Vector3.One;
        this.PlayThen(player, stamps.Name, onFinishedAnim);
    }
}
