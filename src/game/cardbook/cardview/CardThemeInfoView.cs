/*
 * Draws a card's theme levels as a row of three tiles, or a single tile with a text when there is
 * no card. Build creates both layouts in the same place and keeps the changeable parts in the
 * view. Refresh then fills them from a Params and switches between the two, so it needs a view
 * that came from Build.
 */
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>The theme levels of a card's group: how many cards each needs, what it gives, and which one is reached.</summary>
public sealed class CardThemeInfoView : View
{
    public sealed class Params
    {
        /// <summary>Whether there is no card. Then only <see cref="empty"/> is shown.</summary>
        public bool isEmpty;
        public string empty = "";
        public int inactiveArtistCount, memberCount, themeLevel;
        public List<int> themeValues = [];
    }

    public sealed record Slot(Image Ground, Label CardText, Label RaveText);

    const int Levels = 3;

    public Label empty = null!;
    public SceneObject slotBase = null!;
    public Slot[] slotList = [];

    public void Refresh(Params p)
    {
        // The label's parent is the paper tile from Build, so the background goes with the text.
        empty.Transform.Parent!.Object.Active = p.isEmpty;
        empty.Text = p.empty;
        slotBase.Active = !p.isEmpty;
        foreach ((int index, Slot slot) in slotList.Index())
        {
            // Levels count from 1: level 2 lights the middle tile alone, and 0 lights none.
            slot.Ground.Color = index == p.themeLevel - 1 ? Palette.Marigold : Palette.PaperInset;
            // Each level needs another third of the active members, rounded up. With 7 members and
            // 2 inactive, the tiles show 2, 4 and 5. The cast prevents integer division.
            slot.CardText.Text = $"{(int)MathF.Ceiling((float)(p.memberCount - p.inactiveArtistCount) / Levels * (index + 1))}";
            // A missing value shows as 0 instead of throwing.
            slot.RaveText.Text = $"lv {p.themeValues.ElementAtOrDefault(index)}";
        }
    }

    /// <summary>Three tiles on paper, 52 high.</summary>
    public static CardThemeInfoView Build(float width)
    {
        const float Gap = 8;
        var view = new CardThemeInfoView
        {
            empty = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Filling(12, 2, 12, 2),
            slotBase = Pieces.Row("Slots", Gap).Filling(),
        };
        // The order matters, since Refresh takes a tile's index as its level.
        view.slotList = [.. Enumerable.Range(0, Levels).Select(level =>
        {
            // Three tiles and two gaps fill the width: 316 gives tiles of 100.
            var slot = new Slot(
                Pieces.Shape($"{level}", Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized((width - (Levels - 1) * Gap) / Levels, 52),
                Text.Number(align: TextAlign.Left).Named("Cards").Sized(26, 22).At(0.5f, 1, 16, -4),
                Text.Caption(color: Palette.Ink, align: TextAlign.Center).Named("Value").Filling(4, 5, 4, 29));
            view.slotBase.With(
                slot.Ground.Object.With(Pieces.Icon("i-cards", size: 18).At(0.5f, 1, -11, -6), slot.CardText, slot.RaveText));
            return slot;
        })];
        SceneObject none = Pieces.Shape("Empty", Shapes.Ticket(Bite.Small), Palette.PaperInset).Filling().Object.With(view.empty);
        return Pieces.Box("ThemeLevels", none, view.slotBase).Sized(width, 52).Add(view);
    }
}
