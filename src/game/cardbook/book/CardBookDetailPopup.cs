/*
 * Shows one group of a card book, with its grade on the side and its themes in a list. The
 * template lays out the pieces, OnBuild writes what stays fixed while the page is open, and
 * OnRefresh writes what a purchase can change. Params carries the group and the callbacks, which
 * the rows use for presses on cards and badges. The favourite button is the only control whose
 * action is handled here, through CardBookControl.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.CardBooks.ShelfPage;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>A group's page: its grade and the progress to the next one, and a row of cards for each theme.</summary>
public sealed class CardBookDetailPopup : Popup<CardBookDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required CardBookControl.GroupItem group;
        public required bool isMe;
        public required Action<CardBookControl.CardItem> onClickCard;
        public required Action onClickBadge;
    }

    /// <summary>
    /// Ordered by CardGrade's numeric value, because OnBuild casts the index to that enum to look
    /// up the points. A text out of order would stand beside another grade's points.
    /// </summary>
    static readonly int[] gradeTexts = [GRADE_C_POINT_TEXT, GRADE_B_POINT_TEXT, GRADE_A_POINT_TEXT, GRADE_S_POINT_TEXT, GRADE_R_POINT_TEXT];

    readonly Emblem emblem = Faces.Emblem(96, 96);
    readonly CardBookStatusView grade = CardBookStatusView.Make(64), gradeNext = CardBookStatusView.Make(64);
    readonly FillBar gauge = Bars.Progress(Inner);
    readonly Label count = Text.Number(size: 14, align: TextAlign.Center), themePoint = Text.Number();
    /// <summary>
    /// One label per entry of gradeTexts, so both arrays share an index.
    /// </summary>
    readonly Label[] gradePoint = [.. gradeTexts.Select(static _ => Text.Caption())];
    readonly FilledList list = FilledList.Make("Themes", ListWidth, Height, CardBookDetailCellView.Build);
    /// <summary>
    /// This and the name are made in the template rather than here, since they need the popup's
    /// handler or the frame's width. Both are null until then.
    /// </summary>
    Chips.Chip favorite = null!;
    FlowTitle groupName = null!;

    public RecyclingList Scroller => list.Scroller;

    protected override void OnBuild()
    {
        base.OnBuild();
        CardBookControl.GroupItem group = Shown.group;
        groupName.SetText(group.Group.Name);
        emblem.UpdateEmblem(group.Group.EmblemImagePath);
        // Another player's book hides the button, as a favourite is the viewer's own choice.
        favorite.Button.Object.Active = Shown.isMe;
        ShowFavorite();
        foreach ((int index, Label label) in gradePoint.Index())
        {
            // A grade without an entry in the table leaves its label blank, though the label keeps
            // its place in the column.
            label.Text = CollectionPointDataControl.BasicGradePoint.TryGetValue((CardGrade)index, out int points)
                ? LocaleText.Fill(gradeTexts[index], points) : "";
        }

        // Heights count only filled slots, as SetItem does, so a theme whose list holds nulls gets
        // no room for them.
        list.Show<CardBookDetailCellView>(group.ThemeList.Count, (row, index) => row.SetItem(Shown, index),
            index => CardShelf.ExtraHeight(ListWidth, group.ThemeList[index].CardList.Count(static slot => slot != null)));
    }

    /// <summary>Updates the page, since the player may have bought cards in the store.</summary>
    protected override void OnRefresh()
    {
        base.OnRefresh();
        CardBookControl.GroupItem group = Shown.group;
        // Taken afresh from the group and used twice: first as the source for the next grade, then
        // changed and shown as the current one.
        var now = CardBookStatusView.Param.Of(group);
        // Must come before now is changed below, as it copies isMaxLevel from it. At level 3 the
        // left badge shows 3 and this one 4.
        gradeNext.Refresh(new()
        {
            grade = (int)group.GradeNext, isRGrade = now.isRGrade, isMaxLevel = now.isMaxLevel, level = now.level + 1,
        });
        (now.isMaxLevel, now.gauge) = (false, 1);
        // By now the maximum flag is cleared and the gauge set to 1, so the current grade is drawn
        // full; the real progress appears on the bar below.
        grade.Refresh(now);
        gauge.Part = group.Gauge;
        count.Text = $"{group.Point} / {group.NextPoint}";
        themePoint.Text = LocaleText.Fill(CARD_BOOK_TEXT_COLLECTION_COUNT, group.GetThemePoint(), group.GetThemeTotalPoint());
        // Only the rows that the scroller holds are filled again. The number of rows and their
        // heights stay as OnBuild set them.
        foreach (ListCell row in Scroller.Cells)
            ((CardBookDetailCellView)row).SetItem(Shown, row.DataIndex);
    }

    void OnMyFavoriteGroupFIVE()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The heart changes only if the control reports success; otherwise it goes on showing the
        // stored state.
        if (CardBookControl.SetFavorite(Shown.group.Group.Code))
            ShowFavorite();
    }

    void ShowFavorite()
    {
        // Asks the control rather than flipping a local flag, so the icon can't drift from what is
        // stored.
        bool isOn = CardBookControl.IsFavorite(Shown.group.Group.Code);
        favorite.Show(isOn);
        favorite.Icon.Sprite = VectorArt.Icon(isOn ? "Heart" : "HeartOutline", 20);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardBookDetailPopup>(
        "Custom/Popup_CardBook_Detail", PopupWidth.Large, static (frame, popup) =>
    {
        // The group's name is in the title's place, and runs through there if it is too long.
        frame.Title.Enabled = false;
        // The 64 taken off the width keeps a long name clear of the header's edges.
        popup.groupName = Widgets.Title(frame.InnerWidth - 64, 58, Text.Header(color: Palette.Paper)).MiddleAt(0.5f, 0.5f);
        frame.Header.With(popup.groupName);
        popup.favorite = Chips.Make("BtnFavorite", "Heart", Say(CARDBOOK_MAIN_MY_FAVORITE_GROUP_FIVE), Inner, popup.OnMyFavoriteGroupFIVE);
        List<SceneObject> side =
        [
            popup.emblem.At(0.5f, 1, 0, -18),
            popup.grade.At(0, 1, 34, -128), Icon("ArrowRight", Palette.InkQuiet).At(0.5f, 1, 0, -148), popup.gradeNext.At(1, 1, -34, -128),
            popup.gauge.At(0.5f, 1, 0, -212), popup.count.Sized(Inner, 22).At(0.5f, 1, 0, -228),
            Marks.FoldAcross(Inner, Palette.InkQuiet).At(0.5f, 1, 0, -260),
            Text.Row(Say(CARDBOOK_MAIN_THEME_COLLECTION_POINT)).Sized(110, 28).At(0, 1, 20, -270),
            popup.themePoint.Sized(106, 28).At(1, 1, -20, -270),
            popup.favorite.Button.At(0.5f, 0, 0, 18),
        ];
        // Reversed so that the last grade text stands on top: index 0 is the R label at -302, and
        // each next one is 20 lower, down to C at -382.
        foreach ((int index, Label label) in popup.gradePoint.Reverse().Index())
            side.Add(label.Sized(Inner, 19).At(0.5f, 1, 0, -302 - index * 20));

        ShelfPage.Fill(frame, [.. side], popup.list);
    });
}
