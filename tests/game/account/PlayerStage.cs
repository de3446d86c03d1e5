using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Tests.Net;
using Glimmerix.Util;

namespace Glimmerix.Tests.Players;

/// <summary>A device that knows nobody yet, a server that the test speaks for, and a server clock that the test moves.</summary>
public abstract class PlayerStage : ServerStage
{
    protected PlayerStage()
    {
        new SceneObject("Wait").Add<Wait>();
        ApiExceptControl.Open();
        LoginControl.Reset();
        LoginControl.SetAccessToken("");
        LocaleControl.LanguageCode = (short)Language.enUS;
        Now = new DateTime(2026, 5, 1, 12, 0, 0);
    }

    /// <summary>What was published, in order, without the common beginning of the keys.</summary>
    protected List<string> News { get; } = [];

    /// <summary>The server's clock.</summary>
    protected DateTime Now
    {
        get => TimeControl.CurrentTime;
        set
        {
            TimeControl.IsSynced = true;
            TimeControl.IsOpened = true;
            TimeControl.BaseCpuTimeMs = 0;
            TimeControl.ServerRealTimeMs = value.DateTimeToUnixTimeMs();
            DeviceClock.Use(() => value, () => 0);
            TimeControl.Update();
        }
    }

    protected void Listen(params string[] keys)
    {
        foreach (string key in keys)
            BroadcastTunnel<string, object[]>.Add(key, _ => News.Add(key["com.quorvantix.".Length..]));
    }

    protected static Player Open(Action<Player>? change = null)
    {
        var player = new Player { objectID = 42, nickname = "Ari", language = Language.enUS };
        change?.Invoke(player);
        UserControl.Open(player);
        return player;
    }

    /// <summary>Waits for the answer of something that asks the server.</summary>
    protected T Ask<T>(Action<Action<T>> start)
    {
        bool isAnswered = false;
        T answer = default!;
        start(value => (answer, isAnswered) = (value, true));
        RunUntil(() => isAnswered);
        return answer;
    }

    public override void Dispose()
    {
        ApiExceptControl.Close();
        UserControl.Close();
        (TimeControl.IsSynced, TimeControl.IsOpened) = (false, false);
        DeviceClock.Use(testDate: null, testCount: null);
        BroadcastTunnel.Reset();
        LoginControl.Reset();
        base.Dispose();
    }
}
