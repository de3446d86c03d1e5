using System.Collections;

namespace Glimmerix.Battle;

/// <summary>Repeats the message by which the battle's servers know that a player is still there.</summary>
static class Heartbeats
{
    /// <summary>Seconds between two messages to the game server.</summary>
    public const float GameServerSec = 0.5f;

    /// <summary>A routine that calls <paramref name="beat"/> after each period, until it is stopped.</summary>
    public static IEnumerator Every(float seconds, Action beat)
    {
        for (float waited = 0; ;)
        {
            yield return null;
            if ((waited += Clock.Delta) <= seconds)
                continue;

            waited = 0;
            beat();
        }
    }
}
