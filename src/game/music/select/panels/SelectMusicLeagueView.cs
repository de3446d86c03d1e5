using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>Where the player stands in the star league, and for how long it goes on.</summary>
public sealed class SelectMusicLeagueView : View
{
    public required Label remainingTime, ranking, totalScore;

    long shownSeconds = -1;

    public void UpdateRemainingTime(TimeSpan left)
    {
        if (shownSeconds == (long)left.TotalSeconds)
            return;

        shownSeconds = (long)left.TotalSeconds;
        remainingTime.Text = TimeControl.GetClockString(left);
    }
}
