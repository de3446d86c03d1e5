using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Tests.App;

namespace Glimmerix.Tests.Content;

/// <summary>A newly installed game that has found the real game server, and is about to ask for its content.</summary>
public abstract class ContentStage : GameStage
{
    public const string BodyKey = "0123456789abcdefghijklmnopqrstuv";

    /// <summary>A refusal that the client leaves to the caller.</summary>
    protected const int PassedBack = -5000;

    readonly string? keyBefore = Environment.GetEnvironmentVariable("GLIMMERIX_BODY_KEY");

    protected ContentStage()
    {
        Environment.SetEnvironmentVariable("GLIMMERIX_BODY_KEY", BodyKey);
        GXNative.Setup();
        Client.Reset();
        ApiExceptControl.Open();
        Client.endpoint = LocalServer.Address + "api";
        Device.Network = NetworkReach.Local;
        WWWFile.LoadVersionInfo();
        LocaleControl.Open();
    }

    /// <summary>The states that the title would have seen, one a frame.</summary>
    protected List<AssetControl.STATE> States { get; } = [];

    /// <summary>Opens the content and waits for the outcome, as the title does.</summary>
    protected AssetControl.STATE Update()
    {
        AssetControl.Open(requireTryDownload: false);
        return RunToTheEnd();
    }

    /// <summary>Downloads the media that the update found missing, and agrees if the game asks.</summary>
    protected AssetControl.STATE Download()
    {
        AssetControl.LastUpdate.State = AssetControl.STATE.None;
        States.Clear();
        AssetControl.StartResourceDownload();
        RunUntil(() => Popup.Focused is { IsOpened: true } || AssetControl.State is AssetControl.STATE.Done or AssetControl.STATE.Except);
        Popup.Focused?.OnOk();
        return RunToTheEnd();
    }

    protected AssetControl.STATE RunToTheEnd()
    {
        RunUntil(() => AssetControl.State is AssetControl.STATE.Done or AssetControl.STATE.Except);
        return AssetControl.State;
    }

    /// <summary>Waits until everything that may have begun has ended. Only then can a test tell that something hasn't happened.</summary>
    protected void RunToRest()
    {
        int quietFrames = 0;
        RunUntil(() => (quietFrames = Workers.Busy == 0 && WWWFile.GetLoadWaitCount() == 0 ? quietFrames + 1 : 0) > 90);
    }

    /// <summary>Time stands while a worker is busy, or a call would run out of it on a slow machine.</summary>
    protected void RunUntil(Func<bool> condition) => Patiently.Until(condition, () =>
    {
        Step(length: Workers.Busy == 0 ? 1.0 / Frame.PerSecond : 0);
        WWWFile.Update();
        if (States.LastOrDefault() != AssetControl.State)
            States.Add(AssetControl.State);
    }, () => string.Join('\n', Complaints.Take(20)));

    public override void Dispose()
    {
        AssetControl.Close();
        AssetControl.LastUpdate.State = AssetControl.STATE.None;
        WWWFile.Terminate();
        ApiExceptControl.Close();
        Client.Reset();
        Cipher.close();
        base.Dispose();
        WWWFile.LoadVersionInfo();
        AssetSharedUrlMapControl.Open();
        Environment.SetEnvironmentVariable("GLIMMERIX_BODY_KEY", keyBefore);
    }
}
