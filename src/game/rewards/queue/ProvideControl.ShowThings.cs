/*
 * Shows the things in a grant that come as lists. ShowEach hands over one entry with a callback,
 * and the popup calls it on closing, so entries appear in turn and run.Next follows the last.
 * Entries that can't be shown must call that callback too, or the series would hang. Sounds and
 * videos differ: ListLiveThemeItems puts a whole sheet into one popup. Use buttons set run.isUsing
 * before they lead on.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Rewards;

/// <summary>The popups for tickets, pictures, live themes and artist packs. Items that aren't in the tables are skipped.</summary>
public static partial class ProvideControl
{
    /// <summary>
    /// Highest ticket code that OpenSelectCards accepts. With 0 as the lowest, that makes 16 valid
    /// codes.
    /// </summary>
    const int LastTicketCode = 15;

    static void OpenSelectCards(Provide provide, Param info, Run run) => ShowEach(provide.SelectCardSheet, run.Next, (ticket, seen) =>
    {
        // The pattern also rejects a null ticket. Code 15 with count 1 is shown; code 16, or count
        // 0, is passed over.
        if (ticket is not { code: >= 0 and <= LastTicketCode, count: > 0 })
        {
            seen();
            return;
        }

        RewardPopup.Params p = Usable(RewardPopup.TYPE.SelectCard, (int)ticket.count, info, popup =>
        {
            // Marked before OnOk closes the popup and lets the series move on.
            run.isUsing = true;
            SoundFx.Play(AssetControl.SOUND_SELECT);
            popup.OnOk();
        });
        p.ticket = ticket.paymentCategory;
        // A ticket without an entry leaves the path null, but its popup still opens.
        p.itemPath = SelectCardControl.Find(ticket.paymentCategory, ticket.code)?.ProductImagePath;
        OpenReward(info.Into(p), seen);
    });

    static void OpenMaterialCard(Provide provide, Param info, Run run) => ShowEach(provide.MaterialCardSheet, run.Next, (material, seen) =>
    {
        // Sends one event per piece: a count of 3 gives three events but a single popup with the
        // value 3.
        for (int i = 0; i < material.count; i++)
            TrackOpening(material.MaterialCardRawProductName, material.MaterialCardRawProductName);

        RewardPopup.Params p = Usable(RewardPopup.TYPE.MaterialCard, material.count, info, _ => GoToInventory(run));
        p.itemPath = material.path;
        OpenReward(info.Into(p), seen);
    });

    static void OpenProfile(Provide provide, Param info, Run run) => ShowEach(provide.ProfileSheet, run.Next, (profiles, seen) =>
    {
        // The first profile decides the message for the whole group, with a createdAt of 0
        // standing for one the player already had. A group must therefore hold at least one
        // profile.
        bool isDuplicate = profiles[0].createdAt == 0;
        // Profiles that aren't found yield null paths, and OfType drops those, so the list can be
        // shorter than the group.
        var p = new RewardPopup.Params
        {
            type = RewardPopup.TYPE.Profile, message = "",
            profileMsg = Say(isDuplicate ? LocaleCodes.DUPLICATE_ACQUISITION_GUIDE_TEXT : LocaleCodes.MEMBERSHIP_PROFILE_REWARD),
            profileList =
                [.. profiles.Select(static got => ProfileControl.Find(got.profileCode)?.ProfileImagePath).OfType<WWWFile.DownloadPath>()],
        };
        // The popup opens after the pictures are loaded, so it doesn't appear with blanks.
        AssetControl.PreloadBusy(p.profileList, () => OpenReward(info.Into(p), seen));
    });

    static void OpenMyLobbyBgItem(Provide provide, Param info, Run run) => ShowEach(provide.MyLobbyCodeSheet, run.Next, (code, seen) =>
    {
        // The background needs both a store entry and lobby data. If either is missing, the entry
        // is passed over.
        if (MyLobbyControl.FindBgStoreDataFromBgCode(code) != null && LobbyBgDataControl.Find(code) is { } background)
            OpenReward(info.Into(new RewardPopup.Params { type = RewardPopup.TYPE.MyLobby, message = "", myLobbyData = background }), seen);
        else
            seen();
    });

    /// <summary>Live-theme cards differ from all other things: the player only gets them when they are shown.</summary>
    static void OpenLiveThemeCard(Provide provide, Param info, Run run) => ShowEach(provide.LiveThemeCardSheet, run.Next, (got, seen) =>
    {
        // Goes from the code to the card data and from there to its slot. A failed lookup means
        // that nothing is added and the next entry follows.
        if (LiveThemeControl.FindSlot(LiveThemeCardDataControl.Find(got.code)) is not { } slot)
        {
            seen();
            return;
        }

        // Added before the view data is built, so that the popup shows the slot with the new card
        // in it.
        LiveThemeControl.AddLiveThemeCard(slot, got.objectID);
        LiveThemeCardLargeView.Params card = ViewControl.GetLargeLiveThemeViewData(slot);
        AssetControl.PreloadBusy([card.photoPath, card.artistPath, card.signaturePath], () =>
        {
            // The popup takes the busy overlay down when its video runs.
            if (card.backgroundViedeoPath.Length > 0)
                LoadingIndicator.Active();

            var p = new LiveThemeCardGetPopup.Params { title = info.title, btnOkText = info.btnOkText, cardParam = card };
            ViewControl.OpenPopup<LiveThemeCardGetPopup>(p, (_, _) => seen());
        });
    });

    static void OpenSound(Provide provide, Param info, Run run) => ListLiveThemeItems(
        provide.SoundSheet, RewardPopup.TYPE.Sound, LiveThemeCardDataControl.FindAsSoundID,
        LocaleCodes.LIVE_THEME_SOUND_GET_TEXT, info, run);

    static void OpenVideo(Provide provide, Param info, Run run) => ListLiveThemeItems(
        provide.VideoSheet, RewardPopup.TYPE.Video, LiveThemeCardDataControl.FindAsVideoID,
        LocaleCodes.LIVE_THEME_VIDEO_GET_TEXT, info, run);

    /// <summary>
    /// Turns the IDs into rows through cardOf, which is what sets sounds and videos apart. Unknown
    /// IDs are dropped: three IDs with one unknown give two rows.
    /// </summary>
    static void ListLiveThemeItems(
        List<short> sheet, RewardPopup.TYPE type, Func<short, LiveThemeCardDataControl.Data?> cardOf, int name, Param info, Run run)
    {
        if (sheet.Count == 0)
        {
            run.Next();
            return;
        }

        List<RewardPopup.LiveThemeItem> rows =
        [
            .. from card in sheet.Select(cardOf)
               where card != null
               select new RewardPopup.LiveThemeItem(card.ArtistData?.Name ?? "", LocaleText.Fill(name, card.LiveTheme?.LocaleName)),
        ];
        // The rows are already built into a list, so clearing the sheet doesn't empty them. A
        // second call with the same grant finds nothing and goes straight on.
        sheet.Clear();
        OpenReward(info.Into(new RewardPopup.Params { type = type, message = "", liveThemeList = rows }), run.Next);
    }

    /// <summary>
    /// The entries themselves aren't read; their number decides how often the player gets to
    /// choose.
    /// </summary>
    static void OpenPointRewardSelect(Provide provide, Param info, Run run) =>
        ShowEach(provide.PointRewardSelect, run.Next, (_, chosen) => StoreAssist.OpenPointRewardSelectPopup(info.isStore, chosen));

    static void OpenEventSelectCard(Provide provide, Param info, Run run) =>
        ShowEach(provide.EventSelectCardList, run.Next, static (choice, chosen) =>
            StoreAssist.OpenEventSelectCard(choice.ProvideItem, chosen));

    /// <summary>
    /// The sheet is a list of lists, so the inner ShowEach ends with the outer one's callback.
    /// IsArtistPackPackage sends the sheet either here or to OpenArtistPackPackage, and the other
    /// gets an empty list, so no pack is shown twice.
    /// </summary>
    static void OpenArtistPack(Provide provide, Param info, Run run) =>
        ShowEach(provide.IsArtistPackPackage ? [] : provide.ArtistPackSheet, run.Next, (packs, done) =>
            ShowEach(packs, done, (pack, seen) =>
            {
                OpenReward(info.Into(new RewardPopup.Params
                {
                    type = RewardPopup.TYPE.ArtistPack, isStore = info.isStore, btnCancelText = info.btnOkText,
                    artistStoreData = ArtistStoreDataControl.ArtistCodeFindData(pack.artistPackCode),
                    btnUseText = Say(LocaleCodes.STORE_POP_MENU_ARTISTPACK_APPLY),
                    callbackClickedUse = popup => UseArtistPack(pack.artistPackCode, popup, run),
                }), seen);
            }));

    /// <summary>
    /// Puts the pack to use while the other rewards are shown. When that has succeeded or failed, the series' callback is called a second
    /// time, with false.
    /// </summary>
    static void UseArtistPack(short code, RewardPopup popup, Run run)
    {
        // Set before the popup closes below, because the series runs on while the installation is
        // still under way.
        run.isUsing = true;
        InstallArtistPackAssist.Open(code, isInstalled =>
        {
            if (isInstalled)
            {
                // The callback runs whether or not equipping worked. isUsing stays true on this
                // path.
                EquipArtistPack(code, () => run.Callback?.Invoke(false));
                return;
            }

            // Cleared before the callback, so that the callback sees a run that is no longer in
            // use.
            run.isUsing = false;
            run.Callback?.Invoke(false);
        });
        popup.OnOk();
    }

    static void EquipArtistPack(short code, Action done)
    {
        // Remembers whether the busy overlay was already up, so that this method takes down just
        // the one it put up itself.
        bool wasBusy = LoadingIndicator.IsActive;
        if (!wasBusy)
            LoadingIndicator.Active();

        ArtistPackDataControl.EquipArtistPack(code, isEquip: true, skipToast: false, isEquipped =>
        {
            if (!wasBusy)
                LoadingIndicator.Complete();
            // Autographs are refreshed after a successful equip, but done is called in either
            // case, since UseArtistPack waits for it.
            if (isEquipped)
                ArtistPackDataControl.RefreshAutographs();
            done();
        });
    }

    static void OpenArtistPackPackage(Provide provide, Param info, Run run) =>
        ShowEach(provide.IsArtistPackPackage ? provide.ArtistPackSheet : [], run.Next, (package, seen) =>
        {
            var p = new RewardPopup.Params { type = RewardPopup.TYPE.ArtistPackPackage, message = "" };
            foreach (ArtistPackContext got in package)
            {
                // A pack needs both its own data and a store entry; otherwise it is left out of
                // the summary, and the popup still opens for the rest.
                if (ArtistPackDataControl.Find(got.artistPackCode) is not { } pack
                    || ArtistStoreDataControl.ArtistCodeFindData(pack.Code) is not { } product)
                    continue;

                // One pack with voice is enough to turn the mark on for the whole package, and the
                // same goes for signatures.
                p.artistPackVoiceOn |= pack.VoiceUse;
                p.artistPackSignOn |= pack.SignatureUse;
                p.artistPackNameList.Add(Say(product.ProductName));
            }

            OpenReward(info.Into(p), seen);
        });
}
