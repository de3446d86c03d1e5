/*
 * Builds and fills the line above a member's cards. Make lays out four labels, and each update
 * method writes to its own. Labels may be null, and an update then skips the missing one.
 */
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The line above a member's cards or pictures: the name, the position behind it, and a date or a count at the end.</summary>
public sealed partial class EachArtist : Component
{
    const float Gap = 8;

    public Label? artistName, posName, groupDate, ticketCount;
    public RawImage? nameImage;

    public static EachArtist Make(float width)
    {
        Label name = Text.Row().Named("Name").Sized(width / 2, 28).At(0, 0.5f);
        // The position starts at the left edge, over the name; UpdateArtistName moves it behind
        // the name.
        Label position = Text.Caption().Named("Position").Sized(80, 20).At(0, 0.5f), date = AtEnd("Date"), tickets = AtEnd("Tickets");
        return Pieces.Box("EachArtist", name, position, date, tickets).Sized(width, 32)
            .Add(new EachArtist { artistName = name, posName = position, groupDate = date, ticketCount = tickets });

        Label AtEnd(string part) =>
            Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named(part).Sized(width / 3, 28).At(1, 0.5f);
    }

    public void UpdateArtistName(string name) => artistName?.Text = name;

    public void UpdateArtistName(string name, PositionType? position)
    {
        // Must come first, because the width measured below is that of the new name.
        UpdateArtistName(name);
        // The position is blank without a name label, and for null or an unlisted value.
        posName?.Text = artistName is null ? "" : position switch
        {
            PositionType.VOCAL => "Vocal",
            PositionType.DANCE => "Dance",
            PositionType.RHYTHM => "Rhythm",
            _ => "",
        };
        // A name that starts at 0 and wants 90 puts the position at 98. Y is kept.
        if (artistName?.Object.Rect is { } first && posName?.Object.Rect is { } second)
            second.AnchoredPosition = second.AnchoredPosition with { X = first.AnchoredPosition.X + artistName.WantedWidth + Gap };
    }

    public void UpdateGroupDate(string date) => groupDate?.Text = date;
    public void UpdateTicketCount(string count) => ticketCount?.Text = count;

    /// <summary>
    /// Make leaves nameImage null, hence the check.
    /// </summary>
    protected override void Destroying() => nameImage?.Texture = null;
}
