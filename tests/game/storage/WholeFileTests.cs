/*
 * Tests the file operations of Ext.IO.Storage, which report through a callback with a code, 0 for
 * success and -1 for failure, instead of throwing. Each test works in a temporary folder of its
 * own. The logger is static, so the constructor puts in one that fills a list, and Dispose
 * restores the former one and deletes the folder.
 */
using FileStorage = Ext.IO.Storage;

namespace Glimmerix.Tests.Files;

public sealed class WholeFileTests : IDisposable
{
    /// <summary>
    /// Ends with a slash, so file names can simply be appended.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName + "/";
    readonly Action<string>? loggerBefore = FileStorage.Logger;
    readonly List<string> log = [];

    public WholeFileTests() => FileStorage.Logger = log.Add;

    public void Dispose()
    {
        FileStorage.Logger = loggerBefore;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void EveryOperationAnswersACodeAndLogsItsFailure()
    {
        List<int> codes = [];
        // The folder "new" doesn't exist yet, so writing has to create it. Deleting a file that
        // isn't there counts as success.
        FileStorage.WriteAllBytes(folder + "new/a", [1, 2], codes.Add, sync: true);
        FileStorage.Copy(folder + "new/a", folder + "b", codes.Add, sync: true);
        FileStorage.Delete(folder + "gone", codes.Add, sync: true);
        Assert.Equal([0, 0, 0], codes);
        Assert.Empty(log);

        // Move and Copy fail because "b" exists already, the write because "b" is a file and not a
        // folder, and the read because nothing is there.
        FileStorage.Move(folder + "new/a", folder + "b", codes.Add, sync: true);
        FileStorage.Copy(folder + "new/a", folder + "b", codes.Add, sync: true);
        FileStorage.WriteAllText(folder + "b/c", "below a file", codes.Add, sync: true);
        string? text = "";
        FileStorage.ReadAllText(folder + "gone", (code, read) =>
        {
            codes.Add(code);
            text = read;
        }, sync: true);
        Assert.Equal([-1, -1, -1, -1], codes[3..]);
        Assert.Null(text);
        // Cuts the operation's name out of each log line; 8 is the length of "COMMENT:".
        Assert.Equal(
            ["Move", "Copy", "WriteAllText", "ReadAllText"],
            log.Select(line => line[(line.IndexOf("COMMENT:") + 8)..line.IndexOf(", PATH_1")]));
        Assert.EndsWith("PATH_2:null", log[^1]);
        // The refused Move and Copy left the target as it was.
        Assert.Equal([1, 2], File.ReadAllBytes(folder + "b"));
    }

    [Fact]
    public void OnAWorkerTheCallerGoesOn()
    {
        File.WriteAllText(folder + "a", "text");
        using var isRead = new ManualResetEventSlim();
        (int, string?, int Worker) read = default;
        FileStorage.ReadAllText(folder + "a", (code, text) =>
        {
            // The result is stored before the event is set, so the waiting test sees it complete.
            read = (code, text, Environment.CurrentManagedThreadId);
            isRead.Set();
        }, sync: false);

        // The caller keeps its thread meanwhile, so the worker must be another.
        Assert.True(isRead.Wait(TimeSpan.FromSeconds(20)));
        // The thread id is compared with itself here; the next line is what checks it.
        Assert.Equal((0, "text", read.Worker), read);
        Assert.NotEqual(Environment.CurrentManagedThreadId, read.Worker);
    }
}
