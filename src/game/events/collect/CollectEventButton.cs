/*
 * Shows the event's item, caption and ticket count on a chip, and watches the clock for the
 * event's end. The owner passes in all contents through Refresh, including the end time. Once that
 * time has passed, EachFrame raises a single Refresh event, and the watch rests until the owner
 * sets a new end.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Events;

/// <summary>The button below the song list that opens the event's boxes. It shows how many tickets the player has.</summary>
public sealed class CollectEventButton : View, IEachFrame
{
    /// <summary>Raised when the event ends while the button is visible.</summary>
    public enum EVENT { Refresh }

    public required RawImage iconImage;
    public required Label title, ticketCount;

    /// <summary>
    /// The greatest date means that no end is being watched, so nothing is raised before the first
    /// Refresh.
    /// </summary>
    DateTime endTime = DateTime.MaxValue;

    public static CollectEventButton Make(float width, Action click)
    {
        Chips.Chip chip = Chips.Make("BtnCollectEvent", "i-gift", "", width, click);
        RawImage icon = SceneObject.WithRect("Item").Add(new RawImage { Touchable = false }).MiddleAt(0, 0.5f, 22);
        Label count = Text.Number(size: 14, color: Palette.Marigold).Named("Tickets").Sized(44, Chips.Height).At(1, 0.5f, -12);
        // The event's own picture takes the place of the chip's icon, and the label is inset to
        // leave room for picture and count.
        chip.Icon.Object.Active = false;
        chip.Label.Filling(40, 0, 52);
        return chip.Ground.Object.With(icon, count)
            .Add(new CollectEventButton { iconImage = icon, title = chip.Label, ticketCount = count });
    }

    public void Refresh(WWWFile.DownloadPath? iconPath, string caption, string ticketText, DateTime end)
    {
        title.Text = caption;
        ticketCount.Text = ticketText;
        endTime = end;
        iconImage.ShowFitted(iconPath, new Vector2(28));
    }

    public void EachFrame()
    {
        if (TimeControl.CurrentTime <= endTime)
            return;

        // Cleared before the event is raised, so that it is not raised again on each frame, and so
        // that a new end set by a listener through Refresh is not overwritten.
        endTime = DateTime.MaxValue;
        DoEvent(EVENT.Refresh, this);
    }
}
