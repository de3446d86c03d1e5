using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>Where the player stands in the star league, and for how long it goes on.</summary>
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
