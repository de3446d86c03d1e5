using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

public sealed class WanderTests
{
    const int Steps = 1000;

    // A method each, so that they run side by side.
    [Fact]
    public void ASeasonedPlayerWandersAndFindsNothing() => FindsNothing(seed: 0);

    [Fact]
    public void AKoreanPlayerWandersAndFindsNothing() => FindsNothing(seed: 2);

    [Fact]
    public void ANewPlayerWandersAndFindsNothing() => FindsNothing(seed: 3);

    static readonly Dictionary<string, (string Finding, Action<GameRun> PutIn)> faults = new()
    {
        ["exception"] = ("planted", static _ => Notice("Hello", static _ => throw new InvalidOperationException("planted"))),
        ["server's exception"] = ("No service answers",
            static _ => Net.Client.instance.request(static _ => { }, ignoreAsset: false, "No", "body")),
        ["text"] = ("text 987654321 is missing", static _ => LocaleControl.GetString(987654321)),
        ["configuration"] = ("configuration 98765 is missing", static _ => ConfigControl.GetSafe(1, (GameConfig)98765)),
        ["extra resource"] = ("row ExtraResourceData 9876 is missing", static _ => ExtraResourceControl.Find(9876)),
        ["row"] = ("row CardData 987654 is missing", static _ => CardControl.Find(987654)),
        ["sound"] = ("nothing.ogg is missing", static _ => SoundFx.Play("nothing.ogg")),
        ["drawing"] = ("drawing no-such is missing", static _ => VectorArt.Symbol("no-such", new Rect(0, 0, 8, 8))),
        ["busy for good"] = ("Nothing has answered", static _ => LoadingIndicator.Active()),
        ["hidden popup"] = ("stays hidden", static game =>
        {
            Popup popup = Notice("Hello");
            game.Settle();
            popup.Hide();
        }
        ),
        ["lock"] = ("the back key is off", static _ => SceneControl.IsEnableBackButton = false),
        ["dark scene"] = ("isn't seen",
            static _ => SceneControl.SceneObject!.GetAllInTree<CanvasGroup>().ForEach(static part => part.Alpha = 0)),
        ["no way back"] = ("no way back", static _ => Trap()),
        ["balance"] = ("free diamonds", static _ => UserControl.FreeDiamond++),
        ["headphones"] = ("free headphones", static _ => UserControl.FreeHeadphone++),
        ["card"] = ("in the game only", static _ => InventoryControl.CardMap.Values.First().Level++),
        ["left behind"] = ("After a restart, Lobby/Player says something else", static _ => UserControl.Me!.nickname = "Somebody"),
        ["placeholder"] = ("shows a code or a placeholder", static _ => Notice("You got {0} cards")),
        ["raw code"] = ("shows a code or a placeholder", static _ => Notice($"{LocaleCodes.COMMON_OK}")),
        ["text too long"] = ("in a box of", static game =>
        {
            Popup popup = Notice("Hello");
            game.Settle();
            popup.Object.With(Text.Row().Sized(200, 6).Object);
            popup.Object.GetAllInTree<Label>()[^1].Text = "Too tall";
        }
        ),
    };

    public static TheoryData<string> Faults => [.. faults.Keys];

    [Theory]
    [MemberData(nameof(Faults))]
    public void EveryKindOfFaultIsFound(string fault)
    {
        var wanderer = new Wanderer(seed: 0) { Prepare = faults[fault].PutIn };
        wanderer.Wander(() => wanderer.Steps == 0);
        Assert.Contains(wanderer.Findings.Values,
            finding => finding.Contains(faults[fault].Finding) && finding.Contains("./test wander 0"));
    }

    static void FindsNothing(int seed)
    {
        var wanderer = new Wanderer(seed);
        wanderer.Wander(() => wanderer.Steps < Steps);
        if (wanderer.Findings.Count > 0)
            Assert.Fail(string.Join('\n', wanderer.Findings.Values));
    }

    static Popup Notice(string message, Action<bool>? answer = null) =>
        ViewControl.OpenNoticePopup(new Popup.Params { message = message, btnOkText = "OK" }, answer)!;

    static void Trap(int round = 0) => Notice(round % 2 == 0 ? "Again" : "And again", _ => Trap(round + 1));
}
