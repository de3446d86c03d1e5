using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>Roads that begin and end in the lobby.</summary>
sealed partial class GameRun
{
    /// <summary>What is in front: a page, a popup's class (with the guide's entry or the store's menu), or the scene.</summary>
    public static string Whereabouts =>
        WebviewRoot.Instance is { IsShow: true } ? "Page"
        : Sight.FrontPopup switch
        {
            null => $"{SceneControl.SceneId}",
            GuidePopup guide => $"Guide {(Net.GuideType)guide.selectedCode}",
            StorePopup store => $"Store {store.CurrentMenu.Code}",
            var popup => popup.GetType().Name,
        };

    /// <summary>Touches these one after the other, each when the game has come to rest.</summary>
    public void Go(params string[] controls)
    {
        foreach (string control in controls)
        {
            Touch(control);
            WaitUntil(static () => IsIdle && !Toast.IsActive, "The answer");
            Settle(0.4);
        }
    }

    /// <summary>Goes back with the back key alone. Fails if a popup was left hidden on the way.</summary>
    public void BackToLobby()
    {
        for (int steps = 0; steps < 8 && Whereabouts != "Lobby"; steps++)
        {
            Back();
            Settle(0.4);
        }

        WaitUntil(() => !PopupRoot.Instance!.IsPopup && CanTouch("BtnReady"), "The lobby", 5);
    }

    /// <summary>Walks a road for each case and comes back to the lobby. Fails at the end, with all that went wrong.</summary>
    public void WalkEach<T>(IEnumerable<T> cases, Action<T> walk)
    {
        List<T> all = [.. cases];
        Assert.NotEmpty(all);
        List<string> faults = [];
        foreach (T one in all)
        {
            try
            {
                walk(one);
                BackToLobby();
            }
            catch (Xunit.Sdk.XunitException fault)
            {
                faults.Add($"{one}: {fault.Message}");
                Restart();
                SkipTicker();
            }
        }

        Assert.True(faults.Count == 0, string.Join("\n\n", faults));
        AssertInStepWithServer();
    }
}
