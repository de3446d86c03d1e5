using System.Net.Mail;

namespace Glimmerix.Server;

enum MailKind { Code, ForgottenId, Reset }

/// <summary>`Account` is the id or the address that the mail is about; `Secret` its code, or the token of its link.</summary>
sealed record Mail(MailKind Kind, string To, string Account, string Secret, DateTimeOffset SentAt);

/// <summary>
/// No mail leaves this machine: it waits on a page. It holds codes and links, so it is written nowhere and ends with the server.
/// </summary>
sealed class Mailbox
{
    const int MostKept = 1000, LongestAddress = 254;

    readonly List<Mail> mails = [];

    public Mail[] NewestFirst
    {
        get
        {
            lock (mails)
                return [.. mails];
        }
    }

    public static bool IsAddress(string text) =>
        text.Length <= LongestAddress && MailAddress.TryCreate(text, out MailAddress? parsed) && parsed.Address == text;

    public void Send(Call call, MailKind kind, string to, string account, string secret = "")
    {
        lock (mails)
        {
            // The newest of its kind is enough, so nobody's letters push out those of others.
            mails.RemoveAll(old => (old.Kind, old.To, old.Account) == (kind, to, account));
            mails.Insert(0, new Mail(kind, to, account, secret, call.Now));
            if (mails.Count > MostKept)
                mails.RemoveAt(MostKept);
        }
    }
}
