/*
 * Shows one milestone's reward above a pin with the number of days it needs. Refresh places it on
 * the gauge and sets its state, while PlayCheckEffect plays a burst and only then marks it as
 * checked. Count and IsChecked are kept so that the popup can find the milestone that a new day
 * has reached.
 */
using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Events;

/// <summary>A milestone on the calendar's gauge.</summary>
public sealed class ConsecutionItemView : View
{
    public const float Width = 64, Height = 88;

    /// <summary>
    /// The rays grow from nothing and shrink back to nothing, so the effect needs no switching off
    /// afterwards.
    /// </summary>
    static readonly Clip bursts = new Clip("Check", 0.7f)
        .Scale("Goods", (0, 1, Easing.Out), (0.25f, 1.35f, Easing.InOut), (0.7f, 1))
        .Scale("Effect", (0, 0, Easing.Out), (0.3f, 1, Easing.InOut), (0.7f, 0));

    public required GoodsTile reward;
    public required Image pin;
    public required Label day;
    public required ClipPlayer player;

    public int Count { get; private set; }
    public bool IsChecked { get; private set; }

    public static ConsecutionItemView Make()
    {
        // The tile fills the upper 64 of the height of 88, which leaves 24 below it for the pin of
        // 20.
        GoodsTile reward = GoodsTile.Tile(Width).MiddleAt(0.5f, 1, 0, -Width / 2);
        Label day = Text.Number(size: 12, color: Color.White, align: TextAlign.Center).Filling();
        Image pin = Pieces.Shape("Pin", Shapes.Pill, Palette.InkQuiet).Sized(32, 20).At(0.5f, 0);
        Image effect = Pieces.Picture("Effect", CardArt.Rays, Palette.Marigold).Sized(170, 170).MiddleAt(0.5f, 1, 0, -Width / 2);
        // Keeps the rays out of sight until the burst plays, as they are active from the start.
        effect.Transform.LocalScale = Vector3.Zero;
        SceneObject view = Pieces.Box("Milestone", effect, reward, pin.Object.With(day)).Sized(Width, Height);
        return view.Add(new ConsecutionItemView { reward = reward, pin = pin, day = day, player = view.Plays(bursts, atOnce: false) });
    }

    public void Refresh(AttendanceConsecutiveControl.Data milestone, float position, bool isChecked)
    {
        Count = milestone.Consecutive;
        day.Text = $"{milestone.Consecutive}";
        // The position is the distance of the view's centre from the gauge's left end, so the view
        // reaches half its width to either side.
        this.MiddleAt(0, 0.5f, position);
        reward.Show(milestone.Item.IconPath, milestone.Item.ShownQuantity);
        RefreshState(isChecked);
    }

    public void PlayCheckEffect(Action callback) => this.PlayThen(player, bursts.Name, () =>
    {
        // The state is set before the callback, so whoever continues from there already sees
        // IsChecked as true and the same milestone is not found a second time.
        RefreshState(isChecked: true);
        callback();
    });

    void RefreshState(bool isChecked)
    {
        IsChecked = isChecked;
        reward.IsTaken = isChecked;
        pin.Color = isChecked ? Palette.Good : Palette.InkQuiet;
        // Needs an Image on the tile's root object; without one this line throws.
        reward.Object.Get<Image>()!.Color = isChecked ? GiftPages.Taken : Palette.PaperInset;
    }
}
