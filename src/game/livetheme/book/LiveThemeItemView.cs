/*
 * Builds half of a book page once and refills it whenever its cell gets another page. Make lays
 * two boxes over each other, one with the emblem, names, leader button and card grid, the other
 * with a faded card back, and Refresh turns on one and hides the other. Touches leave through the
 * callbacks of the latest record. LiveThemeSelectView shares the size constants and LeaderMark, so
 * changes to them reach the detail page too.
 */
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>Half a page of the book: a theme's name, and its members on a stage.</summary>
public sealed class LiveThemeItemView : View
{
    public sealed class Params
    {
        /// <summary>One entry for each member. Null for members that are not shown.</summary>
        public required List<LiveThemeCardSmallView.Params?> cardParams;
        public required WWWFile.DownloadPath? groupImagePath;
        public required string themeSetName, groupName;
        public required bool isLeaderBtnShow, isLeader;

        /// <summary>Gets the index of the member whose card was touched.</summary>
        public required Action<int> callbackEvent;
        public required Action leaderCallbackEvent;
    }

    /// <summary>
    /// LiveThemeCellView shifts its halves by Width / 2, here 250, to either side of the page's
    /// middle, so they meet without overlapping.
    /// </summary>
    public const float Width = 500, Height = 512, Margin = 20;

    readonly Emblem groupImage = Faces.Emblem(52, 52);
    readonly Label themeSetName = Text.Header(align: TextAlign.Left).AsName(), groupName = Text.Small(color: Palette.InkQuiet).AsName();
    readonly Button leaderButton = Buttons.Round("CrownOutline", 48, Palette.Sand).Named("BtnLeader");
    readonly SceneObject leaderOn = LeaderMark(48);
    readonly LiveThemeCardGrid cards = LiveThemeCardGrid.Make(444, 396, mostScale: 1.6f);

    SceneObject onTheme = null!, offTheme = null!;

    public static LiveThemeItemView Make(string name)
    {
        // The stage is 500 - 40 = 460 wide and 512 - 84 - 20 = 408 high, which leaves 84 above it
        // for the heading. The grid of 444 by 396 has to fit inside.
        const float StageWidth = Width - 2 * Margin, StageHeight = Height - 84 - Margin;
        var view = new LiveThemeItemView();
        view.onTheme = Box("Theme",
            view.groupImage.At(0, 1, Margin + 4, -17),
            view.themeSetName.Sized(320, 36).At(0, 1, 88, -14), view.groupName.Sized(320, 20).At(0, 1, 88, -50),
            view.leaderButton.Object.With(view.leaderOn).At(1, 1, -Margin - 4, -19),
            Spotlight.Stage(StageWidth, StageHeight, Spotlight.Light(270), view.cards).At(0.5f, 0, 0, Margin)).Filling();
        Image back = Picture("Back", LiveCardArt.Back, Color.White.WithAlpha(0.22f)).Sized(190, 260);
        back.Transform.LocalAngle = -8;
        view.offTheme = Box("Empty",
            Shape("Free", Shapes.TicketRing(Bite.Large), Palette.Sand).Filling(Margin, Margin, Margin, Margin), back).Filling();
        return InvenPieces.PaperPanel(name).Sized(Width, Height).With(view.onTheme, view.offTheme).Add(view);
    }

    /// <summary>The crown of the leader theme.</summary>
    public static SceneObject LeaderMark(float size) =>
        Shape("Leader", Shapes.Pill, Palette.Marigold).Sized(size, size).Object.With(Icon("Crown", size: size * 0.56f));

    /// <param name="p">Null shows an empty half.</param>
    public void Refresh(Params? p)
    {
        (onTheme.Active, offTheme.Active) = (p != null, p == null);
        // The hidden box keeps the texts and callbacks of its last theme until the next record
        // overwrites them.
        if (p == null)
            return;

        groupImage.UpdateEmblem(p.groupImagePath);
        (themeSetName.Text, groupName.Text) = (p.themeSetName, p.groupName);
        // Assigned, not added: a reused half would otherwise also call the handlers of themes it
        // showed before.
        cards.Touched = p.callbackEvent;
        leaderButton.Clicked = p.leaderCallbackEvent;
        (leaderButton.Object.Active, leaderOn.Active) = (p.isLeaderBtnShow, p.isLeader);
        // Null entries keep the later indexes right. With only members 0 and 2 shown, the grid
        // closes the gap, but the second card still reports 2.
        cards.Show(p.cardParams);
    }
}
