using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static System.FormattableString;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>The drawings of seasons.svg, and the posters that announce a season's news.</summary>
static class SeasonArt
{
    const float EmblemRoom = 216;

    /// <summary>Two crossed microphones.</summary>
    public static Image Emblem(float size) => Drawing("Emblem", "season-emblem", size);

    public static Image Crown(float size) => Drawing("Crown", "season-crown", size);

    /// <summary>A stage on which the emblem pops up, with lines of text beside it.</summary>
    public static SceneObject Poster(float width, float height, params ReadOnlySpan<Label> lines)
    {
        SceneObject words = Column("Words", 4).Filling(EmblemRoom, 0, 20);
        words.Get<Column>()!.Align = new(0, 0.5f);
        foreach (Label line in lines)
            words.With(line.Sized(width - EmblemRoom - 20, line.Style.Size * 1.7f));

        SceneObject stage = Spotlight.Stage(width, height,
            Spotlight.Light(110).MiddleAt(0, 0.5f, EmblemRoom / 2), Emblem(152).MiddleAt(0, 0.5f, EmblemRoom / 2), words);
        stage.Plays(new Clip("Land", 0.7f).Lands("Emblem", 0.15f));
        return stage;
    }

    /// <summary>Fills a popup with a poster of three lines, a message and one button. The middle line is the large one.</summary>
    internal static (Label Above, Label Headline, Label Below) Announce(
        PopupFrame frame, Popup popup, float headlineSize, string above, string headline, string below)
    {
        Label first = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named(above),
            large = Text.Header(color: Palette.Marigold, align: TextAlign.Left).Named(headline),
            last = Text.Row(color: Palette.PaperQuiet).Named(below);
        large.Style = large.Style with { Size = headlineSize, Weight = 900 };
        frame.InsertFirst(Poster(frame.InnerWidth, 216, first, large, last));
        popup.messageText = [frame.AddMessage()];
        popup.WithButtons(frame, hasCancel: false);
        return (first, large, last);
    }

    static Image Drawing(string name, string id, float size) =>
        Picture(name, VectorArt.Paint(Invariant($"""<use href="#{id}" transform="scale({size / 128})"/>"""), size, size));
}
