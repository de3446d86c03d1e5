/*
 * Splits a marked-up string into runs of equal formatting, leaving out the tags that took effect.
 * FindPairs scans for tags, lets Parse judge what stands between the brackets, and keeps only tags
 * that have a partner, in text order. Read then walks that list with the set of open tags and
 * emits the text between them. No state outlives a call.
 */
using System.Globalization;

namespace Glimmerix.Engine;

/// <summary>A part of a text that has the same tags. A value is null where no tag sets it.</summary>
readonly record struct TaggedText(string Text, bool Bold, bool Slanted, float? Size, Color? Color);

/// <summary>Reads the tags b, i, size and color. They may be nested or overlap. A tag without its other half is shown as text.</summary>
static class TextTags
{
    enum Kind { Bold, Slant, Size, Color }

    /// <summary>
    /// Start is the index of the "&lt;" and End the one after the "&gt;". Parse leaves both at 0
    /// and FindPairs fills them in.
    /// </summary>
    record struct Tag(Kind Kind, int Start, int End, bool Closes, float Size, Color Color, bool Paired);

    public static List<TaggedText> Read(string text)
    {
        List<Tag> tags = FindPairs(text);
        var runs = new List<TaggedText>();
        var open = new List<Tag>();
        int from = 0;
        foreach (Tag tag in tags)
        {
            Add(tag.Start);
            from = tag.End;
            // A partner is sure to be open here, since FindPairs drops unpaired tags. Overlap
            // works because only the kind counts: "<b>x<i>y</b>z</i>" gives bold x, bold slanted y
            // and slanted z.
            if (tag.Closes)
                open.RemoveAt(open.FindLastIndex(other => other.Kind == tag.Kind));
            else
                open.Add(tag);
        }

        Add(text.Length);
        return runs;

        void Add(int to)
        {
            if (to == from)
                return;

            float? size = null;
            Color? color = null;
            bool bold = false, slanted = false;
            // Tags are in opening order, so the innermost size or colour wins, and the outer one
            // returns when it closes.
            foreach (Tag tag in open)
            {
                bold |= tag.Kind == Kind.Bold;
                slanted |= tag.Kind == Kind.Slant;
                size = tag.Kind == Kind.Size ? tag.Size : size;
                color = tag.Kind == Kind.Color ? tag.Color : color;
            }

            runs.Add(new TaggedText(text[from..to], bold, slanted, size, color));
        }
    }

    static List<Tag> FindPairs(string text)
    {
        var tags = new List<Tag>();
        // The search resumes just after the last "<", so "<<b>" still finds the tag inside.
        for (int start = text.IndexOf('<'); start >= 0; start = text.IndexOf('<', start + 1))
        {
            int end = text.IndexOf('>', start);
            if (end < 0)
                break;

            if (Parse(text.AsSpan(start + 1, end - start - 1)) is not { } tag)
                continue;

            tag = tag with { Start = start, End = end + 1 };
            if (tag.Closes)
            {
                int opening = tags.FindLastIndex(other => other.Kind == tag.Kind && !other.Closes && !other.Paired);
                if (opening < 0)
                    continue;

                tags[opening] = tags[opening] with { Paired = true };
                tag.Paired = true;
            }

            tags.Add(tag);
        }

        // What is removed here stays visible, because Read skips only the tags in this list.
        tags.RemoveAll(tag => !tag.Paired);
        return tags;
    }

    static Tag? Parse(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "b": return new Tag { Kind = Kind.Bold };
            case "/b": return new Tag { Kind = Kind.Bold, Closes = true };
            case "i": return new Tag { Kind = Kind.Slant };
            case "/i": return new Tag { Kind = Kind.Slant, Closes = true };
            case "/size": return new Tag { Kind = Kind.Size, Closes = true };
            case "/color": return new Tag { Kind = Kind.Color, Closes = true };
        }

        if (tag.StartsWith("size=") && float.TryParse(tag[5..], NumberStyles.Float, CultureInfo.InvariantCulture, out float size)
            && size > 0)
            return new Tag { Kind = Kind.Size, Size = size };

        if (tag.StartsWith("color=") && TryReadColor(tag[6..].Trim('"'), out Color color))
            return new Tag { Kind = Kind.Color, Color = color };

        return null;
    }

    static bool TryReadColor(ReadOnlySpan<char> text, out Color color)
    {
        if (text.StartsWith("#"))
            return Color.TryParse(text, out color);

        // An unknown name gives no exception but a colour that isn't known, so the tag stays text.
        var named = System.Drawing.Color.FromName(text.ToString());
        color = new Color32(named.R, named.G, named.B, named.A);
        return named.IsKnownColor;
    }
}
