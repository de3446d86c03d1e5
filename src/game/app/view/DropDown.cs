using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>A field that shows the current choice and opens a list of all. A touch anywhere else closes the list.</summary>
public sealed class DropDown : Component
{
    const float Margin = 8;

    Label caption = null!;
    SceneObject list = null!;
    TicketTab[] options = [];
    string[] captions = [];

    /// <param name="opensBelow">Whether the list opens below the field. Otherwise, it opens at its side, upwards.</param>
    public static DropDown Make(string name, string[] names, bool opensBelow, Action<int> chosen)
    {
        var made = new DropDown { caption = Text.Small().Filling(58, 2, 32, 2) };
        Image choices = Pieces.Shape("Choices", Shapes.Ticket(Bite.Medium), Palette.Night).Filling();
        made.list = Pieces.Box("List", Backdrop.Make(made.Close), choices)
            .Sized(Filters.Width + 2 * Margin, names.Length * Filters.Step + 10);
        _ = opensBelow ? made.list.At(0.5f, 1, 0, -Filters.Height - 4) : made.list.At(0, 0, Filters.Width + 4);
        made.options = Filters.Tabs(choices.Object, names, Margin, index =>
        {
            made.caption.Text = made.captions[index];
            chosen(index);
            made.Close();
        });
        foreach (TicketTab option in made.options)
            option.OnNight = true;

        SceneObject field = Filters.Field(
            name, Filters.Height, () => made.list.Active = true, Pieces.Icon("FilterVariant").MiddleAt(0, 0.5f, 30), made.caption,
            Pieces.Icon(opensBelow ? "ChevronDown" : "ChevronRight").MiddleAt(1, 0.5f, -22));
        return Pieces.Box("DropDown", field.At(0, 0), made.list).Sized(Filters.Width, Filters.Height).Add(made);
    }

    /// <summary>Closes the list and selects the first choice.</summary>
    public void Reset(params string[] texts)
    {
        Filters.Write(options, captions = texts);
        caption.Text = texts[0];
        Close();
    }

    void Close() => list.Active = false;
}
