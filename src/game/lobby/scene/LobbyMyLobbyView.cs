using System.Collections;
using System.Globalization;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Messages;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The personal area: the player's backgrounds in turn, the leader theme's cards, and short ways to what is on today.</summary>
public sealed class LobbyMyLobbyView : View
{
    public enum EVENT
    {
        Edit, Store, LiveTheme, LiveThemeCard, StarPass, Membership, League, Event, EventBanner, MissionNavi, EventAttendance,
        PlaytimeAttendance, MusicBattle,
    }

    Routine? myBgSlideTask, playtimeTask;

    public SceneObject myBG = null!;
    public RawImage myBgImage = null!, myBgSlide1 = null!, myBgSlide2 = null!;

    /// <summary>Goes from the first slide to the second.</summary>
    public ClipPlayer myBgSlider = null!;
    public Label starPassButtonText = null!, membershipButtonText = null!, leagueBubbleText = null!, leagueRankText = null!;
    public MissionNavigator missionNavi = null!;

    public SceneObject StarPassButtonObj { get; set; } = null!;
    public SceneObject MembershipButtonObj { get; set; } = null!;
    public SceneObject EventAttendanceObj { get; set; } = null!;
    public SceneObject EventBannerObj { get; set; } = null!;
    public SceneObject PlaytimeAttendanceObj { get; set; } = null!;
    public SceneObject MusicBattleObj { get; set; } = null!;
    public SceneObject MusicBattleEffect { get; set; } = null!;
    public Label MusicBattleText { get; set; } = null!;
    public SceneObject SeasonNewMark { get; set; } = null!;
    public SceneObject EventAttendanceNewMark { get; set; } = null!;
    public SceneObject PlaytimeAttendanceNewMark { get; set; } = null!;
    public LobbyMyLobbyInfoView MyLobbyInfoView { get; set; } = null!;

    public override void Show()
    {
        base.Show();
        Refresh();
        DoEvent(EVENT.MissionNavi, null);
    }

    public override void Hide()
    {
        base.Hide();
        myBG.Active = missionNavi.Object.Active = false;
    }

    public override void Refresh()
    {
        ShowBackgrounds();
        StarPassButtonObj.Active = StarPassControl.IsStarPassOpen;
        EventBannerObj.Active = NewsControl.LobbyEventIcon;
        MemebershipRefresh(UserControl.GetMembershipRewardCount() > 0);
        MyLobbyInfoView.Refresh();
        starPassButtonText.Text = LocaleControl.GetString(LocaleCodes.SEASON_PASS);
        membershipButtonText.Text = LocaleControl.GetString(LocaleCodes.LOBBY_MEMBERSHIP_BUTTON_TEXT);
        SetRankText(LeagueControl.MyRanking?.Rank ?? -1);

        EventAttendanceObj.Active = EventAttendanceControl.IsNewAndComebackAttendance();
        SetEventAttendanceNewMark();

        PlaytimeAttendanceObj.Active = HasPlaytimeRewards;
        if (HasPlaytimeRewards)
        {
            PlaytimeAttendanceControl.IsCumulTimeStart = true;
            playtimeTask ??= CoroutineTaskManager.AddTask(PlaytimeAttendance_IconTask());
        }

        RefreshMusicBattleButton();
    }

    internal static bool HasPlaytimeRewards =>
        PlaytimeAttendanceControl.IsEnablePlaytimeIcon && PlaytimeAttendanceControl.TodayPlaytimeData != null;

    /// <param name="rank">Counted from 0; below that the player has no place.</param>
    public void SetRankText(int rank)
    {
        leagueRankText.Text = rank < 0 ? "-" : (rank + 1).ToString(CultureInfo.InvariantCulture);
        leagueBubbleText.Text = rank < 0
            ? LeagueControl.ClassName
            : LocaleText.Fill(LocaleCodes.LOBBY_BUBBLE_TEXT, LeagueControl.ClassName, rank + 1);
    }

    public void SetMissionNavi(bool active, MissionNavigator.Params? p)
    {
        missionNavi.Object.Active = active;
        if (active && p != null)
            missionNavi.Refresh(p);
    }

    public void RefreshMusicBattleButton()
    {
        MusicBattleObj.Active = MusicBattleControl.IsOpenMusicBattle;
        MusicBattleEffect.Active = MusicBattleControl.IsOpenMusicBattle
            && MusicBattleSeasonControl.Find(MusicBattleControl.CurrentSeasonCode) is { IsAvaliablePlay: true };
        if (MusicBattleEffect.Active)
            MusicBattleText.Text = LocaleControl.GetString(LocaleCodes.MUSIC_BATTLE_AVALIABLE_TEXT);
    }

    public void MemebershipRefresh(bool enable) => MembershipButtonObj.Active = enable;
    public void SetEventAttendanceNewMark() => EventAttendanceNewMark.Active = Claimable.Sheets;

    void ShowBackgrounds()
    {
        CoroutineTaskManager.RemoveTask(myBgSlideTask);
        List<Texture> pictures = MyLobbyControl.MyEquipBGList;
        myBG.Active = pictures.Count > 0;
        myBgImage.Texture = pictures.FirstOrDefault();
        myBgSlider.Object.Active = false;
        myBgSlideTask = pictures.Count > 1 ? CoroutineTaskManager.AddTask(PlayLobbyBGSlideTask(pictures)) : null;
    }

    IEnumerator PlayLobbyBGSlideTask(List<Texture> pictures)
    {
        for (int shown = 0; ;)
        {
            if (pictures.Count > 0)
                EarlyUpload.Of(pictures[(shown + 1) % pictures.Count]);
            yield return After.Seconds(MyLobbyControl.SlideAppearTime);

            // The list is loaded anew in place, and may be shorter meanwhile.
            if (pictures.Count == 0)
                continue;

            myBgSlide1.Texture = pictures[shown % pictures.Count];
            myBgSlide2.Texture = pictures[shown = (shown + 1) % pictures.Count];
            myBgSlider.Object.Active = true;
            myBgSlider.ForcePlay(true);
            while (myBgSlider.IsPlaying)
                yield return null;

            myBgImage.Texture = myBgSlide2.Texture;
            myBgSlider.Object.Active = false;
        }
    }

    IEnumerator PlaytimeAttendance_IconTask()
    {
        while (PlaytimeAttendanceControl.TodayPlaytimeData != null)
        {
            PlaytimeAttendanceNewMark.Active = Claimable.PlayTime;
            yield return After.Seconds(1);
        }

        (PlaytimeAttendanceObj.Active, playtimeTask) = (false, null);
    }

    protected override void Destroying()
    {
        CoroutineTaskManager.RemoveTask(myBgSlideTask);
        CoroutineTaskManager.RemoveTask(playtimeTask);

        // No other scene shows them, and a play needs the room.
        MyLobbyControl.MyEquipBGList.ForEach(static picture => picture.Shelve());
    }
}
