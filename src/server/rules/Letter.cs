namespace Glimmerix.Server;

/// <summary>Chooses the icon in the post box.</summary>
enum LetterKind { Card, Notice, Event, Gift }

/// <summary>A message before it is posted.</summary>
sealed record Letter
{
    /// <summary>Plain text, or `Text` of one of the `LetterTexts`.</summary>
    public required string Subject { get; init; }

    /// <summary>Like the subject, or JSON with "image", "href" and "text".</summary>
    public required string Body { get; init; }

    public LetterKind Kind { get; init; } = LetterKind.Notice;

    /// <summary>A player's nickname; none for the game's own post.</summary>
    public string? Sender { get; init; }

    public Reward? Attachment { get; init; }

    /// <summary>Null if the letter never expires.</summary>
    public TimeSpan? Lifetime { get; init; }

    /// <summary>A text that each client shows in its own language.</summary>
    public static string Text(int localeCode) => $"Locale@{localeCode}";

    public static Letter Of(int subject, int body, LetterKind kind, Reward? attachment = null) =>
        new() { Subject = Text(subject), Body = Text(body), Kind = kind, Attachment = attachment };

    /// <summary>A gift from a player, with their own words. Clients recognise it by the subject, and show another one.</summary>
    public static Letter Gift(string sender, string words, Reward reward) =>
        new() { Subject = "Locale@9", Body = words, Kind = LetterKind.Gift, Sender = sender, Attachment = reward };

    public static Letter NoRoomFor(Reward reward) => Of(LetterTexts.NoRoomSubject, LetterTexts.NoRoomBody, LetterKind.Card, reward);
}
