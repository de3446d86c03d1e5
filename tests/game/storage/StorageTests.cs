/*
 * Tests the keyed table Storage<short, Row>, which is static and therefore shared by all tests
 * here. The constructor starts collecting log lines, and Dispose stops that and closes the table,
 * so the next test begins with a closed one. Tests that need rows call the local Open, which takes
 * the key from the row's code.
 */
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Files;

public sealed class StorageTests : IDisposable
{
    sealed class Row : IAsset
    {
        public string? name { get; set; }
    }

    /// <summary>
    /// The keys are deliberately unsorted, so that insertion order can be told from key order.
    /// </summary>
    static readonly Row[] rows = [new() { code = 5, name = "a" }, new() { code = 3, name = "b" }, new() { code = 9, name = "c" }];
    readonly List<string> log = [];

    public StorageTests()
    {
        Log.ToConsole = false;
        Log.Written += Note;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Log.ToConsole = true;
        Storage<short, Row>.Close();
    }

    void Note(LogLevel level, string message, string? stack) => log.Add(message);

    static void Open(Row[]? array, string? tag = null) => Storage<short, Row>.Open(array, row => row.code, tag);

    [Fact]
    public void RowsAreFoundByKeyAndWalkedInTheirOrder()
    {
        Open(rows);
        Assert.Equal([5, 3, 9], Storage<short, Row>.Keys);
        Assert.Equal("b", Storage<short, Row>.Find(3)!.name);
        Assert.Null(Storage<short, Row>.Find(4));

        // A key that is removed and added again goes to the end: 5, 3, 9 becomes 3, 9, 5.
        Assert.True(Storage<short, Row>.Remove(5));
        Assert.False(Storage<short, Row>.Remove(5));
        Storage<short, Row>.Add(5, rows[0]);
        List<short> walked = [];
        for (LinkedListNode<KeyValuePair<short, Row>>? node = Storage<short, Row>.First; node != null; node = node.Next)
            walked.Add(node.Value.Key);
        Assert.Equal([3, 9, 5], walked);

        // A duplicate key throws and leaves the row already stored under it untouched.
        string message = Assert.Throws<ArgumentException>(() => Storage<short, Row>.Add(5, rows[1])).Message;
        Assert.StartsWith("Storage<Int16, Row>.Add(5, {", message);
        Assert.Contains("FAILED: DUPLICATE:", message);
        Assert.Equal("a", Storage<short, Row>.Find(5)!.name);
    }

    [Fact]
    public void AnUnsoundRowIsLeftOutAndTheRestLoads()
    {
        LoggedExceptions.Expect("NullReferenceException");
        // The second row repeats key 5, and the null row makes the key selector throw. Both are
        // logged and skipped, which leaves "a" and "b".
        Open([rows[0], new Row { code = 5, name = "again" }, null!, rows[1]]);
        Assert.Equal(["a", "b"], Storage<short, Row>.Values.Select(row => row.name));
        Assert.Equal(2, log.Count(line => line.Contains("FAILED: EXCEPTION, IDX:")));
    }

    [Fact]
    public void AClosedTableIsEmptyToReadersButNotToThoseWhoAskForAKey()
    {
        Assert.Equal((false, 0, null), (Storage<short, Row>.IsOpened, Storage<short, Row>.Count, Storage<short, Row>.First));
        Assert.Empty(Storage<short, Row>.Values);
        Storage<short, Row>.Clear();
        // Calls that name a key or add rows throw on a closed table, unlike Count, First, Values
        // and Clear above.
        foreach (Action call in (Action[])[
            () => Storage<short, Row>.Find(1), () => Storage<short, Row>.Contains(1), () => Storage<short, Row>.Remove(1),
            () => Storage<short, Row>.Add(1, rows[0]), () => Storage<short, Row>.AddArray(rows, row => row.code)])
            Assert.EndsWith("FAILED: NOT OPENED", Assert.Throws<InvalidOperationException>(call).Message);

        // Opening with null gives an open table without rows, so a lookup answers null instead of
        // throwing.
        Open(null);
        Assert.True(Storage<short, Row>.IsOpened);
        Assert.Null(Storage<short, Row>.Find(1));
    }

    [Fact]
    public void AReaderNeverFindsATableGoneWhileAWorkerReplacesIt()
    {
        // Key 3 is in the old and the new table alike, so a null here would mean that a reader saw
        // a moment between the two.
        Open(rows);
        var replacing = Task.Run(static () =>
        {
            for (int i = 0; i < 20_000; i++)
                Open(rows);
        });
        while (!replacing.IsCompleted)
            Assert.NotNull(Storage<short, Row>.Find(3));
    }

    [Fact]
    public void TablesOfOneTagCloseTogether()
    {
        Open(rows, "old tag");
        Open(rows, "tag");
        // The table now belongs to "tag". Disposing by the earlier tag must not both report
        // success and close it.
        Assert.False(DisposeMap.DisposeAllByTag("old tag") && !Storage<short, Row>.IsOpened);
        Assert.True(DisposeMap.DisposeAllByTag("tag"));
        Assert.False(Storage<short, Row>.IsOpened);
        Assert.False(DisposeMap.DisposeAllByTag("tag"));
    }

    [Fact]
    public void LookupsAllocateNothing()
    {
        Open(rows);
        // One lookup goes ahead of the measurement, so that what is allocated on first use isn't
        // counted. The loop then covers both present and missing keys.
        Storage<short, Row>.Find(3);
        Assert.Equal(0, Allocations.Of(static () =>
        {
            for (short key = 0; key < 1000; key++)
            {
                Storage<short, Row>.Find(key);
                Storage<short, Row>.Contains(key);
            }
        }));
    }
}
