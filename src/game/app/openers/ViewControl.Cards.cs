/*
 * Fills the parameter records of the card views from owned cards, catalogue cards and live-theme
 * cards. Owned cards go through SetOwned, which reads grade and level from the inventory item,
 * while catalogue cards go through SetMaster, which takes them from the caller. Large views then
 * get emblem, names and background from SetSurroundings. The Extract methods list the pictures of
 * such views, and have to be kept in step with the setters. A card that the player lacks becomes
 * an empty place or a grey picture.
 */
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Cards.ThemeTypeControl;

namespace Glimmerix.App;

/// <summary>Turns cards into what their views show, so that a card looks the same on every screen.</summary>
public static partial class ViewControl
{
    /// <summary>Shows an owned card. Without a card, it is the artist's empty place.</summary>
    public static CardLargeView.Params GetLargeCardViewData(InventoryControl.CardItem? cardItem, ArtistControl.Data? artistData)
    {
        var p = new CardLargeView.Params();
        // The pattern catches a missing item as well as an item without a card. If the artist is
        // missing too, the view gets untouched parameters.
        if (cardItem?.Card is not { } card)
        {
            if (artistData != null)
                (p.photoPath, p.tier) = (artistData.LargeEmptyImagePath, CardGrade.NON);

            return p;
        }

        SetOwned(p, cardItem, card, card.LargeImagePath, TYPE.Large);
        // Material cards keep the plain picture, without emblem, names or background. For others
        // the group comes from the inventory's group item, and if that isn't found only the emblem
        // stays null.
        if (!cardItem.IsMaterialCard)
            SetSurroundings(p, card, InventoryControl.FindToGroupItem(card.GroupCode)?.Group);

        return p;
    }

    /// <summary>Shows a card of the catalogue at this grade and level.</summary>
    public static CardLargeView.Params SetCardLarge(CardControl.Data cardData, CardGrade grade, int level)
    {
        // SetMaster leaves reflection alone, so it is decided here: grades from A upwards in the
        // order of the CardGrade enum have it. Owned cards follow their item's IsReflection
        // instead.
        var p = new CardLargeView.Params { useReflection = grade >= CardGrade.A };
        SetMaster(p, cardData, cardData.LargeImagePath, TYPE.Large, grade, level);
        SetSurroundings(p, cardData, GroupControl.Find(cardData.GroupCode));
        return p;
    }

    /// <inheritdoc cref="GetLargeCardViewData"/>
    public static CardSmallView.Params GetSmallCardViewData(
        InventoryControl.CardItem? cardItem, ArtistControl.Data? artistData, bool isStencil)
    {
        var p = new CardSmallView.Params { isStencil = isStencil };
        if (cardItem?.Card is { } card)
        {
            SetOwned(p, cardItem, card, card.SmallImagePath, TYPE.Small);
            p.isEquip = cardItem.IsEquip;
            p.isLock = cardItem.IsLock;
            p.isMaterial = cardItem.IsMaterial;
            p.isNew = cardItem.IsNew;
            // The view stores the opposite of the item's flag: a card that may be viewed isn't
            // marked as unexposed.
            p.isUnExpose = !cardItem.IsViewCard;
        }
        else if (artistData != null)
        {
            (p.photoPath, p.tier) = (artistData.SmallEmptyImagePath, CardGrade.NON);
            // An artist type that isn't found gives null, which doesn't equal UNEXPOSE, so the
            // place then counts as exposed.
            p.isUnExpose = ArtistTypeControl.Find(artistData.ArtistType)?.ViewType == ArtistViewType.UNEXPOSE;
        }

        return p;
    }

    /// <summary>Shows an owned card. Without one, it is the card of the catalogue in grey.</summary>
    public static CardSmallView.Params GetSmallCardViewDataForCardData(
        InventoryControl.CardItem? cardItem, CardControl.Data cardData, bool isStencil) =>
        cardItem != null ? GetSmallCardViewData(cardItem, artistData: null, isStencil: false) : Missing(cardData, isStencil);

    /// <inheritdoc cref="SetCardLarge"/>
    public static CardSmallView.Params SetCardSmall(CardControl.Data cardData, CardGrade grade, int level, bool isStencil)
    {
        // Reflection keeps its default here, unlike in SetCardLarge, as neither this method nor
        // SetMaster sets it.
        var p = new CardSmallView.Params { isStencil = isStencil, isUnExpose = !cardData.IsViewCard };
        SetMaster(p, cardData, cardData.SmallImagePath, TYPE.Small, grade, level);
        return p;
    }

    /// <summary>A card in the choice of a theme: an owned one without its marks, or one of the card book in grey.</summary>
    public static CardSmallView.Params GetSelectThemeSmallCardViewData(
        InventoryControl.CardItem? cardItem, CardBookControl.CardItem? card, bool isStencil)
    {
        // Grey needs both: no owned card, and a card book entry with data. With neither an owned
        // card nor data the code goes on, and the view stays blank apart from isStencil.
        if (cardItem == null && card?.Data is { } cardData)
            return Missing(cardData, isStencil);

        CardSmallView.Params p = GetSmallCardViewData(cardItem, artistData: null, isStencil);
        // Has to follow the call above, which copies these marks from the item. The material mark
        // is left as it was.
        p.isEquip = p.isNew = p.isLock = false;
        return p;
    }

    /// <summary>Adds the pictures that a large view of a card needs.</summary>
    public static void ExtractLargeImagePath(List<WWWFile.DownloadPath> pathList, CardControl.Data cardData, CardGrade grade)
    {
        // Covers the pictures that SetMaster and SetSurroundings put into a large view, and the
        // artist's empty place. A picture added to the view needs a line here too.
        Add(GroupControl.Find(cardData.GroupCode)?.EmblemImagePath);
        Add(cardData.LargeImagePath);
        Add(cardData.Artist?.ArtistNameImagePath);
        Add(cardData.Artist?.LargeEmptyImagePath);
        Add(cardData.Theme?.SmallNameImagePath);
        // Without a theme type there is no background, grade picture or animation to add, but the
        // pictures above are already in the list.
        if (cardData.ThemeType is not { } type)
            return;

        Add(type.BackgroundImagePath);
        Add(type.GetGradeImagePath(grade, TYPE.Large));
        foreach (WWWFile.DownloadPath frame in type.BackgroundAnimImagePath ?? [])
            Add(frame);

        void Add(WWWFile.DownloadPath? path) => AssetControl.AddPathSafe(pathList, path);
    }

    /// <summary>
    /// A small view has no surroundings, so the photo and the grade picture are enough; they match
    /// what SetMaster sets for TYPE.Small.
    /// </summary>
    public static void ExtractSmallImagePath(List<WWWFile.DownloadPath> pathList, CardControl.Data cardData, CardGrade grade)
    {
        AssetControl.AddPathSafe(pathList, cardData.SmallImagePath);
        AssetControl.AddPathSafe(pathList, cardData.ThemeType?.GetGradeImagePath(grade, TYPE.Small));
    }

    /// <summary>
    /// Shows the card's real photo, but with grade NON and no grade picture or level, since there
    /// is no owned item to read them from.
    /// </summary>
    static CardSmallView.Params Missing(CardControl.Data card, bool isStencil) => new()
    {
        photoPath = card.SmallImagePath, tier = CardGrade.NON, isStencil = isStencil, isGray = true, isUnExpose = !card.IsViewCard,
    };

    static void SetOwned(CardView.Params p, InventoryControl.CardItem item, CardControl.Data card, WWWFile.DownloadPath? photo, TYPE size)
    {
        p.photoPath = photo;
        p.isMaterialCard = item.IsMaterialCard;
        // A material card gets no grade picture, though its grade is still recorded in tier below.
        p.tierPath = item.IsMaterialCard ? null : card.ThemeType?.GetGradeImagePath(item.Grade, size);
        p.tier = item.Grade;
        p.isRCard = item.IsRCard;
        p.useReflection = item.IsReflection;
        p.level = item.Level;
        p.maxLevel = MaxLevel(item.IsRCard);
    }

    /// <summary>
    /// The caller passes photo and size together, and both must mean the same view, or a small
    /// photo would get a large grade picture.
    /// </summary>
    static void SetMaster(CardView.Params p, CardControl.Data card, WWWFile.DownloadPath? photo, TYPE size, CardGrade grade, int level)
    {
        (p.photoPath, p.tierPath) = (photo, card.ThemeType?.GetGradeImagePath(grade, size));
        p.tier = grade;
        p.isRCard = grade == CardGrade.R;
        p.level = level;
        // Reads isRCard, which was set from the grade two lines above, so it must stay below that
        // line.
        p.maxLevel = MaxLevel(p.isRCard);
    }

    /// <summary>
    /// The group is a parameter because the callers find it differently: through the inventory for
    /// owned cards, through GroupControl for the catalogue.
    /// </summary>
    static void SetSurroundings(CardLargeView.Params p, CardControl.Data card, GroupControl.Data? group)
    {
        p.emblemPath = group?.EmblemImagePath;
        p.themePath = card.Theme?.SmallNameImagePath;
        p.artistPath = card.Artist?.ArtistNameImagePath;
        // Emblem and names are set by now; without a theme type the background, its animation and
        // the positions keep their defaults.
        if (card.ThemeType is not { } type)
            return;

        p.backgroundPath = type.BackgroundImagePath;
        p.backgroundAnimPathList = type.BackgroundAnimImagePath;
        p.backgroundAnimTime = type.AnimationTime;
        p.emblemPosition = type.EmblemPosition;
        p.namePosition = type.NamePosition;
        p.themePosition = type.ThemePosition;
    }

    static int MaxLevel(bool isRCard) => isRCard ? InventoryControl.MaxRCardLevel : InventoryControl.MaxCardLevel;

    /// <summary>
    /// No item gives null rather than an empty record, so callers must check. The R-card fraction
    /// scoreAmount is worked out for other cards as well; isRCard tells the two kinds apart.
    /// </summary>
    public static CardStatInfoView.Params? GetCardStatInfoViewData(InventoryControl.CardItem? cardItem) => cardItem == null ? null : new()
    {
        isRCard = cardItem.IsRCard,
        score = cardItem.Score,
        energy = cardItem.Energy,
        maxCardScore = InventoryControl.MaxCardScore,
        maxCardEnergy = InventoryControl.MaxCardEnergy,
        scoreAmount = InventoryControl.ModRCardTierValue(InventoryControl.ScoreRCard(cardItem.Score)) / InventoryControl.MaxRCardTierRange,
    };

    public static CardThemeInfoView.Params GetCardThemeInfoViewData(InventoryControl.CardItem? cardItem)
    {
        if (cardItem == null)
            return new() { isEmpty = true, empty = Say(LocaleCodes.INVENTORY_INFO_TEXT_THEME_EMPTY) };

        // A group that isn't found leaves both counts at 0. The theme values come from
        // InventoryControl and don't depend on the card.
        GroupControl.Data? group = GroupControl.Find(cardItem.Card.GroupCode);
        return new CardThemeInfoView.Params
        {
            inactiveArtistCount = group?.inactiveArtistCount ?? 0,
            memberCount = group?.MemberCount ?? 0,
            themeValues = InventoryControl.ThemeAbilityValues,
            themeLevel = cardItem.ThemeLevel,
        };
    }

    /// <summary>A live-theme card; one that the player doesn't have shows its empty place.</summary>
    public static LiveThemeCardSmallView.Params GetSmallLiveThemeViewData(LiveThemeControl.ThemeCardItem themeCardItem)
    {
        // Both must hold: the card is owned and its data is there. The item itself must not be
        // null, because the empty view reads from it.
        if (themeCardItem is not { isHave: true, LiveThemeCard: { } card })
            return GetSmallLiveThemeViewDataEmpty(themeCardItem);

        return new LiveThemeCardSmallView.Params
        {
            photoPath = card.LiveThemeImageSmall,
            signaturePath = card.IsLiveThemeSign ? card.LiveThemeSignSmallImage : null,
            isFrame = true,
            isNew = themeCardItem.isNew,
        };
    }

    /// <summary>The cards of a theme, by the members' indexes. Null if a member is hidden or has no card in the theme.</summary>
    public static List<LiveThemeCardSmallView.Params?> GetSmallLiveThemeViewData(LiveThemeControl.LiveThemeItem theme)
    {
        List<int> hidden = CardControl.GetUnExposeArtistList(theme.Group.Code) ?? [];
        // Nulls stay in the list to keep the indexes right: if the second of five members is
        // hidden, the result still has five entries, with null at index 1.
        return [.. theme.ThemeCardItemList.Select(card =>
            card == null || hidden.Contains(card.LiveThemeCard.ArtistID) ? null : GetSmallLiveThemeViewData(card))];
    }

    public static LiveThemeCardSmallView.Params GetSmallLiveThemeViewDataEmpty(LiveThemeControl.ThemeCardItem themeCardItem) =>
        new() { photoPath = themeCardItem.LiveThemeCard?.EmptyImageSmall };

    /// <inheritdoc cref="GetSmallLiveThemeViewData(LiveThemeControl.ThemeCardItem)"/>
    public static LiveThemeCardLargeView.Params GetLargeLiveThemeViewData(LiveThemeControl.ThemeCardItem themeCardItem)
    {
        var p = new LiveThemeCardLargeView.Params();
        if (themeCardItem is not { isHave: true, LiveThemeCard: { } card })
        {
            p.photoPath = themeCardItem.LiveThemeCard?.EmptyImageLarge;
            return p;
        }

        // With a video, the photo without its background is used, and the video's path is passed
        // along with it. The same flag decides both, so the two can't get out of step.
        bool hasVideo = card.LiveTheme is { ShowsBackgroundVideo: true };
        p.photoPath = hasVideo ? card.RemoveBGImageLarge : card.LiveThemeImageLarge;
        // The flag is true only if LiveTheme isn't null, which is why it can be read without a
        // check here. A video without a path gives an empty string, as does a card without video.
        p.backgroundViedeoPath = hasVideo ? card.LiveTheme!.VideoDownloadPath?.FilePath ?? "" : "";
        p.signaturePath = card.IsLiveThemeSign ? card.LiveThemeSignLargeImage : null;
        p.artistPath = card.ArtistData?.ArtistNameImagePath;
        p.isFrame = true;
        return p;
    }
}
