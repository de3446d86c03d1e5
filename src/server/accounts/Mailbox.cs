using System.Net.Mail;

namespace Glimmerix.Server;

enum MailKind { Code, ForgottenId, Reset }

/// <summary>`Account` is the id or the address that the mail is about; `Secret` its code, or the token of its link.</summary>
sealed record Mail(MailKind Kind, string To, string Account, string Secret, DateTimeOffset SentAt);

/// <summary>Mails never leave this machine: players read them on a page. They hold codes and links, so they are not stored.</summary>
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

    /// <summary>Whether mail can be sent there. It has no blank: nobody sees one at the end, or types it again to sign in.</summary>
    public static bool IsAddress(string text) => text.Length <= LongestAddress && !text.Any(char.IsWhiteSpace)
        && MailAddress.TryCreate(text, out MailAddress? parsed) && parsed.Address == text;

    public void Send(Call call, MailKind kind, string to, string account, string secret = "")
    {
        lock (mails)
        {
            // Only the newest mail of its kind is kept, so that nobody's mails can push out those of others.
            mails.RemoveAll(old => (old.Kind, old.To, old.Account) == (kind, to, account));
            mails.Insert(0, new Mail(kind, to, account, secret, call.Now));
            if (mails.Count > MostKept)
                mails.RemoveAt(MostKept);
        }
    }
}
