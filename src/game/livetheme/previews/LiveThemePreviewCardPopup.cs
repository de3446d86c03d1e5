/*
 * Lays out a group's cards in one or two centred rows and shows the names of its positions as
 * pills. Register adds the template when the module loads, and OnBuild then fills the deck and the
 * pills from the parameters. The number of card entries picks the layout in PlaceOf, and
 * AllocateCards scales and moves the whole deck to suit it.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>A group's deck. Live-theme cards replace the ordinary cards of their members.</summary>
public sealed class LiveThemePreviewCardPopup : Popup<LiveThemePreviewCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>One entry for each member in both lists. If there is a live-theme card, it is shown.</summary>
        public readonly List<CardSmallView.Params> cardParams = [];
        /// <summary>
        /// Must be as long as cardParams, because CardOf indexes both by member. Null means that
        /// the ordinary card is shown.
        /// </summary>
        public readonly List<LiveThemeCardSmallView.Params?> liveThemeCardParams = [];

        /// <summary>The positions that the group has.</summary>
        public required List<string> summary;
    }

    const float CardScale = 0.8f, OneRowLine = -50, SummaryInterval = 95;
    const int MostInOneRow = 6;

    static readonly Vector2 cardInterval = new(85, -116);

    readonly SceneObject deck = Box("Deck"), positions = Box("Positions");

    [ModuleInitializer]
    internal static void Register() => AddTemplate<LiveThemePreviewCardPopup>(
        "Custom/Popup_LiveTheme_PreviewMyCards", PopupWidth.Large, static (frame, popup) =>
    {
        frame.Buttons.Active = false;
        popup.positions.MiddleAt(0.5f, 0, 0, 40).Transform.LocalScale = new Vector3(1.3f, 1.3f, 1);
        frame.Insert(Spotlight.Stage(frame.InnerWidth, 400, Spotlight.Light(320), popup.deck, popup.positions));
    });

    /// <summary>The place of a member's card. Up to six are in one row, up to fourteen in two.</summary>
    public static Vector2 PlaceOf(int member, int memberCount, int summaryCount)
    {
        // The size of the first row when there are two, rounded up: 7 members give 4 and 3. In one
        // row it only serves to centre the cards.
        int first = (memberCount + 1) / 2;
        (float step, float half) = (cardInterval.X, cardInterval.X / 2);
        (bool isEarly, bool hasSummary) = (member < first, summaryCount > 0);
        // Five members give first = 3 and x = -170, -85, 0, 85, 170. Four stand at -127.5 to
        // 127.5, and with a summary the two halves move 16 apart each way.
        float? inOneRow = memberCount switch
        {
            3 => (step + (hasSummary ? 10 : 0)) * (member + 1 - first),
            4 => half + step * (member - first) + (!hasSummary ? 0 : isEarly ? -16 : 16),
            5 => step * (member + 1 - first),
            6 => half + step * (member - first),
            _ => null,
        };
        // Makes up for first / 2 being a whole number and for a shorter second row. For 7 members
        // the first row runs from 42.5 - 170 = -127.5 to 127.5, and the second from 85 - 170 = -85
        // to 85.
        float? shift = memberCount switch
        {
            7 or 11 => isEarly ? half : step,
            8 or 12 => half,
            9 => isEarly ? 0 : half,
            10 => 0,
            13 => (isEarly ? half : step) - 45,
            14 => half - 45,
            _ => null,
        };
        // The second row has member / first = 1 and so lies 116 lower. A count that neither table
        // knows gives the origin.
        return inOneRow is { } x ? new Vector2(x, OneRowLine)
            : shift is { } start ? new Vector2(start + step * (member % first - first / 2), cardInterval.Y * (member / first))
            : Vector2.Zero;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        AllocateCards(Shown);
        AllocateSummary(Shown.summary);
    }

    void AllocateCards(Params p)
    {
        Empty(deck);
        int count = p.cardParams.Count;
        Vector2[] places = [.. Enumerable.Range(0, count).Select(member => PlaceOf(member, count, p.summary.Count))];
        foreach ((int member, Vector2 place) in places.Index())
            deck.With(CardOf(p, member).Named($"Member{member}").MiddleAt(0.5f, 0.5f, place.X, place.Y));

        // The first and last cards give the middle of the deck's height. No cards means no places,
        // hence the check for zero.
        float scale = count > MostInOneRow ? 1.3f : 1.75f, middle = count == 0 ? 0 : (places[0].Y + places[^1].Y) / 2;
        // Keeps the middle at 26 for either scale. One row has middle -50, so the deck goes to 26
        // + 87.5 = 113.5, and its cards, 87.5 lower, end up at 26.
        deck.MiddleAt(0.5f, 0.5f, 0, 26 - middle * scale).Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    static View CardOf(Params p, int member)
    {
        if (p.liveThemeCardParams[member] is { } shown)
        {
            var live = LiveThemeCardSmallView.Make(CardScale);
            live.Refresh(shown);
            return live;
        }

        CardSmallView card = CardPieces.Small(CardScale);
        card.Refresh(p.cardParams[member]);
        return card;
    }

    void AllocateSummary(List<string> summary)
    {
        Empty(positions);
        foreach ((int i, string name) in summary.Index())
        {
            // Two pills stand at -101 and 101, three at -95, 0 and 95. Any other number is put at
            // 0.
            float x = summary.Count switch { 2 => (2 * i - 1) * (SummaryInterval + 6), 3 => (i - 1) * SummaryInterval, _ => 0 };
            positions.With(Shape("Position", Shapes.Pill, Palette.Night.WithAlpha(0.7f)).Sized(86, 26).MiddleAt(0.5f, 0.5f, x).Object
                .With(Text.Caption(name, Palette.Paper, TextAlign.Center).Filling(6, 0, 6)));
        }
    }

    static void Empty(SceneObject holder)
    {
        // The loop ends only because DestroyNow takes the child away at once; a delayed removal
        // would leave ChildCount unchanged.
        while (holder.Transform.ChildCount > 0)
            holder.Transform[0].Object.DestroyNow();
    }
}
