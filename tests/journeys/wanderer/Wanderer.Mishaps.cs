using Glimmerix.Engine;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>What happens to a player through no fault of theirs.</summary>
sealed partial class Wanderer
{
    /// <summary>The number of calls when the server was told to let the next ones go wrong. -1 while it behaves.</summary>
    int mishapAt = -1;

    void OrderMishap()
    {
        if (GameRun.OwnEnds.Length == 1 && dice.Next(3) == 0)
        {
            Tell("loses the battle's connection");
            game.AtServer(static socket => socket.Cut());
            return;
        }

        mishapAt = game.Server.Calls.Count;
        switch (dice.Next(4))
        {
            case 0:
                Tell("will have the next call refused");
                game.Server.Refuse(Misbehaviour.Any);
                break;
            case 1:
                Tell("will lose the next reply");
                game.Server.Drop(Misbehaviour.Any);
                break;
            case 2:
                Tell("will get a reply that can't be read");
                game.Server.Garble(Misbehaviour.Any);
                break;
            default:
                // The longer delay outlasts the game's patience.
                int seconds = dice.Next(3) == 0 ? 25 : 3;
                Tell($"will get the next reply {seconds} s late");
                game.Server.Delay(Misbehaviour.Any, seconds);
                break;
        }
    }

    /// <summary>The machine sleeps until ten minutes after the end of a day or a week, or until a minute before it.</summary>
    void JumpInTime()
    {
        DateTimeOffset now = TestTime.Date.GetUtcNow();
        bool isWeek = dice.Next(3) == 0;
        DateTimeOffset then = (isWeek ? Period.Week(now) : Period.Day(now)).End + TimeSpan.FromSeconds(dice.Next(2) == 0 ? 600 : -60);
        if (then <= now)
            return;

        Tell($"sleeps until {then.ToOffset(Call.Seoul):dddd HH:mm}");
        game.Sleep(then - now);
    }

    /// <summary>Minimises the window, often in the middle of what the last press has begun. Frames go on meanwhile.</summary>
    void Minimise()
    {
        game.Step(dice.Next(30));
        int frames = dice.Next(900);
        Tell($"minimises the window for {frames} frames");
        AppEvents.Pause(true);
        game.Step(frames);
        AppEvents.Pause(false);
    }
}
