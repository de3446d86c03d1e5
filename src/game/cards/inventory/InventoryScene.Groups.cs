/*
 * Shows the decks as pages and answers the controls of a page. BindGroups connects the view's
 * events, Refresh hands the view GetGroupViewData as the source of its pages, and ShowCurrentGroup
 * redraws and jumps to the current page. Turning a page and choosing a subgroup both store the
 * choice with SetCurrentGroup and then call SetStateDefaultMove, in that order, because drawing
 * reads the current group back. Choosing another group sets SelectedGroupCode and refreshes the
 * whole scene.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;
using EVENT = Glimmerix.Cards.InvenGroupView.EVENT;

namespace Glimmerix.Cards;

/// <summary>The decks, one group a page.</summary>
public sealed partial class InventoryScene
{
    const short SubGroupHelp = 3;

    /// <summary>
    /// The var pattern always matches, so it just reads SelectedGroupCode once, when the property
    /// is read. The filter runs later, each time the result is enumerated, and so sees the cards as
    /// they are then.
    /// </summary>
    static IEnumerable<CardItem> CardsOfSelectedGroup =>
        SelectedGroupCode is var code ? CardMap.Values.Where(card => card.Card.GroupCode == code) : [];

    void BindGroups()
    {
        InvenGroupView groups = sceneView.GroupView;
        On<EVENT, int>(groups, EVENT.PageReached, OnUpdateGroupCount);
        // The neighbour's index goes to the view unwrapped: page 0 asks for -1 here, and the last
        // page asks for DisplayGroupList.Count below.
        On(groups, EVENT.Left, () => groups.MovePage(isLeft: true, GetCurrentGroup(out _, out _) - 1));
        On(groups, EVENT.Right, () => groups.MovePage(isLeft: false, GetCurrentGroup(out _, out _) + 1));
        On<EVENT, int>(groups, EVENT.Item, OnGroupCard, AssetControl.SOUND_CARDSELECT);
        On(groups, EVENT.SelectSubGroup, OnSelectSubGroup, AssetControl.SOUND_CARDSELECT);
        On(groups, EVENT.Help, static () => ViewControl.OpenHelpPopup(SubGroupHelp, null), AssetControl.SOUND_CARDSELECT);
        On(groups, EVENT.AutoEquip, OnAutoEquip, AssetControl.SOUND_SELECT);
        On(groups, EVENT.AllUnequip, OnAllUnequip, AssetControl.SOUND_SELECT);
        On(groups, EVENT.SelectTheme, static () => SelectThemeAssist.Open(SelectedGroupCode), AssetControl.SOUND_SELECT);
        On(groups, EVENT.SelectMusic,
            static () => UriExecuteControl.OpenUri($"gx://selectmusic?group={SelectedGroupCode}", external: false),
            AssetControl.SOUND_SELECT);
        On(sceneView, InventoryView.EVENT.SelectGroup, OnSelectGroup, AssetControl.SOUND_SELECT);
    }

    /// <summary>
    /// Each member is paired with its own Index, not its place in the filtered list, so leaving out
    /// an unexposed member does not shift the others against CardItemList. The theme text counts up
    /// from THEME_RAVE_1: level 1 gives that code, level 3 gives the code plus 2, and any other
    /// level gives an empty text.
    /// </summary>
    static InvenGroupItemView.Params GetGroupViewData(GroupItem deck) => new()
    {
        name = deck.Group.Name,
        emblemPath = deck.Group.EmblemImagePath,
        members = [.. deck.Group.ArtistList.OfType<ArtistControl.Data>().Where(static member => !member.IsUnExpose)
            .Select(member => ((int)member.Index,
                ViewControl.GetSmallCardViewData(deck.CardItemList[member.Index], member, isStencil: false)))],
        summary = [.. deck.Group.Summary.Select(static position => Say(INVENTORY_SUMMARY_VOCAL + (int)position))],
        hasSubGroups = deck.Group.MajorGroupCode >= 1,
        gradeValue = deck.GradeCode,
        gradeScore = deck.ThemeBonus,
        theme = ThemeControl.Find(deck.ThemeCode),
        themeLevel = deck.ThemeLevel,
        themeText = deck.ThemeLevel is >= 1 and <= 3 ? Say(THEME_RAVE_1 + deck.ThemeLevel - 1) : "",
    };

    /// <summary>
    /// The page index starts at 0 and the text at 1, so page 0 of 12 is filled in as 1 and 12.
    /// </summary>
    void ShowCurrentGroup()
    {
        int page = GetCurrentGroup(out _, out _);
        sceneView.GroupView.Count = LocaleText.Fill(INVENTORY_TEXT_GROUP_COUNT, page + 1, DisplayGroupList.Count);
        sceneView.GroupView.Refresh();
        sceneView.GroupView.JumpToDataIndex(page);
    }

    void ScreenChange(Vector2 _) => ShowCurrentGroup();

    /// <summary>
    /// A report of the page that is already current ends here, so a jump made by ShowCurrentGroup
    /// cannot start another turn. For a new page the group is stored before the redraw; the other
    /// way round, ShowCurrentGroup would jump back to the old page.
    /// </summary>
    void OnUpdateGroupCount(int pageIndex)
    {
        if (pageIndex == GetCurrentGroup(out _, out _))
            return;

        SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        SetCurrentGroup(pageIndex, subIndex: -1);
        SetStateDefaultMove();
    }

    /// <summary>Updates the list after another group was chosen, unless it shows all groups.</summary>
    void SetStateDefaultMove()
    {
        // This avoids SetStateDefault, which rebuilds the list each time. With the switch off the
        // list does not depend on the group, so its contents and scroll position can stay.
        EnterDefault();
        if (CardOrder.IsSortGroup.IsOn)
            UpdateDisplayCardList(EXTRACT_TYPE.All, isReload: true);
    }

    /// <summary>
    /// The index fits both ArtistList and CardItemList. The member's card may be null, and the Main
    /// state then shows the member without one.
    /// </summary>
    void OnGroupCard(int memberIndex)
    {
        GroupItem deck = GroupMap[SelectedGroupCode];
        panels = new(deck.Group.ArtistList[memberIndex]!, deck.CardItemList[memberIndex]);
        SetStateMain(isReload: true);
    }

    /// <summary>
    /// Lets the player pick one of the decks that share a page; an entry without a SubGroupList has
    /// nothing to pick. The choice starts at the current deck, so confirming without a change keeps
    /// it.
    /// </summary>
    void OnSelectSubGroup()
    {
        GroupItem entry = DisplayGroupList[GetCurrentGroup(out int page, out int current)];
        if (entry.SubGroupList is not { } decks)
            return;

        int chosen = current;
        var p = new SelectSubGroupPopup.Params
        {
            title = entry.ProfileGroupName, btnOkText = Say(POPUP_INVENTORY_SELECTSUBGROUP_OK), useBlind = true,
            itemCount = decks.Count, selectedIndex = current,
            createItemCallback = (_, index, item) =>
                item.Get<SubGroupView>()?.Set(decks[index].Group.EmblemImagePath, decks[index].Group.Name, index == current),
            valueChangedCallback = (_, index) => chosen = index,
        };
        AfterLoading(decks.Select(static deck => deck.Group.EmblemImagePath), () =>
            ViewControl.OpenPopup<SelectSubGroupPopup>(p, (_, result) =>
            {
                // Closing with X applies the choice just as OK does; any other result drops it.
                if (!result.isX && !result.isOk)
                    return;

                SetCurrentGroup(page, chosen);
                SetStateDefaultMove();
            }));
    }

    void OnSelectGroup() => ChangeGroupAssist.Open(SelectedGroupCode, (isOk, code) =>
    {
        if (!isOk)
            return;

        SelectedGroupCode = code;
        Refresh();
    });

    static void OnAutoEquip() => ViewControl.OpenLocalePopup(PopupCodes.AUTOEQUIP_CONFIRM, static isOk =>
    {
        if (isOk)
            AutoEquipCard(CardsOfSelectedGroup, null);
    });

    /// <summary>
    /// The cards are gathered when the player confirms, not when the question opens. They are
    /// copied into a collection because the lazy filter tests IsEquip, which the unequipping itself
    /// changes.
    /// </summary>
    static void OnAllUnequip() => ViewControl.OpenLocalePopup(PopupCodes.ALL_UNEQUIP_CONFIRM, static isOk =>
    {
        if (!isOk)
            return;

        AllUnequipCard([.. CardsOfSelectedGroup.Where(static card => card.IsEquip)], LoadingIndicator.Until(static _ => { }));
    });
}
