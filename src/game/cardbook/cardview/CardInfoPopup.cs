/*
 * Turns a card's data into a popup with the large card on the left and facts about its member on
 * the right. Params.Of copies the needed values out of the card data, and OnBuild writes them into
 * the popup's own labels, marks and card view. Register supplies the layout that places those same
 * pieces in the frame. A press on the photo only raises ClickCard, so the reaction is up to
 * whoever listens.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>Shows a card and its member. A card with a film or of a 3D theme has a mark for that.</summary>
public sealed class CardInfoPopup : Popup<CardInfoPopup.Params>
{
    public enum EVENT { ClickCard }

    public new sealed class Params : Popup.Params
    {
        public required CardLargeView.Params cardLargeParam;
        public string? artist, birthday, debutDay, debutWork;
        public bool videoOn, card3DOn;

        /// <summary>
        /// A card without an artist leaves the facts null, and one without a theme gets no 3D mark,
        /// since the pattern doesn't match null.
        /// </summary>
        public static Params Of(CardControl.Data card, CardLargeView.Params shown) =>
            new NoticeTexts(INVENTORY_MAIN_INFO_POP_ICON, INVENTORY_MAIN_INFO_POP_TITLE, 0, INVENTORY_MAIN_INFO_POP_BTN1).Into(new Params
            {
                cardLargeParam = shown,
                videoOn = card.ZoomUpVideoOn, card3DOn = card.Theme is { IsSpecialType: true },
                artist = card.Artist?.Name, birthday = card.Artist?.Birthday, debutDay = card.Artist?.Debut,
                debutWork = card.Artist?.DebutAlbum,
            });
    }

    public readonly SceneObject videoIcon = Mark("i-play"), cardI3Dcon = Mark("Rotate3dVariant");

    const float Height = 336, FactWidth = 260;

    /// <summary>
    /// The order must match the values that OnBuild zips with the labels. Moving one entry here
    /// alone would put, say, a birthday under the caption for the debut.
    /// </summary>
    static readonly int[] headers =
        [INVENTORY_MAIN_INFO_POP_ARTIST, INVENTORY_MAIN_INFO_POP_BIRTHDAY, INVENTORY_MAIN_INFO_POP_DEBUT, INVENTORY_MAIN_INFO_POP_ALBUM];

    readonly CardLargeView card = CardPieces.Large();
    readonly Label[] facts = [.. headers.Select(static _ => Text.Button(align: TextAlign.Left).Filling(20, 6, 12, 28))];

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Shown.cardLargeParam);
        card.ShowReflection();
        // The mark needs both a film on the card and an installed player, so a card with a film
        // shows none where Ffmpeg is missing.
        videoIcon.Active = Shown.videoOn && Ffmpeg.IsInstalled;
        cardI3Dcon.Active = Shown.card3DOn;
        foreach ((Label label, string? text) in facts.Zip([Shown.artist, Shown.birthday, Shown.debutDay, Shown.debutWork]))
            label.Text = text ?? "";
    }

    /// <summary>
    /// Runs when the module loads, so the template is known before the first popup is asked for.
    /// The lambda is static and reaches the pieces only through the popup it is given.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<CardInfoPopup>("Custom/Popup_Card_Info", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: false);
        popup.card.Object.With(Column("Marks", 6, popup.cardI3Dcon, popup.videoIcon).Sized(40, 86).MiddleAt(0, 0, 36, 101))
            .Pressable(popup.card.photo).Raising(popup, EVENT.ClickCard);
        SceneObject facts = Column("Facts", 10, [.. headers.Zip(popup.facts, static (header, fact) => Tickets.Tile("Fact", FactWidth, 72,
            Text.Caption(Say(header)).Sized(FactWidth - 40, 18).At(0, 1, 20, -11), fact))]);
        frame.Insert(Box("Info", popup.card.At(0, 0.5f, 12), facts.Sized(FactWidth, CardPieces.LargeSize.Y).At(1, 0.5f))
            .Sized(frame.InnerWidth, 0).High(Height));
    });

    static SceneObject Mark(string icon) =>
        Shape("Mark", Shapes.Pill, Palette.Night.WithAlpha(0.75f)).Sized(40, 40).Object.With(Icon(icon, Palette.Paper));
}
