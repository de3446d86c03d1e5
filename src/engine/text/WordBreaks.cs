using Topten.RichTextKit;

namespace Glimmerix.Engine;

/// <summary>
/// Breaks Korean lines between words, which reads better than after any syllable. The space there is replaced by the line break, so that
/// the positions of all characters stay the same.
/// </summary>
static class WordBreaks
{
    /// <param name="unbroken">The same text, laid out without a width.</param>
    public static List<TaggedText> Add(List<TaggedText> runs, TextBlock unbroken, float width)
    {
        char[] text = string.Concat(runs.Select(run => run.Text)).ToCharArray();
        foreach (TextLine line in unbroken.Lines)
        {
            float start = 0;
            (int Index, float Next) space = (-1, 0);
            foreach (FontRun run in line.Runs)
            {
                for (int i = run.Start; i < run.End; i++)
                {
                    int index = unbroken.CodePointToCharacterIndex(i);
                    float end = i + 1 < run.End ? run.GetXCoordOfCodePointIndex(i + 1) : run.XCoord + run.Width;
                    if (text[index] == ' ')
                    {
                        space = (index, end);
                    }
                    else if (end - start > width && space.Index >= 0)
                    {
                        text[space.Index] = '\n';
                        start = space.Next;
                        space.Index = -1;
                    }
                }
            }
        }

        int from = 0;
        return [.. runs.Select(run => run with { Text = new string(text, (from += run.Text.Length) - run.Text.Length, run.Text.Length) })];
    }
}
