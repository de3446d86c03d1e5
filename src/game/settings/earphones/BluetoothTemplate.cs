/*
 * Puts together the popup's window and fills its label and lane fields, which OnBuild then relies
 * on. The lane can slide under a fixed mark because the two are siblings in one masked window. The
 * buttons below call the popup's OnMinus and OnPlus, which move the lane and the number together.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>Builds the popup: a dark panel with the lane, and the delay below it.</summary>
static class BluetoothTemplate
{
    const float LaneHeight = 132;

    /// <summary>
    /// Runs when the module is loaded, so the template is known before anything opens the popup.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<BluetoothPopup>("Custom/Popup_BluetoothTiming", PopupWidth.Medium, Build);

    static void Build(PopupFrame frame, BluetoothPopup popup)
    {
        SceneObject notes = Pieces.Box("Notes").MiddleAt(0.5f, 0.5f);
        popup.contentsLabel = Text.Body().Sized(frame.InnerWidth, 52);
        // Two nested boxes keep two movements apart: the view scrolls the inner one each frame and
        // shifts the outer one by the delay.
        popup.syncNoteView =
            Pieces.Box("Lane", notes).MiddleAt(0.5f, 0.5f).Add(new BluetoothSyncView { note = Note, contents = notes.Rect! });
        popup.timeLabel = Text.Number(size: 46, align: TextAlign.Center).Named("Time").Filling(0, 18);

        // The light and the mark sit at the place where notes tick without a delay. At 0.10
        // seconds the lane is two steps, or 18 units, further right, so a note ticks 18 units
        // before the mark.
        SceneObject window = Pieces.Box("Window",
            Pieces.Shape("Rail", Shapes.Pill, Palette.SurfaceRaised).Sized(frame.InnerWidth, 8).MiddleAt(0.5f, 0.5f),
            Pieces.Picture("Light", Shapes.Glow).Sized(200, 200).MiddleAt(0.5f, 0.5f, BluetoothSyncView.TriggerX),
            Pieces.Shape("Mark", Shapes.Pill, Palette.Marigold).Sized(6, LaneHeight - 24).MiddleAt(0.5f, 0.5f, BluetoothSyncView.TriggerX),
            popup.syncNoteView).Filling(12, 0, 12);
        // Clips the row of notes, which is far longer than the window, and fades it at the left
        // and right edges.
        window.Add<RectMask>().Softness = new(24, 0);
        SceneObject lane =
            Pieces.Shape("Night", Shapes.Ticket(Bite.Medium), Palette.Night).Sized(frame.InnerWidth, LaneHeight).Object.With(window);

        Label unit = Text.Caption(Say(LocaleCodes.BLUETOOTH_SETTING_UNIT), align: TextAlign.Center).Sized(160, 18).At(0.5f, 0);
        SceneObject delay = Pieces.Row("Delay", 16,
            Stepper("BtnMinus", "Minus", popup.OnMinus), Pieces.Box("Seconds", popup.timeLabel, unit).Sized(160, 76),
            Stepper("BtnPlus", "Plus", popup.OnPlus));

        frame.Insert(popup.contentsLabel.Object.High(52), lane.High(LaneHeight), delay.Sized(frame.InnerWidth, 76).High(76));
        popup.WithButtons(frame, hasCancel: true);
    }

    static Button Stepper(string name, string icon, Action step)
    {
        Button button = Buttons.Round(icon, 56, Palette.Blue, Palette.Paper, iconSize: 28).Named(name);
        button.Clicked += step;
        return button;
    }

    /// <summary>
    /// Handed to the view as a factory, since it makes a whole row of notes.
    /// </summary>
    static SceneObject Note() => Pieces.Picture("Note", VectorArt.Paint(
        """<use href="#gem" fill="#5CE6D0" color="#1B8F80" transform="rotate(-90)"/>""", new Rect(-24, -48, 48, 96)))
        .MiddleAt(0.5f, 0.5f).Object;
}
