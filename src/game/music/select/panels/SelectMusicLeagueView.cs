using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>The player's rank in the star league, and the time until it ends.</summary>
public sealed class SelectMusicLeagueView : View
{
    public required Label remainingTime, ranking, totalScore;

    ShownSecond shownSecond;

    public void UpdateRemainingTime(TimeSpan left)
    {
        if (shownSecond.MovesTo(left))
            remainingTime.Text = TimeControl.GetClockString(left);
    }
}
