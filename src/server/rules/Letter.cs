namespace Glimmerix.Server;

/// Chooses the icon in the post box.
enum LetterKind { Card, Notice, Event, Gift }

/// A message before it is posted.
sealed record Letter
{
    /// Plain text, or `Text` of one of the `LetterTexts`.
    public required string Subject { get; init; }

    /// Like the subject, or JSON with "image", "href" and "text".
    public required string Body { get; init; }

    public LetterKind Kind { get; init; } = LetterKind.Notice;

    /// A player's nickname; none for the game's own post.
    public string? Sender { get; init; }

    public Reward? Attachment { get; init; }

    /// None waits for ever.
    public TimeSpan? Lifetime { get; init; }

    /// A text that each client shows in its own language.
    public static string Text(int localeCode) => $"Locale@{localeCode}";

    public static Letter Of(int subject, int body, LetterKind kind, Reward? attachment = null) =>
        new() { Subject = Text(subject), Body = Text(body), Kind = kind, Attachment = attachment };

    /// From a player, with the words that they have typed. Clients know a gift by its subject, and write their own.
    public static Letter Gift(string sender, string words, Reward reward) =>
        new() { Subject = "Locale@9", Body = words, Kind = LetterKind.Gift, Sender = sender, Attachment = reward };

    public static Letter NoRoomFor(Reward reward) => Of(LetterTexts.NoRoomSubject, LetterTexts.NoRoomBody, LetterKind.Card, reward);
}
