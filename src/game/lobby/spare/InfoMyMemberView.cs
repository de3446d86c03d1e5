/*
 * Lays a shaded strip with a header, a name and a button over a background ticket, and exposes the
 * labels and the image for the caller to fill.
 */
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A favourite member's name over a background, with a button. The view that contains it sets the texts.</summary>
public sealed class InfoMyMemberView : View
{
    public required Label memberHeader, buttonText, memberName;
    public required RawImage background;

    public static InfoMyMemberView Make(float width)
    {
        var ticket = ChangeBgItem.Make(width);
        TicketButton button = Buttons.Secondary(width: 112, height: 36).At(1, 0, -16, 16);
        // Both labels end at width - 140, and the button starts at width - 128 (112 wide, 16 from
        // the edge), which leaves a gap of 12. The path must match the button's own structure.
        var view = new InfoMyMemberView
        {
            memberHeader = Text.Caption(color: Palette.Marigold).Sized(width - 160, 18).At(0, 0, 20, 38),
            memberName = Text.Row(color: Palette.Paper).AsName().Sized(width - 160, 26).At(0, 0, 20, 12),
            buttonText = button.Object.FindComponent<Label>("Base/Text")!, background = ticket.image,
        };
        Image shade = Pieces.Picture("Shade", null, Palette.Night.WithAlpha(0.7f)).Sized(width, 66).At(0.5f, 0);
        return ticket.Object.With(shade, view.memberHeader, view.memberName, button).Add(view);
    }
}
