using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>Says that a card has a sound or a video, and whether the player owns it.</summary>
public sealed class LiveThemeItemStateView : View
{
    const float Size = 52;

    SceneObject onObject = null!, offObject = null!;

    /// <param name="drawing">The drawing for the sound or the video.</param>
    public static LiveThemeItemStateView Make(string name, string drawing)
    {
        Image pale = Good(drawing, 36);
        pale.Color = Color.White.WithAlpha(0.3f);
        var view = new LiveThemeItemStateView
        {
            onObject = Box("On", Good(drawing, 36), Badge("i-check", Palette.Good)).Filling(),
            offObject = Box("Off", pale, Badge("Lock", Palette.InkQuiet)).Filling(),
        };
        return Tickets.Tile(name, Size + 12, Size, view.onObject, view.offObject).Add(view);

        static SceneObject Badge(string icon, Color color) =>
            Shape("Badge", Shapes.Pill, color).Sized(20, 20).MiddleAt(1, 0, -8, 8).Object.With(Icon(icon, Color.White, 13));
    }

    public void Refresh(LiveThemeItemState state) => (Object.Active, onObject.Active, offObject.Active) =
        (state != LiveThemeItemState.NONE, state == LiveThemeItemState.ON, state == LiveThemeItemState.OFF);
}
