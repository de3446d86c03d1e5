/*
 * Opens the guide popup on the entry for a given type and tells the caller when it has closed.
 * Open preloads the pictures, then Show picks the entry and hands GuidePopup the listeners it asks
 * for titles, pages and heights. Clicks come back through OnClickItem and OnParentMenu, which call
 * the popup's Select. The static instance lives from Open until Complete.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>Shows the guide, opened on the entry that explains a screen.</summary>
public sealed class GuideAssist
{
    /// <summary>The height of a page without its text.</summary>
    const float PictureRoom = 500;

    /// <summary>Entries with this code or a higher one are in the menu's lower groups.</summary>
    const short FirstOfLowerEntries = 10;

    static GuideAssist? instance;

    Action<bool>? completeCallback;
    GuidePopup mPopup = null!;

    /// <summary>Set while a group opens. That also selects its first entry, but only one click should be heard.</summary>
    bool isOpeningGroup;

    public static void Open(GuideType type, Action<bool>? callback)
    {
        GuideAssist assist = instance ??= new GuideAssist();
        assist.completeCallback = callback;
        LoadingIndicator.Active();
        // Pages without a URL are left out of the preload. A type without an entry falls back to
        // the first one in the map; if the map is empty, Show gets null and reports false.
        AssetControl.PreloadTexture(
            [.. GuideControl.Map.Values.SelectMany(static entry => entry.ContentsImagePath)
                .Where(static path => path.Url is { Length: > 0 })],
            () => assist.Show(GuideControl.Find((short)type) ?? GuideControl.Map.Values.FirstOrDefault()), areFewShown: true);
    }

    void Show(GuideControl.Data? entry)
    {
        if (entry == null)
        {
            Complete(false);
            return;
        }

        ViewControl.OpenPopup<GuidePopup>(new GuidePopup.Params
        {
            title = Say(LocaleCodes.LOBBY_HELP_BUTTON_TEXT), selectCode = entry.Code, selectGroup = entry.Group,
            itemClickedCallback = OnClickItem, guideListItemListener = GetGuideListItemParam, guideTextHeightListener = GetGuideTextHeight,
            contentsTitleListener = static code => GuideControl.Find(code)?.ContentTitle ?? "", recycle = false,
        }, (_, result) => Complete(result.isOk), loaded =>
        {
            LoadingIndicator.Complete();
            mPopup = loaded;
            mPopup.ScrollMenu(toTop: entry.Code < FirstOfLowerEntries);
            mPopup.On(GuidePopup.EVENT.ParentMenu, (short group) => OnParentMenu(group));
        });
    }

    void Complete(bool isOk)
    {
        // The popup was closed before it was shown.
        if (mPopup == null)
            LoadingIndicator.Complete();

        // Both fields are cleared before the call, so a callback that calls Open again gets a new
        // instance and keeps its own callback.
        Action<bool>? callback = completeCallback;
        (completeCallback, instance) = (null, null);
        callback?.Invoke(isOk);
    }

    static GuideListItemView.Param GetGuideListItemParam(short code, int page)
    {
        // The code must be in the map. One page index fits both lists, since the paths are made
        // from the pages of the same language.
        GuideControl.Data entry = GuideControl.Find(code)!;
        return new(entry.ContentsImagePath[page], Say((int)entry.ContentsList[page].description));
    }

    static float GetGuideTextHeight(GuidePopup popup, short code, int page)
    {
        // This label is as wide as a page's own text, so both wrap alike. A text 100 high gives
        // 100 + 500 = 600.
        popup.tempText.Text = GetGuideListItemParam(code, page).description;
        return popup.tempText.HeightAt(popup.tempText.Object.Rect!.Size.X) + PictureRoom;
    }

    void OnClickItem(short code, bool isSound)
    {
        if (isOpeningGroup)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        mPopup.Select(mPopup.selectedGroup, code);
    }

    void OnParentMenu(short group)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // DisplayList is shared and may still hold another group, but its first entry is selected
        // below.
        GuideControl.UpdateDisplayList(group);
        // ResetToggle switches on the first entry of each group, and without this flag OnClickItem
        // would select those entries too.
        isOpeningGroup = true;
        mPopup.ResetToggle();
        isOpeningGroup = false;
        mPopup.Select(group, GuideControl.DisplayList[0].Code);
    }
}
