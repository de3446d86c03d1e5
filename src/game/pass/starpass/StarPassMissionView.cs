/*
 * Builds the mission page of a pass, a row of tabs above a list, and fills it for the chosen week.
 * Make creates the objects, and InitView must then supply the pass and the click handler before a
 * tab is pressed, as RefreshView uses both unchecked. A press stores the tab's week in selectType
 * and redraws tabs and list from the pass. Clicks on a mission go on to the handler, together with
 * the mission and its status.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Pass;

/// <summary>The missions of a pass: a tab for the day's, and one for each week, which is locked until that week has begun.</summary>
public sealed class StarPassMissionView : View
{
    /// <summary>
    /// Week 0 is the daily tab, so five tabs reach up to week 4.
    /// </summary>
    const int Tabs = 5;
    const float Head = 52, Gap = 6, ShowHeight = 144;

    public required FilledList list;

    /// <summary>A picture that explains how missions lead to rewards. It is shown below a short list.</summary>
    public required SceneObject show;
    public MissionTab[] tabMenu = [];

    StarPassControl.DataInfo pass = null!;
    Action<PassMissionControl.MissionInfoData, MissionItem.STATUS> clicked = null!;

    /// <summary>The week that is shown.</summary>
    public short selectType { get; set; }

    public static StarPassMissionView Make(float width, float height)
    {
        FilledList list = FilledList
            .Make("List", width, height - Head, () => MissionItem.Build(width - FilledList.BarRoom).Object).At(0, 0);
        SceneObject show = Spotlight.Stage(width - FilledList.BarRoom, ShowHeight,
            Pieces.Good("c-pass", 72).MiddleAt(0.5f, 0.5f, -200), Arrow(-110), Pieces.Good("c-tier", 88), Arrow(100),
            Text.Number("+1", 26, align: TextAlign.Center).Sized(48, 32).MiddleAt(0.5f, 0.5f, 0, 7),
            Spotlight.Light(96).MiddleAt(0.5f, 0.5f, 200), Pieces.Good("c-gift", 96).MiddleAt(0.5f, 0.5f, 200)).At(0, 0);
        StarPassMissionView view =
            Pieces.Box("Missions", show, list).Sized(width, height).Add(new StarPassMissionView { list = list, show = show });
        ToggleGroup group = view.Object.Add<ToggleGroup>();
        // One gap is added because the last tab needs none after it. With 594 to fill, a step is
        // 120 and a tab 114 wide, so the fifth ends at 480 + 114 = 594.
        float step = (width - FilledList.BarRoom + Gap) / Tabs;
        view.tabMenu = [.. Enumerable.Range(0, Tabs).Select(week =>
        {
            MissionTab tab = MissionTab.Build($"Week{week}", icon: null, step - Gap, 44, group, ViewPieces.Pressing(() =>
            {
                view.selectType = (short)week;
                view.RefreshView();
            })).At(0, 1, week * step);
            view.Object.With(tab);
            return tab;
        })];
        return view;

        static Image Arrow(float x) => Pieces.Icon("ChevronTripleRight", Palette.PaperQuiet, 40).MiddleAt(0.5f, 0.5f, x);
    }

    public void InitView(StarPassControl.DataInfo pass, Action<PassMissionControl.MissionInfoData, MissionItem.STATUS> clicked)
    {
        (this.pass, this.clicked) = (pass, clicked);
        RefreshView();
    }

    void RefreshView()
    {
        for (short week = 0; week < Tabs; week++)
        {
            bool isDaily = week == PassMissionControl.Daily, isLocked = !isDaily && pass.MissionsOf(week).Count == 0;
            string title = isDaily
                ? Say(LocaleCodes.STARPASS_MISSION_DAILY_TITLE)
                : LocaleText.Fill(LocaleCodes.STARPASS_MISSION_WEEKLY_TITLE, week);
            tabMenu[week].Show(title, week == selectType, pass.GetMissionNewCheck(week), isLocked);
            // A week that is missing from MissionData has no tab at all, while one with an empty
            // list has a locked tab. Until the missions are loaded, MissionData is null and all
            // tabs are hidden.
            tabMenu[week].Object.Active = pass.MissionData?.ContainsKey(week) == true;
            tabMenu[week].toggle.Interactable = !isLocked;
        }

        // A copy, because MissionListSorting reorders the pass's own list in place. A click looks
        // its mission up by index, and would otherwise hit a different one after a sort.
        PassMissionControl.MissionInfoData[] missions = [.. pass.MissionsOf(selectType)];
        // The picture needs 144 of the list's own height, so it is shown only if the rows, each
        // with its gap, leave that much free.
        show.Active = missions.Length * (MissionItem.Height + Gap) + ShowHeight <= list.Object.Rect!.Size.Y;
        list.Show<MissionItem>(missions.Length, (item, index) =>
        {
            PassMissionControl.Data row = missions[index].GetData()!;
            MissionInfo info = missions[index].GetInfoData();
            item.Refresh(new MissionItem.Params
            {
                title = row.Name, detail = row.Description, progress = info.progress, max = row.ClearValue,
                status = (MISSION_RESULT_TPYE)info.status,
                iconPath = row.ItemIcon, itemName = row.ItemName, itemValue = row.RewardQuantity,
                hasLink = !string.IsNullOrEmpty(row.UriString),
                clickedCallback = status => clicked(missions[index], status),
            });
        });
    }
}
