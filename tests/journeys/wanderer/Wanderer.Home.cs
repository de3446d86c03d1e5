using System.Text.RegularExpressions;
using Glimmerix.App;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>From anywhere there is a way back to the lobby.</summary>
sealed partial class Wanderer
{
    const int LongestWayHome = 200;
    const string EscapeKey = "Escape";

    void GoHome()
    {
        game.Server.Behave();
        var tries = new Dictionary<(string Screen, string Way), int>();
        for (int step = 0; ; step++)
        {
            Rest();
            if (GameRun.IsIn(SCENE_TYPE.Lobby) && Popup.Focused is null)
                return;
            if (step == LongestWayHome)
                game.Fail($"There is no way back to the lobby from {Watch.Screen}.");

            if (SceneId is SCENE_TYPE.Entry or SCENE_TYPE.Title && step < LongestWayHome / 2 && Popup.Focused is null)
            {
                Tell("agrees to everything up to the lobby");
                game.ReachLobby($"Guest{dice.Next(10_000)}");
            }
            else if (IsPlaying)
            {
                Play();
            }
            else
            {
                TryAWayOut(tries);
            }
        }
    }

    /// <summary>Tries controls that look like a way out first, and again now and then. In the end it tries everything.</summary>
    void TryAWayOut(Dictionary<(string, string), int> tries)
    {
        string screen = Watch.Screen;
        (string Name, Spot? Spot)[] ways = [(EscapeKey, null), .. Sight.Controls.Select(static spot => (Memory.NameOf(spot), (Spot?)spot))];
        (string name, Spot? chosen) =
            ways.MinBy(way => tries.GetValueOrDefault((screen, way.Name)) * 2 + (WayOut().IsMatch(way.Name) ? 0 : 5));
        tries[(screen, name)] = tries.GetValueOrDefault((screen, name)) + 1;
        if (chosen is { } control)
            Press(screen, control);
        else
            Escape();
    }

    [GeneratedRegex(@"(Escape|Close|BtnX|Back|Cancel|Ok|Home|Lobby|Skip|Next|Quit|Exit)[^/]*$|/(lobby|leave)$")]
    private static partial Regex WayOut();
}
