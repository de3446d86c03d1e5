using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>The small cards of a theme's members. The number of rows is chosen so that the cards are as large as possible.</summary>
public sealed class LiveThemeCardGrid : Component
{
    /// <summary>The size of a card with the space around it.</summary>
    static readonly Vector2 pitch = CardPieces.SmallSize + new Vector2(18, 16);

    /// <summary>The cards by the members' indexes. Their objects have these numbers as names.</summary>
    readonly List<LiveThemeCardSmallView> cards = [];

    float mostScale;

    /// <summary>Gets the index of the member whose card was touched.</summary>
    public Action<int>? Touched { get; set; }

    public static LiveThemeCardGrid Make(float width, float height, float mostScale) =>
        SceneObject.WithRect("Members").Sized(width, height).Add(new LiveThemeCardGrid { mostScale = mostScale });

    public SceneObject? CardOf(int member) => cards.ElementAtOrDefault(member)?.Object;

    /// <param name="members">Null for members that are not shown.</param>
    public void Show(IReadOnlyList<LiveThemeCardSmallView.Params?> members)
    {
        while (cards.Count < members.Count)
            cards.Add(MakeCard(cards.Count));

        foreach ((int member, LiveThemeCardSmallView card) in cards.Index())
        {
            LiveThemeCardSmallView.Params? p = members.ElementAtOrDefault(member);
            card.Object.Active = p != null;
            card.Refresh(p);
        }

        Arrange(cards.FindAll(static card => card.Object.Active));
    }

    LiveThemeCardSmallView MakeCard(int member)
    {
        LiveThemeCardSmallView card = LiveThemeCardSmallView.Make().Named(FormattableString.Invariant($"{member}"));
        card.Object.Add<TouchArea>();
        RawImage? photo = card.Object.FindComponent<RawImage>("Face/Photo");
        card.Object.Add(new Button { TargetGraphic = photo, Clicked = () => Touched?.Invoke(member) });
        Object.With(card);
        return card;
    }

    void Arrange(List<LiveThemeCardSmallView> shown)
    {
        if (shown.Count == 0)
            return;

        Vector2 room = Object.Rect!.Size / pitch;
        int rows = Enumerable.Range(1, shown.Count).MaxBy(ScaleIn), columns = ColumnsIn(rows);
        float scale = ScaleIn(rows);
        foreach ((int row, LiveThemeCardSmallView[] line) in shown.Chunk(columns).Index())
        {
            foreach ((int column, LiveThemeCardSmallView card) in line.Index())
            {
                Vector2 place = new Vector2(column - (line.Length - 1) / 2f, (rows - 1) / 2f - row) * pitch * scale;
                card.MiddleAt(0.5f, 0.5f, place.X, place.Y).Transform.LocalScale = new Vector3(scale, scale, 1);
            }
        }

        int ColumnsIn(int count) => (shown.Count + count - 1) / count;
        float ScaleIn(int count) => Math.Min(mostScale, Math.Min(room.X / ColumnsIn(count), room.Y / count));
    }
}
