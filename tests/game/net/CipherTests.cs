/*
 * Pins down the encryption of local files and server tables, and how it behaves on damaged input,
 * with other keys and on threads of its own. A change that breaks the known text would make files
 * unreadable that players already have.
 */
using System.Security.Cryptography;
using Glimmerix.Net;
using Glimmerix.Util;

namespace Glimmerix.Tests.Net;

public class CipherTests : ServerStage
{
    /// <summary>Files on players' devices and the tables of the content server are written this way.</summary>
    const string Known = "3F8p04Yozg5qITxBnACW4A==";

    [Fact]
    public void LocalFilesStayReadable()
    {
        Assert.Equal(Known, CipherSimple.encrypt("abc"));
        Assert.Equal("abc", CipherSimple.decrypt(Known));
    }

    [Fact]
    public void OneTransformServesManyItemsAlsoAfterADamagedOne()
    {
        using ICryptoTransform transform = CipherSimple.createDecryptor();
        // Text that is valid Base64 but does not decrypt gives null and one complaint, and must
        // leave the shared transform fit for the next item. Text that is not Base64, like "?",
        // throws instead.
        Assert.Null(CipherSimple.decrypt("AAAAAAAAAAAAAAAAAAAAAA==", transform));
        Assert.Equal("abc", CipherSimple.decrypt(Known, transform));
        Assert.Equal("abc", CipherSimple.decrypt(Known, transform));
        Assert.Single(Complaints);
        Assert.Throws<FormatException>(() => CipherSimple.decrypt("?", transform));
    }

    [Fact]
    public void OtherKeysAndVectorsGiveOtherTexts()
    {
        byte[] key = new byte[32], vector = new byte[16], other = [.. Enumerable.Repeat((byte)1, 16)];
        Assert.Equal("é", CipherSimple.decryptForBase64(CipherSimple.encrypt("é", key), key));
        Assert.NotEqual(Known, CipherSimple.encrypt("abc", key));

        // Reading takes the same vector as writing; another vector gives another text.
        Assert.Equal("é", Cipher.decrypt(vector, Cipher.encrypt(vector, "é")));
        Assert.NotEqual(Cipher.encrypt(vector, "é"), Cipher.encrypt(other, "é"));
    }

    [Fact]
    public void ALongTextCanBeDoneBesideTheGameUntilItIsCancelled()
    {
        // The three cases are success, failure and a signal cancelled before the start. A failure
        // goes to the callback and is not thrown.
        string? text = null;
        CipherSimple.Async work = CipherSimple.decryptAsync(signal: null, Known, (result, _) => text = result);
        Exception? failure = null;
        CipherSimple.Async broken = CipherSimple.decryptAsync(signal: null, "?", (_, error) => failure = error);
        CancellableSignal signal = new();
        CancellableSignal.Cancel(signal);
        CipherSimple.Async cancelled = CipherSimple.encryptAsync(signal, "abc", (_, _) => text = "called");
        // The results are written by callbacks, so all threads have to end before they are read.
        // The cancelled work reaches progress 1 without its callback, or `text` would be "called".
        foreach (CipherSimple.Async operation in new[] { work, broken, cancelled })
            operation.Thread!.Join();

        Assert.Equal(("abc", 1f, 1f), (text, work.Progress, cancelled.Progress));
        Assert.IsType<FormatException>(failure);
    }
}
