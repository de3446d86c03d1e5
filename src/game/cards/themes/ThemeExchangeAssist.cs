/*
 * Leads the player through a theme exchange, from the first checks to the callback with the final
 * card. Start either explains why no exchange is possible or goes on to OpenExchange, which shows
 * ThemeExchangePopup. The popup's button calls OnExchange, which asks the server and hands a drawn
 * card to ShowDrawn. targetCardItem holds the current card throughout, and Close passes it to the
 * callback.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.PopupCodes;

namespace Glimmerix.Cards;

/// <summary>Turns a card into one of the same member in another theme, for a theme changer. The server draws the theme.</summary>
public sealed class ThemeExchangeAssist
{
    const short OrdinaryThemeType = 0;

    /// <summary>
    /// Null once Close has run, so the callback runs at most once.
    /// </summary>
    Action<CardItem>? completeCallback;
    CardItem targetCardItem;

    ThemeExchangeAssist(CardItem card, Action<CardItem> callback) => (targetCardItem, completeCallback) = (card, callback);

    /// <param name="callback">Gets the card as it is at the end. It doesn't run if the player cancels at the first question.</param>
    public static void Open(CardItem cardItem, Action<CardItem> callback) => new ThemeExchangeAssist(cardItem, callback).Start();

    void Start()
    {
        CardControl.Data card = targetCardItem.Card;
        CardControl.Data[] others =
            [.. CardControl.Map.Values.Where(other => other.ArtistCode == card.ArtistCode && other.ThemeCode != card.ThemeCode)];
        // The order decides which message appears: without a changer, the player is offered the
        // store even if no other theme exists. Themes with no percentage, or no theme data, don't
        // count as available. Only a card whose theme type is neither missing nor ordinary needs
        // the extra question.
        if (UserControl.ThemeChanger < 1)
            OfferChangers(Close);
        else if (others.Length == 0)
            Refuse(THEME_EXCHANGE_NO_MORE_THEME);
        else if (!others.Any(static other => other.Theme?.ThemePercentage > 0))
            Refuse(THEME_EXCHANGE_NO_AVAILABLE_THEME);
        else if (card.GroupCode == NotAvailableGroupCode)
            Refuse(THEME_EXCHANGE_NO_GROUP);
        else if (card.Theme?.ThemeTypeCode is null or OrdinaryThemeType)
            OpenExchange(isWanted: true);
        else
            ViewControl.OpenLocalePopup(THEME_EXHCHANGE_SPECIAL_QUESTION, OpenExchange);

        void Refuse(int popupCode) => ViewControl.OpenLocalePopup(popupCode, _ => Close());
    }

    void Close()
    {
        // The field is cleared before the call, so a Close from inside the callback does nothing.
        Action<CardItem>? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke(targetCardItem);
    }

    /// <summary>
    /// If the player declines, afterStore doesn't run. OnExchange passes null because its popup is
    /// still open and will call Close itself.
    /// </summary>
    static void OfferChangers(Action? afterStore) => ViewControl.OpenLocalePopup(THEME_EXCHANGE_NOT_ENOUGH, isOk =>
    {
        if (isOk)
            StoreAssist.Open(StorePopup.TYPE.Special, afterStore);
    });

    void OpenExchange(bool isWanted)
    {
        if (!isWanted || LocalePopupControl.Find(THEME_EXHCANGE_QUESTION) is not { } row)
            return;

        ViewControl.OpenPopup<ThemeExchangePopup>(row.Texts.Into(new ThemeExchangePopup.Params
        {
            btnExchangeText = row.GetButton(2), cardParam = ViewControl.GetLargeCardViewData(targetCardItem, artistData: null),
            changers = UserControl.ThemeChanger, onExchange = OnExchange,
        }), (_, result) =>
        {
            // The popup shows OK only with a drawn card, so this path goes through the card book
            // first. Cancelling goes straight to Close.
            if (result.isOk)
                ViewControl.OpenCardBookGradeupPopup(Close, showGradeUp: true);
            else
                Close();
        });
    }

    /// <summary>Exchanges the card. If the server refuses, the popup stays open and the player can try again.</summary>
    void OnExchange(ThemeExchangePopup popup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        LoadingIndicator.Active();
        ThemeExchange(targetCardItem, (result, drawn) =>
        {
            // A drawn card alone marks success; the result code only matters without one.
            if (drawn != null)
            {
                // The field is replaced before the animation, so Close hands over the new card.
                ShowDrawn(popup, targetCardItem = drawn);
                return;
            }

            LoadingIndicator.Complete();
            if (result == (int)ResponseCode.NO_MORE_THEME)
                ViewControl.OpenLocalePopup(THEME_EXCHANGE_NO_MORE_THEME, null);
            else if (result == (int)ResponseCode.NOT_ENOUGH_THEME_CHANGER)
                OfferChangers(null);
        });
    }

    static void ShowDrawn(ThemeExchangePopup popup, CardItem drawn)
    {
        List<WWWFile.DownloadPath> pictures = [];
        drawn.ExtractLargeImagePath(pictures);
        // The spin starts only after the new card's pictures have been preloaded.
        AssetControl.PreloadBusy(pictures, () =>
        {
            SoundFx.Play(AssetControl.SOUND_CHANGE_THEME);
            popup.RefreshCard(ViewControl.GetLargeCardViewData(drawn, artistData: null), drawn.Card.Theme?.Name ?? "");
        });
    }
}
