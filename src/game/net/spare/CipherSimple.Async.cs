/*
 * Turns text into enciphered Base64 and back on a worker thread. Both public methods pack the
 * text, a transform, the callback and a new Async into a Param, and Start hands it to a thread
 * that executes Run. Run steps through the iterator Encipher or Decipher, whose yields report
 * progress and give a chance to cancel. The caller shares the Async with the worker and can poll
 * Progress instead of waiting for the callback.
 */
using System.Security.Cryptography;
using System.Text;

namespace Glimmerix.Net;

/// <summary>Enciphers and deciphers on a thread of its own, for texts that would hold up a frame.</summary>
public static partial class CipherSimple
{
    /// <summary>A running operation. Its callback runs on the worker's thread, but not if it was cancelled.</summary>
    public sealed class Async(CancellableSignal? signal)
    {
        /// <summary>
        /// Volatile because the worker writes it while other threads read it. Result and Except are
        /// written before the final 1, so whoever reads 1 also sees them.
        /// </summary>
        volatile float progress;

        public CancellableSignal? Signal { get; } = signal;
        public float Progress { get => progress; internal set => progress = value; }
        public Thread? Thread { get; internal set; }
        public string? Result { get; internal set; }
        public Exception? Except { get; internal set; }
    }

    sealed record Param(string data, ICryptoTransform transform, Action<string?, Exception?>? callback, Async a);

    /// <summary>
    /// The transform is made on the caller's thread, so an error in createEncryptor reaches the
    /// caller directly and not through Except.
    /// </summary>
    public static Async encryptAsync(CancellableSignal? signal, string data, Action<string?, Exception?>? callback) =>
        Start(new Param(data, createEncryptor(), callback, new Async(signal)), Encipher);

    public static Async decryptAsync(CancellableSignal? signal, string data, Action<string?, Exception?>? callback) =>
        Start(new Param(data, createDecryptor(), callback, new Async(signal)), Decipher);

    static Async Start(Param param, Func<Param, IEnumerable<float>> work)
    {
        param.a.Thread = Workers.RunOnOwnThread(() => Run(param, work), ThreadPriority.Highest);
        return param.a;
    }

    static void Run(Param param, Func<Param, IEnumerable<float>> work)
    {
        Async a = param.a;
        try
        {
            // The iterator's body runs here, step by step, so its errors land in the catch below.
            // A cancellation is noticed between steps, not during one such as a long Write.
            foreach (float progress in work(param))
            {
                a.Progress = progress;
                if (!CancellableSignal.IsCanceled(a.Signal))
                    continue;

                // Progress 1 means ended, not succeeded: after a cancellation here, Result and
                // Except are both still null.
                a.Progress = 1;
                return;
            }
        }
        catch (Exception error)
        {
            a.Except = error;
        }

        a.Progress = 1;
        // Tested again, since a cancellation may arrive after the last yield; Result may then be
        // set although the callback is skipped.
        if (!CancellableSignal.IsCanceled(a.Signal))
            param.callback?.Invoke(a.Result, a.Except);
    }

    static IEnumerable<float> Encipher(Param param)
    {
        yield return 0.1f;
        MemoryStream buffer = new();
        CryptoStream stream = new(buffer, param.transform, CryptoStreamMode.Write);
        yield return 0.2f;
        byte[] bytes = Encoding.UTF8.GetBytes(param.data);
        yield return 0.4f;
        stream.Write(bytes);
        yield return 0.6f;
        // Pushes the last block into the buffer; without it ToArray would return a text cut short.
        stream.FlushFinalBlock();
        yield return 0.8f;
        param.a.Result = Convert.ToBase64String(buffer.ToArray());
    }

    static IEnumerable<float> Decipher(Param param)
    {
        // Runs before the first yield, so invalid Base64 ends up in Except while Progress still
        // stands at 0.
        byte[] bytes = Convert.FromBase64String(param.data);
        yield return 0.2f;
        MemoryStream buffer = new();
        yield return 0.3f;
        CryptoStream stream = new(buffer, param.transform, CryptoStreamMode.Write);
        yield return 0.4f;
        stream.Write(bytes);
        yield return 0.6f;
        stream.FlushFinalBlock();
        yield return 0.8f;
        // Assigned as the last step, so a failure anywhere before it leaves Result null.
        param.a.Result = Encoding.UTF8.GetString(buffer.ToArray());
    }
}
