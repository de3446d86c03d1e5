/*
 * Draws one page of the deck carousel: the member cards on a stage, and a ticket with the grade
 * bonus, the theme bonus and four actions. Build creates the fixed pieces once. RefreshCellView
 * then fetches the page's data from the carousel by DataIndex, keeps it in shown and rewrites each
 * piece, while AllocateCards adds member cards as needed and places them by Formation. Presses go
 * through Raise to the carousel, so they carry the page as well as the action.
 */
using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;
using EVENT = Glimmerix.Cards.InvenGroupView.EVENT;

namespace Glimmerix.Cards;

/// <summary>One deck: its cards, and beside them a ticket with its bonuses.</summary>
public sealed class InvenGroupItemView(InvenGroupView carousel) : ListCell
{
    public sealed class Params
    {
        public required string name;
        public WWWFile.DownloadPath? emblemPath;

        /// <summary>The members that are shown, each with its index in the group.</summary>
        public required List<(int Index, CardSmallView.Params Card)> members;

        /// <summary>The roles of the members, such as singing and dancing.</summary>
        public required List<string> summary;

        public bool hasSubGroups;

        /// <summary>The deck's grade, -1 for none, and its bonus.</summary>
        public int gradeValue, gradeScore;

        /// <summary>Null if the deck has no theme level.</summary>
        public ThemeControl.Data? theme;
        public int themeLevel;

        /// <summary>What the theme level does in a play.</summary>
        public string themeText = "";
    }

    const float StageWidth = 672, StageHeight = 236, TicketWidth = 308, Gap = 14, LargestScale = 1.5f;

    /// <summary>The most members in one row. More stand in two rows.</summary>
    const int LongestRow = 6;

    /// <summary>
    /// Grows to the largest number of members this page has shown and never shrinks; the surplus
    /// cards are hidden. A card's position in the list is its slot.
    /// </summary>
    readonly List<CardSmallView> cards = [];
    /// <summary>
    /// The data of the last refresh. The cards' press handlers look their member up in it, so it
    /// has to match what is on the screen.
    /// </summary>
    Params? shown;
    RawImage emblem = null!;
    ThemePlate theme = null!;
    Label name = null!, summary = null!, gradeText = null!, themeLevel = null!, themeText = null!;
    SceneObject stage = null!, subGroups = null!, gradeEmpty = null!, gradeLight = null!, themeEmpty = null!, themeLight = null!;
    SceneObject[] grades = [];

    /// <summary>
    /// The page can be given another deck, so both branches of each choice are written: whatever is
    /// not reset here would remain from the deck shown before.
    /// </summary>
    public override void RefreshCellView()
    {
        Params p = shown = carousel.PageData(DataIndex);
        name.Text = p.name;
        summary.Text = string.Join("  ·  ", p.summary);
        subGroups.Active = p.hasSubGroups;
        URLsControl.SetCdnTexture(emblem, p.emblemPath, autoEnabled: true);
        AllocateCards(p.members);

        gradeLight.Active = p.gradeScore > 0 || p.themeLevel > 0;
        gradeText.Text = gradeLight.Active ? $"+{p.gradeScore.ToCommaSeparatedStringI()}" : "-";
        gradeEmpty.Active = p.gradeValue < 0;
        // Switches on the one mark whose index equals the grade. With -1 none matches, and the
        // text for an empty grade takes its place.
        for (int grade = 0; grade < grades.Length; grade++)
            grades[grade].Active = grade == p.gradeValue;

        // Both are required: a level of 0, or a level without theme data, counts as no theme. The
        // p.theme! below relies on this test.
        bool hasTheme = p is { themeLevel: >= 1, theme: not null };
        theme.Object.Active = hasTheme;
        themeLight.Active = hasTheme;
        themeEmpty.Active = !hasTheme;
        (themeLevel.Text, themeText.Text) = hasTheme ? ($"Lv {p.themeLevel}", p.themeText) : ("", "-");
        if (hasTheme)
            theme.Refresh(p.theme!);
    }

    /// <summary>Finds the centre of each card, and the scale at which all fit. Every row is centred.</summary>
    internal static (Vector2[] Places, float Scale) Formation(int members)
    {
        // Rounds up, so that the first row is never the shorter one. Seven members give 2 rows and
        // (7 + 1) / 2 = 4 per row, so 4 and 3; six stay in 1 row of 6.
        int rows = members > LongestRow ? 2 : 1, perRow = (members + rows - 1) / rows;
        Vector2 step = CardPieces.SmallSize + new Vector2(Gap);
        // The tighter of width and height decides, up to LargestScale. With no members perRow is
        // 0, and the float division gives infinity instead of throwing, so the height or the limit
        // decides and the list of places is empty.
        float scale = Math.Min(LargestScale, Math.Min(StageWidth / (perRow * step.X), StageHeight / (rows * step.Y)));
        return ([.. Enumerable.Range(0, members).Select(index =>
        {
            (int row, int place) = Math.DivRem(index, perRow);
            // The last row may be short, and is centred by its own count. Of seven members, the
            // second row has min(4, 7 - 4) = 3.
            int inRow = Math.Min(perRow, members - row * perRow);
            // Offsets in steps from the stage's centre, with y upwards. Three in a row get -1, 0
            // and 1, four get -1.5 to 1.5; two rows lie at 0.5 and -0.5, the first on top.
            return new Vector2(place - (inRow - 1) / 2f, (rows - 1) / 2f - row) * step * scale;
        })], scale);
    }

    void AllocateCards(List<(int Index, CardSmallView.Params Card)> members)
    {
        // Only the missing cards are made, before the loop below, which needs a card for each
        // member.
        while (cards.Count < members.Count)
            cards.Add(Templates.Make(MemberCard, stage.Transform).Get<CardSmallView>()!);

        (Vector2[] places, float scale) = Formation(members.Count);
        foreach ((int slot, CardSmallView card) in cards.Index())
        {
            // Tested first, because members[slot] does not exist for the surplus cards.
            card.Object.Active = slot < members.Count;
            if (!card.Object.Active)
                continue;

            card.Object.Name = $"Member{members[slot].Index}";
            (card.Object.Rect!.AnchoredPosition, card.Transform.LocalScale) = (places[slot], new Vector3(scale, scale, 1));
            card.Refresh(members[slot].Card);
        }
    }

    SceneObject MemberCard()
    {
        // Read before the new card joins the list, so it is the index that the card is about to
        // get: 0 for the first, 1 for the second.
        int slot = cards.Count;
        CardSmallView card = CardPieces.Small();
        // The slot is fixed, but the member is looked up at the time of the press, since the card
        // may show another one by then. What is sent is the member's index in the group, which can
        // differ from the slot.
        card.Object.Pressable(card.photo).Clicked = () => Raise(EVENT.Item, shown!.members[slot].Index);
        return card;
    }

    /// <summary>Reports a press. Before that it reports the page as reached, since it may still be gliding in.</summary>
    void Raise(EVENT what, object? value = null)
    {
        carousel.DoEvent(EVENT.PageReached, DataIndex);
        carousel.DoEvent(what, value);
    }

    internal static SceneObject Build(InvenGroupView carousel)
    {
        var page = new InvenGroupItemView(carousel)
        {
            emblem = Raw("Emblem").Sized(48, 48).At(0, 1, 12, -8),
            name = Text.Header(color: Palette.Paper, align: TextAlign.Left).AsName().Named("Name").Sized(360, 34).At(0, 1, 72, -4),
            summary = Text.Caption(color: Palette.PaperQuiet).Named("Summary").Sized(360, 18).At(0, 1, 72, -38),
            stage = Box("Members").Sized(StageWidth, StageHeight).At(0, 0, 4, 2),
        };
        // Set after the initializer, because these buttons need the finished page for their
        // handlers.
        page.subGroups = Row("SubGroups", 8,
            Pressed(TextButton("BtnSubGroup", ButtonLook.Secondary.OnNight, INVENTORY_SELECT_SUBGROUP, 168, 40, "SwapHorizontal"),
                EVENT.SelectSubGroup),
            Pressed(Buttons.Round("Help", 40).Named("BtnSubGroupHelp"), EVENT.Help)).Sized(216, 44).At(0, 1, StageWidth - 220, -10);

        // All five marks lie in the same place, and a refresh shows one of them at most.
        page.grades = [.. Enumerable.Range(0, 5).Select(static grade => Marks.Grade(grade, 40).At(0, 0.5f, 118))];
        page.theme = ThemePlate.Build(140).At(0, 0.5f, 2, -10);
        page.themeLevel = Text.Number(size: 14, color: Palette.Paper).Named("Level").Sized(60, 22).At(1, 1, 0, -8);
        page.gradeText = Text.Number(size: 26, color: Palette.Marigold).Named("Value").Sized(88, 36).At(1, 0.5f);
        page.themeText = Text.Row(color: Palette.Marigold, align: TextAlign.Right).Named("Value").Sized(112, 34).At(1, 0.5f, 0, -10);
        // Line hands its empty text and its light back through the out parameters, so that a
        // refresh can switch them. Each line is 68 high: the first ends at 10 + 68 = 78, just
        // above the fold at 79, and the second at 82 + 68 = 150, above the fold at 152.
        SceneObject ticket = NightPanel("Bonus").Sized(TicketWidth, PanelHeight).At(1, 0.5f, -4).With(
            Line("Grade", INVENTORY_TEXT_GRADE_HEADER, INVENTORY_TEXT_GRADE_EMPTY, out page.gradeEmpty, out page.gradeLight)
                .With([page.gradeText, .. page.grades]).At(0.5f, 1, 0, -10),
            Line("Theme", INVENTORY_TEXT_THEME_HEADER, INVENTORY_TEXT_THEME_EMPTY, out page.themeEmpty, out page.themeLight)
                .With(page.theme, page.themeLevel, page.themeText).At(0.5f, 1, 0, -82),
            Fold(-79), Fold(-152),
            Action("BtnAutoEquip", ButtonLook.Primary, INVENTORY_TEXT_AUTO_EQUIP, EVENT.AutoEquip).At(0, 0, 18, 72),
            Action("BtnSelectTheme", ButtonLook.Secondary, INVENTORY_THEME_EQUIP_TEXT, EVENT.SelectTheme).At(1, 0, -18, 72),
            Action("BtnAllUnequip", ButtonLook.Secondary, INVENTORY_ALL_UNEQUIP_TEXT, EVENT.AllUnequip).At(0, 0, 18, 18),
            Action("BtnSelectMusic", ButtonLook.Secondary, INVENTORY_SELECT_MUSIC_TEXT, EVENT.SelectMusic).At(1, 0, -18, 18));

        // Centred on the stage from left to right, but 18 above its middle: the stage begins at 2,
        // so its middle is at 120, and the light's is at 138.
        Image light = Picture("Light", Shapes.Glow).Sized(StageWidth, StageHeight + 40)
            .MiddleAt(0, 0, StageWidth / 2 + 4, StageHeight / 2 + 20);
        return Box("Deck", light, page.emblem, page.name, page.summary, page.subGroups, page.stage, ticket)
            .Sized(InvenGroupView.PageWidth, InvenGroupView.PageHeight).Add(page);

        SceneObject Action(string name, ButtonLook look, int text, EVENT what) =>
            Pressed(TextButton(name, look.OnNight, text, 132, 44), what);

        Button Pressed(Button button, EVENT what)
        {
            // Goes through page.Raise and not straight to the carousel, so that the page is
            // reported before the action.
            button.Clicked += () => page.Raise(what);
            return button;
        }

        static RawImage Raw(string name) => SceneObject.WithRect(name).Add(new RawImage { Touchable = false });

        static SceneObject Fold(float y) => Marks.FoldAcross(TicketWidth - 38, Palette.PaperQuiet).At(0.5f, 1, 0, y);

        static SceneObject Line(string name, int header, int none, out SceneObject empty, out SceneObject light) => Box(name,
            light = Picture("Light", Shapes.Glow, Color.White.WithAlpha(0.7f)).Sized(130, 80).MiddleAt(1, 0.5f, -34),
            Text.Small(Say(header), Palette.PaperQuiet).Named("Header").Sized(114, 22).At(0, 1, 2, -8),
            empty = Text.Row(Say(none), Palette.Paper).Named("Empty").Sized(150, 26).At(0, 0.5f, 2, -10)).Sized(TicketWidth - 40, 68);
    }
}
