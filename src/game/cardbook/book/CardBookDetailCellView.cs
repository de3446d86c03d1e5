/*
 * Draws a theme as a row of the group's page, with a head of plate, marks and badges above its
 * cards. Build creates the row once, and SetItem fills it for an index in the theme list. The same
 * row can be filled again, when the page refreshes for instance, so SetItem sets each mark, badge
 * and handler anew.
 */
using System.Numerics;
using Glimmerix.Accounts;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>One theme of a group's page: its name, its badges, and the cards of the members who are in it.</summary>
public sealed class CardBookDetailCellView : CardShelf
{
    /// <summary>
    /// The number of badge images made per row; marks in the theme's list past the fourth aren't
    /// shown.
    /// </summary>
    const int BadgePlaces = 4;
    const float BadgeSize = 32;

    /// <summary>
    /// Grows from 0.7 to 1.1 and back within 1.6 seconds. It ends at the scale it starts from, so
    /// the loop has no jump.
    /// </summary>
    static readonly Clip updated = new Clip("Updated", 1.6f, ClipWrap.Loop)
        .Scale("", (0, 0.7f, Easing.InOut), (0.8f, 1.1f, Easing.InOut), (1.6f, 0.7f));

    readonly ThemePlate theme = ThemePlate.Build(160);
    readonly RawImage[] badges = [.. Enumerable.Range(0, BadgePlaces).Select(static place => Raw($"Badge{place}"))];
    readonly SceneObject updatedMark = Picture("Updated", CardArt.Sparkle, Palette.MarigoldLip).Object.Plays(updated);
    readonly SceneObject leaderMark = Picture("Leader", CardArt.Mark(CardMarkedView.MARK_INDEX.Leader));

    public static SceneObject Build()
    {
        var row = new CardBookDetailCellView();
        foreach (RawImage badge in row.badges)
            badge.Pressable();
        SceneObject head = Row("Marks", 12, [row.theme, row.updatedMark, row.leaderMark, .. row.badges]).Filling();
        head.Get<Row>()!.Align = new(0, 0.5f);
        return row.Build(ShelfPage.ListWidth, static () => CardPieces.Collection(Scale), head);
    }

    public void SetItem(CardBookDetailPopup.Params page, int index)
    {
        CardBookControl.ThemeItem row = page.group.ThemeList[index];
        theme.Refresh(row.Data);
        updatedMark.Active = row.IsUpdated;
        // Only the player's own book shows the leader mark, since LeaderTheme is the player's
        // setting and says nothing of another's book.
        leaderMark.Active = page.isMe && UserControl.LeaderTheme == row.Data.Code;
        // The last row goes without its line: with 3 themes, indices 0 and 1 show it.
        IsLineVisible = index < page.group.ThemeList.Count - 1;
        foreach ((int place, RawImage badge) in badges.Index())
        {
            // A place past the end of the list gives null here and false for the button below, so
            // a theme with two marks leaves the last two badges without a picture or a press.
            badge.ShowFitted(row.Data.CardBookMarkList.ElementAtOrDefault(place), new Vector2(BadgeSize));
            Button button = badge.Object.Get<Button>()!;
            button.Enabled = row.Data.CardBookGoList.ElementAtOrDefault(place);
            button.Clicked = page.onClickBadge;
        }

        // Empty slots are dropped, so cards close up. CardBookDetailPopup counts non-null slots
        // for the row's height and must keep to the same rule.
        CardBookControl.CardItem[] slots = [.. row.CardList.OfType<CardBookControl.CardItem>()];
        Fill<CardCollectionView>(slots.Length, (card, place) =>
        {
            CardBookControl.CardItem slot = slots[place];
            card.Show(slot, slot.IsVaild && slot.GetNewMark(page.isMe));
            // Assigned rather than added, so filling a row again replaces the old handler, and the
            // press sends the slot shown now.
            card.Object.Get<Button>()!.Clicked = () => page.onClickCard(slot);
        });
    }

    static RawImage Raw(string name) => SceneObject.WithRect(name).Sized(BadgeSize, BadgeSize).Add(new RawImage { Touchable = false });
}
