using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>The lobby's pointer to the next mission of a newcomer, or of a player who has come back.</summary>
public sealed class MissionNavigator : View
{
    public sealed record Params(string title, string subtitle, bool isRewardOn, Action clickedCallback);

    public required FlowTitle title, subtitle;
    public required SceneObject goBtnObj, rewardBtnObj;
    public required Button button;

    Action? clickedCallback;

    public static MissionNavigator Make(float width, float height)
    {
        FlowTitle title = Widgets.Title(width - 84, 22, Text.Small(color: Palette.Paper)).At(0, 0.5f, 20, 9);
        FlowTitle subtitle = Widgets.Title(width - 84, 18, Text.Caption(color: Palette.PaperQuiet)).Named("Subtitle").At(0, 0.5f, 20, -10);
        SceneObject go = Disc("Go", Palette.Blue).With(Pieces.Icon("i-play", Palette.Paper, 20));
        SceneObject reward = Disc("Reward", Palette.Marigold)
            .With(Pieces.Icon("i-gift", Palette.Ink, 22), Marks.Dot().MiddleAt(0.9f, 0.9f));

        Image ticket = Pieces.Shape("MissionNavigator", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(width, height);
        ticket.Touchable = true;
        return ticket.Object.With(title, subtitle, go, reward).Add(new MissionNavigator
        {
            title = title, subtitle = subtitle, goBtnObj = go, rewardBtnObj = reward,
            button = ticket.Object.Add(new Button { TargetGraphic = ticket }),
        });

        static SceneObject Disc(string name, Color color) =>
            Pieces.Shape(name, Shapes.Pill, color).Sized(36, 36).MiddleAt(1, 0.5f, -34).Object;
    }

    /// <summary>Of the first special event that still runs and has something to do; none when there is none.</summary>
    public static Params? Next()
    {
        EventManagementControl.RefreshSpecialEventAllClear();
        EventMissionControl.Data? mission = EventManagementControl.SpecialTime
            .Where(static special => !special.Value.allClear && !special.Value.timeTerm.IsOld(TimeControl.CurrentTime))
            .Select(static special => EventMissionControl.GetSpecialEvent(special.Key)).FirstOrDefault(static found => found != null);
        if (mission is not { assetData: var row })
            return null;

        return new Params(row.Title, row.Desc, mission.Status == MISSION_RESULT_TPYE.ActiveReward, () =>
        {
            if (mission.Status == MISSION_RESULT_TPYE.Progress && !string.IsNullOrEmpty(row.Uri))
                UriExecuteControl.OpenUri(row.Uri, false);
            else
                EventMissionAssist.Open(row.EventCode, null, groupCode: row.GroupCode);
        });
    }

    protected override void WakeUp() => button.Clicked += () =>
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        clickedCallback?.Invoke();
    };

    public void Refresh(Params p)
    {
        title.SetText(p.title);
        subtitle.SetText(p.subtitle);
        (goBtnObj.Active, rewardBtnObj.Active, clickedCallback) = (!p.isRewardOn, p.isRewardOn, p.clickedCallback);
    }
}
