using System.Diagnostics.CodeAnalysis;

namespace Glimmerix.Engine;

/// <summary>Everything that decides how a text is laid out. The colour of its style doesn't.</summary>
readonly struct TextLayoutKey(string text, TextStyle style, float width, float height, string language) : IEquatable<TextLayoutKey>
{
    readonly string text = text, language = language;
    readonly TextStyle style = style;
    readonly float width = width, height = height;

    public bool Equals(TextLayoutKey other) =>
        width == other.width && height == other.height && text == other.text && language == other.language
        && (ReferenceEquals(style, other.style) || style.HasSameShape(other.style));

    public override bool Equals(object? other) => other is TextLayoutKey key && Equals(key);
    public override int GetHashCode() => HashCode.Combine(text, width, height, style.Size, style.Weight);
}

/// <summary>The latest layouts. If there are too many, those go that nobody asked for since the last time.</summary>
sealed class TextLayoutCache
{
    const int Room = 1000;

    Dictionary<TextLayoutKey, TextLayout> fresh = [], old = [];

    public bool TryGet(in TextLayoutKey key, [NotNullWhen(true)] out TextLayout? layout)
    {
        if (fresh.TryGetValue(key, out layout))
            return true;

        if (!old.Remove(key, out layout))
            return false;

        Add(key, layout);
        return true;
    }

    public void Add(in TextLayoutKey key, TextLayout layout)
    {
        if (fresh.Count == Room)
        {
            (fresh, old) = (old, fresh);
            fresh.Clear();
        }

        fresh[key] = layout;
    }
}
