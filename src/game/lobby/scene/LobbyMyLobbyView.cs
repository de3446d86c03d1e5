/*
 * Draws the player's personal area and keeps its backgrounds changing. Show and Refresh fill the
 * texts and cards and call ShowBackgrounds, which replaces the running slide task with a new one.
 * That task waits, fades from one slide to the next and leaves the new picture on the still image,
 * until it is removed by the next Refresh or by Destroying.
 */
using System.Collections;
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The personal area: the player's backgrounds in turn, the leader theme's cards, and buttons for what is on today.</summary>
public sealed class LobbyMyLobbyView : View
{
    public enum EVENT
    {
        Edit, Store, LiveTheme, LiveThemeCard, StarPass, Membership, League, Event, EventBanner, EventAttendance, PlaytimeAttendance,
        MusicBattle,
    }

    /// <summary>
    /// Null when there are fewer than two pictures; kept so that the task can be removed later.
    /// </summary>
    Routine? myBgSlideTask;

    public SceneObject myBG = null!;
    public RawImage myBgImage = null!, myBgSlide1 = null!, myBgSlide2 = null!;

    /// <summary>Fades from the first slide to the second.</summary>
    public ClipPlayer myBgSlider = null!;
    public Label starPassButtonText = null!, membershipButtonText = null!, leagueBubbleText = null!, leagueRankText = null!;
    public MissionNavigator missionNavi = null!;

    public LobbyMyLobbyInfoView MyLobbyInfoView { get; set; } = null!;

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    public override void Hide()
    {
        base.Hide();
        // The background is switched separately from the view; the next Show turns it on again
        // through ShowBackgrounds.
        myBG.Active = false;
    }

    public override void Refresh()
    {
        ShowBackgrounds();
        MyLobbyInfoView.Refresh();
        starPassButtonText.Text = Say(LocaleCodes.SEASON_PASS);
        membershipButtonText.Text = Say(LocaleCodes.LOBBY_MEMBERSHIP_BUTTON_TEXT);
        // A player without a ranking is passed as -1, which SetRankText shows as no rank.
        SetRankText(LeagueControl.MyRanking?.Rank ?? -1);
    }

    internal static bool HasPlaytimeRewards =>
        PlaytimeAttendanceControl.IsEnablePlaytimeIcon && PlaytimeAttendanceControl.TodayPlaytimeData != null;

    /// <param name="rank">From 0. If it is lower, the player has no rank.</param>
    public void SetRankText(int rank)
    {
        // Rank 0 is shown as 1. Any negative rank gives a dash here and only the class name in the
        // bubble.
        leagueRankText.Text = rank < 0 ? "-" : (rank + 1).ToString(CultureInfo.InvariantCulture);
        leagueBubbleText.Text = rank < 0
            ? LeagueControl.ClassName
            : LocaleText.Fill(LocaleCodes.LOBBY_BUBBLE_TEXT, LeagueControl.ClassName, rank + 1);
    }

    public void SetMissionNavi(bool active, MissionNavigator.Params? p)
    {
        missionNavi.Object.Active = active;
        // When it is active but has no parameters, the navigator appears with the content it had
        // before.
        if (active && p != null)
            missionNavi.Refresh(p);
    }

    void ShowBackgrounds()
    {
        // The old task goes first, or two tasks would drive the same slides at once.
        CoroutineTaskManager.RemoveTask(myBgSlideTask);
        List<Texture> pictures = MyLobbyControl.MyEquipBGList;
        myBG.Active = pictures.Count > 0;
        myBgImage.Texture = pictures.FirstOrDefault();
        myBgSlider.Object.Active = false;
        myBgSlideTask = pictures.Count > 1 ? CoroutineTaskManager.AddTask(PlayLobbyBGSlideTask(pictures)) : null;
    }

    IEnumerator PlayLobbyBGSlideTask(List<Texture> pictures)
    {
        // Has no end condition, so it runs until the task is removed. With three pictures the
        // fades go 0 to 1, 1 to 2, 2 to 0.
        for (int shown = 0; ;)
        {
            // Uploads the next picture before the wait instead of when the fade starts. The check
            // also keeps the remainder from dividing by zero.
            if (pictures.Count > 0)
                EarlyUpload.Of(pictures[(shown + 1) % pictures.Count]);
            yield return After.Seconds(MyLobbyControl.SlideAppearTime);

            // The backgrounds may have changed in the meantime, so this same list may be shorter or empty now.
            if (pictures.Count == 0)
                continue;

            // The remainder is taken again because the list may have shrunk: if shown is 3 and two
            // pictures are left, the fade goes from picture 1 to picture 0.
            myBgSlide1.Texture = pictures[shown % pictures.Count];
            myBgSlide2.Texture = pictures[shown = (shown + 1) % pictures.Count];
            myBgSlider.Object.Active = true;
            myBgSlider.ForcePlay(rewind: true);
            while (myBgSlider.IsPlaying)
                yield return null;

            // The still image takes over the new picture before the slider disappears, so the old
            // one doesn't show through again.
            myBgImage.Texture = myBgSlide2.Texture;
            myBgSlider.Object.Active = false;
        }
    }

    protected override void Destroying()
    {
        CoroutineTaskManager.RemoveTask(myBgSlideTask);

        // No other scene shows these pictures, and a play needs the memory.
        MyLobbyControl.MyEquipBGList.ForEach(static picture => picture.Shelve());
    }
}
