/*
 * Checks CustomAssetControl, which downloads texts, saves them with a version file beside them and
 * compares that version with the server's, and MakeFileUrl, which builds addresses for local
 * files. Callbacks put their code and text into one list, and Answer runs frames until one has
 * arrived and empties the list for the next request. Requests are therefore made one at a time.
 */
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.Files;

public sealed class CustomAssetTests : FileStage
{
    readonly List<(string, string?)> answers = [];

    (string, string?) Answer()
    {
        RunUntil(() => answers.Count > 0);
        (string, string?) answer = answers[0];
        // Without this, the next Answer would return the old entry at once instead of waiting.
        answers.Clear();
        return answer;
    }

    [Fact]
    public void ATextIsSavedWithItsVersionAndFoundAgain()
    {
        Put("text", "hello");
        Put("text.ver", "7");
        string file = AppPaths.Persistent + "/new folder/text";
        Check();
        Assert.Equal(("New", "7"), Answer());

        // With newVersion null the version comes from the server's .ver file, as the next check
        // finds 7 saved. The folder doesn't exist beforehand.
        CustomAssetControl.Update(
            signal: null, ServerUrl + "text.ver", file + ".ver", ServerUrl + "text", file, newVersion: null,
            (code, text) => answers.Add((code.ToString(), text)));
        Assert.Equal(("Ok", "hello"), Answer());
        Check();
        Assert.Equal(("Saved", "7"), Answer());
        // The version file stays behind, but a version without its text must count as new.
        File.Delete(file);
        Check();
        Assert.Equal(("New", "7"), Answer());

        void Check() =>
            CustomAssetControl.CheckVersion(
                signal: null, ServerUrl + "text.ver", file + ".ver", file, (code, text) => answers.Add((code.ToString(), text)));
    }

    [Fact]
    public void AFailureIsAnsweredWithItsReasonAndACancelledOneNotAtAll()
    {
        CustomAssetControl.Download(signal: null, ServerUrl + "gone", (code, text) => answers.Add((code.ToString(), text)));
        Assert.Equal(("Except", $"URL:{ServerUrl}gone, ERROR:HTTP 404 Not Found"), Answer());

        // A plain file stands where the folder would have to be, so creating that folder fails.
        File.WriteAllText(AppPaths.Persistent + "/file", "");
        CustomAssetControl.Write(
            signal: null, AppPaths.Persistent + "/file/text", "x", (code, text) => answers.Add((code.ToString(), text)));
        Assert.StartsWith("CREATE_DIRECTORY_FAILED:FILE:", Answer().Item2);

        Put("text", "hello");
        var signal = new CancellableSignal();
        // Holding the server's reply back makes sure that the cancel comes before the answer.
        Holds = _ => true;
        CustomAssetControl.Download(signal, ServerUrl + "text", (code, text) => answers.Add((code.ToString(), text)));
        CancellableSignal.Cancel(signal);
        Holds = _ => false;
        // An answer that must not come can't be waited for, so a late one is given 50 frames to
        // show up.
        for (int i = 0; i < 50; i++)
            Step();
        Assert.Empty(answers);
    }

    [Theory]
    [InlineData("/a/b", true, "file:///a/b")]
    [InlineData("a/b", true, "file:///a/b")]
    [InlineData("a/b", false, "file://a/b")]
    [InlineData("C:/x", true, "file:///C:/x")]
    [InlineData("file://a", true, "file:///a")]
    [InlineData("http://x/a", true, "http://x/a")]
    [InlineData("jar:file:x", true, "jar:file:x")]
    [InlineData("", true, "file:///")]
    public void PlayersOpenLocalFilesByTheirAddress(string text, bool isRootSlash, string address) =>
        Assert.Equal(address, MakeFileUrl.Rebuild(text, isRootSlash));
}
