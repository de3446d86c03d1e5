using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>The lobby's pointer to the next mission of a newcomer or returning player.</summary>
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

    /// <summary>The next mission in the first special event that is running and has one. Null if there is none.</summary>
    static EventMissionControl.Data? Next()
    {
        foreach ((short code, EventManagementControl.SpData special) in EventManagementControl.SpecialTime)
        {
            if (!special.allClear && !special.timeTerm.IsOld(TimeControl.CurrentTime)
                && EventMissionControl.GetSpecialEvent(code) is { } mission)
                return mission;
        }

        return null;
    }

    /// <summary>The id and status of the next mission, so that callers notice a change. 0 if there is none.</summary>
    public static (long Mission, MISSION_RESULT_TPYE Status) Pointed =>
        EventManagementControl.IsMissionNavigator && Next() is { } mission ? (mission.info.progressId, mission.Status) : default;

    /// <summary>What the pointer shows for the next mission. Null if there is none.</summary>
    public static Params? Describe()
    {
        if (Next() is not { assetData: var row } mission)
            return null;

        return new Params(row.Title, row.Desc, mission.Status == MISSION_RESULT_TPYE.ActiveReward, () =>
        {
            if (mission.Status == MISSION_RESULT_TPYE.Progress && !string.IsNullOrEmpty(row.Uri))
                UriExecuteControl.OpenUri(row.Uri, external: false);
            else
                EventMissionAssist.Open(row.EventCode, callback: null, groupCode: row.GroupCode);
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
        goBtnObj.Active = !p.isRewardOn;
        rewardBtnObj.Active = p.isRewardOn;
        clickedCallback = p.clickedCallback;
    }
}
