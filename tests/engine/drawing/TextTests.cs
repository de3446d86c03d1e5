/*
 * Checks how tagged texts are split into runs, and how layouts measure, break, shrink and cut
 * texts and place carets. Most tests measure a text on one line first and then lay it out in a
 * width derived from that, so they don't rest on the exact widths of a font. Carets serve as
 * probes: their Y tells the line of a letter and their X the direction of writing. Fonts.Language
 * is shared state that many tests change.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Texts are measured and laid out without any graphics.</summary>
public sealed class TextTests : IDisposable
{
    static readonly TextStyle style = new() { Size = 20 };

    /// <summary>
    /// The language outlives a test. xUnit disposes the class after each case, so the next one
    /// starts in English again.
    /// </summary>
    public void Dispose() => Fonts.Language = "en";

    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a<b>b<i>c</i></b>d", "a|B:b|BI:c|d")]
    [InlineData("<b>a<i>b</b>c</i>", "B:a|BI:b|I:c")]
    [InlineData("<size=30>a<size=10>b</size>c</size>", "30:a|10:b|30:c")]
    [InlineData("<color=#FF0000>a</color><color=red>b</color>", "#FF0000:a|#FF0000:b")]
    [InlineData("1 < 2 <b>3", "1 < 2 <b>3")]
    [InlineData("</b>a<i>b</i", "</b>a<i>b</i")]
    [InlineData("<u>a</u><size=x>b</size><color=>c</color>", "<u>a</u><size=x>b</size><color=>c</color>")]
    public void TagsAreObeyedInPairsAndElseShown(string text, string runs)
    {
        string read = string.Join('|', TextTags.Read(text).Select(run =>
        {
            string color = run.Color is { } set ? VectorArt.Hex(set) : "";
            string tags = (run.Bold ? "B" : "") + (run.Slanted ? "I" : "") + run.Size + color;
            return tags.Length == 0 ? run.Text : $"{tags}:{run.Text}";
        }));

        Assert.Equal(runs, read);
    }

    [Fact]
    public void ACentredTextLeavesNoWordAloneAndStaysInTheMiddle()
    {
        const string Text = "The picture takes you straight to all of your cards";
        // Ten units too narrow for one line. Filling the first line as far as it goes would leave
        // "cards" alone on the second.
        float width = TextLayout.Measure(Text, style).X - 10;

        var lines = TextLayout.Of(Text, style with { Wrap = true, Align = TextAlign.Center }, width);

        // "our" is first found within "your", so that word must stand on the last line beside
        // "cards".
        Assert.Equal((2, lines.Caret(Text.Length).Y), (lines.LineCount, lines.Caret(Text.IndexOf("our")).Y));
        Assert.InRange(lines.Ink.X + lines.Ink.Width / 2, width / 2 - 4, width / 2 + 4);
    }

    [Fact]
    public void ATextShrinksThenEndsInDotsButIsNeverLeftOut()
    {
        const string Text = "A rather long name for a song";
        float full = TextLayout.Measure(Text, style).X;

        // Size 10 is half of 20, so a width of 80% is reached by shrinking alone. The next may go
        // down to 18 only, 90% of full, which can't fit into half the width: it stops at 18 and is
        // cut.
        var shrunk = TextLayout.Of(Text, style with { MinSize = 10 }, full * 0.8f);
        var cut = TextLayout.Of(Text, style with { MinSize = 18, Ellipsis = true }, full * 0.5f);
        // A height of 5 is less than one line, yet the line must be kept, and uncut.
        var low = TextLayout.Of("Low", style with { Ellipsis = true }, 100, 5);

        Assert.InRange(shrunk.Size.X, full * 0.75f, full * 0.8f + 0.1f);
        Assert.False(shrunk.IsCut);
        Assert.Equal((true, 18), (cut.IsCut, cut.FontSize));
        Assert.InRange(cut.Size.X, full * 0.3f, full * 0.5f);
        Assert.Equal((1, false), (low.LineCount, low.IsCut));
    }

    /// <summary>
    /// The texts bring line ends within and at the end, a character made of two chars, and letters
    /// of two scripts on one line.
    /// </summary>
    [Theory]
    [InlineData("en", "Some words, two\nlines and an end\n")]
    [InlineData("ja", "直ちに𠮷を開始")]
    [InlineData("ko", "모바일 네트워크를 통해 다운로드하시겠습니까")]
    [InlineData("en", "Stella별빛gj\n")]
    public void ACaretIsFoundWhereItStands(string language, string text)
    {
        Fonts.Language = language;
        var layout = TextLayout.Of(text, style with { Wrap = true }, 120, 200);

        for (int i = 0; i <= text.Length; i++)
        {
            // An index between the two halves of a surrogate pair is no place for a caret.
            if (i < text.Length && char.IsLowSurrogate(text[i]))
                continue;

            Rect caret = layout.Caret(i);
            Assert.True(caret.Height > 15);

            // Between two lines a caret has two places.
            int found = layout.HitTest(new Vector2(caret.X, caret.Center.Y));
            Assert.True(found == i || layout.Caret(found) == caret, $"{i} is found as {found}");
        }

        // After the last letter, or after a final line end, the caret is as high as in an empty
        // text.
        Assert.Equal(layout.Caret(text.Length).Height, TextLayout.Of("", style).Caret(0).Height, 0.1);

        // It is as high as its line, whatever the fonts of the letters beside it.
        Assert.Equal(layout.LineCount,
            Enumerable.Range(0, text.Length + 1).Select(i => layout.Caret(i)).DistinctBy(static at => (at.Y, at.Height)).Count());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ArabicRunsFromTheRightButStaysInItsPlace(bool wraps)
    {
        Fonts.Language = "ar";
        TextLayout words = TextLayout.Of("اضغط للبدء الآن\nابدأ", style with { Wrap = wraps }, 400),
            count = TextLayout.Of("3 / 10", style, 400);

        // Carets before the first letter of both lines stand at the right edge. The count has no
        // Arabic letters, so it starts at 0 and runs to the right even in this language.
        Assert.Equal(words.Size.X, words.Caret(0).X, 0.5);
        Assert.Equal(words.Size.X, words.Caret(words.Text.IndexOf('\n') + 1).X, 0.5);
        Assert.Equal(0, count.Caret(0).X, 0.5);
        Assert.True(count.Caret(1).X < count.Caret(5).X);

        // English keeps its "!" at its end.
        var letter = TextLayout.Of("هدية\nHello!", style with { Wrap = wraps }, 400);
        int sign = letter.Text.IndexOf('!');
        // Compares the "!" with the first "l" of "Hello!". If the line ran from the right, the
        // sign would land left of the word.
        Assert.True(letter.Caret(sign).X > letter.Caret(sign - 3).X);
        Assert.False(letter.LacksLetters);
        Assert.False(TextLayout.Of("Papri\nعيد ميلاد سعيد!", style with { Wrap = wraps }, 400).LacksLetters);
        // U+0378 is assigned to no character, so no letter can be expected for it.
        Assert.True(TextLayout.Of("\u0378", style, 400).LacksLetters);

        Fonts.Language = "en";
        // The Arabic letters at the start set the direction, even when the language is English.
        var name = TextLayout.Of("نور77", style, 400);
        Assert.Equal(name.Size.X, name.Caret(0).X, 0.5);
    }

    [Theory]
    [InlineData("ar")]
    [InlineData("th")]
    public void LatinNamesKeepTheirSpacing(string language)
    {
        // Measured before the switch, while the language is still English, to have something to
        // compare with.
        float english = TextLayout.Measure("Lilli", style).X;
        Fonts.Language = language;
        Assert.Equal(english, TextLayout.Measure("Lilli", style).X, 0.1);
    }

    [Theory]
    [InlineData("es", "Compartir")]
    [InlineData("ja", "サウンドチェック")]
    [InlineData("th", "กล่องจดหมาย")]
    public void AWordShrinksRatherThanBreaksIfThatKeepsItWhole(string language, string word)
    {
        Fonts.Language = language;
        float full = TextLayout.Measure(word, style).X;
        // Sizes may go from 20 down to 16, that is to 80%. So 90% of the width is reached by
        // shrinking, while 70% would need 14: then the word breaks in two and returns to its full
        // size.
        TextStyle wrapped = style with { Wrap = true, MinSize = 16 };
        TextLayout tight = TextLayout.Of(word, wrapped, full * 0.9f, 100), narrow = TextLayout.Of(word, wrapped, full * 0.7f, 100);

        Assert.Equal(1, tight.LineCount);
        Assert.Equal((2, 20), (narrow.LineCount, narrow.FontSize));
    }

    [Fact]
    public void KoreanBreaksBetweenWords()
    {
        Fonts.Language = "ko";
        string[] words = ["모바일", "네트워크를", "통해", "데이터를"];
        TextStyle wrapped = style with { Wrap = true, VerticalAlign = VerticalAlign.Top };
        var layout = TextLayout.Of(string.Join(' ', words), wrapped, 130);

        int start = 0;
        foreach (string word in words)
        {
            // The first and last letters of a word must be on the same line; the step below adds
            // one for the space.
            Assert.Equal(layout.Caret(start).Y, layout.Caret(start + word.Length - 1).Y);
            start += word.Length + 1;
        }

        Assert.Equal(3, layout.LineCount);
    }

    [Fact]
    public void EveryWeightHasLettersOfItsOwn()
    {
        float[] widths = Array.ConvertAll([500, 700, 800, 900],
            static weight => TextLayout.Measure("Hamburg", style with { Weight = weight }).X);
        // Equal only if the widths rise strictly from weight to weight. Two weights that share the
        // same letters would drop out in Distinct.
        Assert.Equal(widths.Distinct().Order(), widths);
    }

    [Fact]
    public void AdvancesAddUpToWidths()
    {
        const string Text = "Hamburg";
        float sum = Text.Sum(character => Fonts.Advance(character, style));

        // One unit of slack over the seven letters, since the word is measured as a whole and the
        // advances one by one.
        Assert.Equal(TextLayout.Measure(Text, style).X, sum, 1.0);
        Assert.InRange(Fonts.Advance('한', style), 15, 21);
    }
}
