using System.Collections;

namespace Glimmerix.Battle;

/// <summary>A battle's servers want to hear from a player all the time.</summary>
static class Heartbeats
{
    /// <summary>Seconds between two that the game server gets.</summary>
    public const float GameServerSec = 0.5f;

    /// <summary>A routine that beats until it is stopped, first after one period.</summary>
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
