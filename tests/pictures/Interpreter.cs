using System.Text.RegularExpressions;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>Tells what a label would say in another language, from what it says in English.</summary>
static partial class Interpreter
{
    sealed record Form(LocaleData Text, Regex Pattern);

    static readonly ILookup<string, LocaleData> texts =
        PictureTexts.Rows<LocaleData>().Where(static text => text.koKR != null).ToLookup(static text => text.enUS!);

    /// <summary>The texts with places for values. Those with the most words of their own are tried first.</summary>
    static readonly (string Words, Lazy<Form> Form)[] forms =
    [
        .. from same in texts
           where Place().IsMatch(same.Key) && Place().Replace(same.Key, "").Any(char.IsLetter)
           orderby Place().Replace(same.Key, "").Length descending
           select (Sight.FixedPart(same.Key), new Lazy<Form>(() => new Form(same.First(), PatternOf(same.Key)))),
    ];

    /// <summary>Names, numbers and whatever else is no text of the game stay as they are.</summary>
    public static string Say(string english, Language language)
    {
        if (!english.Any(char.IsLetter))
            return english;
        if (texts.Contains(english))
            return texts[english].Select(text => text[language] ?? english).MaxBy(static words => words.Length)!;

        foreach (Form form in forms.Where(one => english.Contains(one.Words)).Select(static one => one.Form.Value))
            if (form.Pattern.Match(english) is { Success: true } values)
                return Place().Replace(
                    form.Text[language] ?? form.Text.enUS!, place => Say(values.Groups[$"v{place.Groups[1]}"].Value, language));

        // The game has put these texts together from several.
        foreach (Regex joint in (Regex[])[LineBreak(), Joint()])
            if (joint.Split(english) is { Length: > 1 } pieces)
                return string.Concat(pieces.Select((piece, i) => i % 2 == 0 ? Say(piece, language) : piece));

        return english;
    }

    static Regex PatternOf(string text)
    {
        IEnumerable<string> parts = Place().Split(text).Select(static (part, i) => i % 2 == 0 ? Regex.Escape(part) : $"(?<v{part}>.+?)");
        return new Regex($"^{string.Concat(parts)}$");
    }

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex(@"(\n+)")]
    private static partial Regex LineBreak();

    /// <summary>A tag, a sign between two texts, or a count before or behind one.</summary>
    [GeneratedRegex(@"( *<[^>]+> *| +[·•/|–-] +|: +|, +|  +|^[\d+×•·][\d,.%]* +| +[(×x+]?\d[\d,./:%)]*$)")]
    private static partial Regex Joint();
}
