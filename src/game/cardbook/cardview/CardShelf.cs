using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>
/// A row in a list of cards. It has a heading, and below it as many lines of small cards as needed. When the row is reused, so are its
/// cards.
/// </summary>
public class CardShelf : ListCell
{
    /// <summary>The scale of its cards.</summary>
    public const float Scale = 0.9f;

    protected const float HeadHeight = 36;
    const float Step = 94, LineHeight = 130, Rim = 8;

    readonly List<SceneObject> cards = [];
    Func<SceneObject> makeCard = null!;
    SceneObject line = null!;
    int columns;

    public bool IsLineVisible { set => line.Active = value; }

    /// <summary>How much higher the row for this many cards is than a row with one line.</summary>
    public static float ExtraHeight(float listWidth, int count) => Math.Max(0, count - 1) / Columns(listWidth) * LineHeight;

    /// <param name="head">Placed in a strip above the cards.</param>
    public SceneObject Build(float listWidth, Func<SceneObject> card, params ReadOnlySpan<SceneObject> head)
    {
        float width = listWidth - FilledList.BarRoom;
        makeCard = card;
        columns = Columns(listWidth);
        line = Marks.FoldAcross(width - 2 * Rim, Palette.InkQuiet).At(0.5f, 0);
        return Pieces.Box("Shelf", Pieces.Box("Head", head).Sized(width - 2 * Rim, HeadHeight).At(0.5f, 1), line)
            .Sized(width, HeadHeight + LineHeight + Rim).Add(this).Object;
    }

    public void Fill<T>(int count, Action<T, int> show) where T : Component
    {
        for (int i = cards.Count; i < count; i++)
        {
            cards.Add(Templates.Make(makeCard, Transform).At(0, 1, Rim + i % columns * Step, -HeadHeight - 6 - i / columns * LineHeight));
            cards[i].Name = $"Slot{i}";
        }

        foreach ((int index, SceneObject card) in cards.Index())
        {
            card.Active = index < count;
            if (card.Active)
                show(card.Get<T>()!, index);
        }
    }

    static int Columns(float listWidth) => (int)((listWidth - FilledList.BarRoom - Rim) / Step);
}

/// <summary>A row with a name at the start and a remark at the end.</summary>
public sealed class NamedShelf : CardShelf
{
    readonly Label title = Text.Row().Named("Name").AsName().Filling(0, 0, 200);
    readonly Label remark = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Sized(200, HeadHeight).At(1, 0.5f);

    public static FilledList List(float width, float height, Func<SceneObject> card) => FilledList.Make("Cards", width, height, () =>
    {
        var shelf = new NamedShelf();
        return shelf.Build(width, card, shelf.title, shelf.remark);
    });

    public void SetHead(string name, string note = "") => (title.Text, remark.Text) = (name, note);
}
