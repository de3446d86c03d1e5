/*
 * Checks which list of emblems a start uses: the packaged one, or a newer one that was installed
 * as a CSV file. UpdateNewEmblems stores the new list, and the next Build reads it.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Tests.App;

namespace Glimmerix.Tests.Players;

public sealed class EmblemTests : GameStage
{
    // As at every start: another test may have left the folders of its own home.
    public EmblemTests() => ViewControl.InnerOpen();

    static IEnumerable<int> Codes => EmblemInfo.OrderList.Select(static emblem => emblem.code);

    void Build()
    {
        EmblemInfo.BuildEmblemsRuntime(null);
        StepUntil(static () => EmblemInfo.IsLoaded);
    }

    [Fact]
    public void NewEmblemsReplaceThePackagedOnesForTheNextStart()
    {
        Build();
        int[] packaged = [.. Codes];
        Assert.NotEmpty(packaged);

        bool isTold = false;
        // The comma and quotes in the first id must survive the CSV file. The indexes come out as
        // 0 and 1, not as the 5 and 2 given here.
        EmblemInfo.UpdateNewEmblems(
            signal: null, "7", [new("b, \"B\"", 12, 5, "b.png?v=1"), new("a", 11, 2, "a.png?v=1")], () => isTold = true);
        StepUntil(() => isTold);
        Build();
        Assert.Equal(["a", "b, \"B\""], EmblemInfo.OrderList.Select(static emblem => emblem.id));
        Assert.Equal([0, 1], EmblemInfo.OrderList.Select(static emblem => emblem.index));

        // An unclosed quote and letters in place of numbers spoil this file, so the build falls
        // back to the packaged list.
        File.WriteAllText(EmblemInfo.PATH_INSTALL_CSV, "1\n2\n3\n\"a,11,0,a.png\nb,x,y,z\n");
        Build();
        Assert.Equal(packaged, Codes);
    }
}
