/*
 * Builds a row of numbered pills under Root and keeps the pieces of each in a list, in order. Name
 * and Reach then restyle those same pieces, so the row is never rebuilt.
 */
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>The steps of joining, side by side. Finished steps have a tick, and the present one is highlighted.</summary>
sealed class JoinSteps
{
    const float Width = 172;

    readonly List<(Image Ground, Label Name, Label Number, Image Tick)> steps = [];

    public JoinSteps(params string[] names)
    {
        foreach (string name in names)
        {
            if (steps.Count > 0)
                Root.With(Marks.FoldAcross(18, Palette.Ink));

            Image ground = Pieces.Shape("Step", Shapes.Pill, Palette.PaperInset).Sized(Width, 40);
            Label text = Text.Small(name, align: TextAlign.Center).Filling(40, 2, 14, 2);
            Label number = Text.Number($"{steps.Count + 1}", align: TextAlign.Center).Filling();
            Image tick = Pieces.Icon("i-check", Palette.Good, 20);
            Root.With(ground.Object.With(
                Pieces.Shape("Disc", Shapes.Pill, Color.White).Sized(28, 28).At(0, 0.5f, 6).Object.With(number, tick), text));
            steps.Add((ground, text, number, tick));
        }
    }

    /// <summary>
    /// Initializers run before the constructor's body, which already adds to this row.
    /// </summary>
    public SceneObject Root { get; } = Pieces.Row("Steps", 7).Sized(AccountPieces.SideWidth, 40);

    public void Name(params string?[] names)
    {
        // Zip stops at the shorter list: surplus names are ignored, and steps without a name keep
        // their label.
        foreach (((_, Label label, _, _), string? name) in steps.Zip(names))
            label.Text = name ?? "";
    }

    /// <param name="present">Counted from 0.</param>
    public void Reach(int present)
    {
        // With three steps and present 1, step 0 has a tick, step 1 is highlighted with its
        // number, and step 2 has a quiet number. A present of 3 ticks all and highlights none.
        for (int i = 0; i < steps.Count; i++)
        {
            (Image ground, Label name, Label number, Image tick) = steps[i];
            (ground.Color, name.Color) = i == present ? (Palette.Ink, Palette.Paper) : (Palette.PaperInset, Palette.InkQuiet);
            (tick.Object.Active, number.Object.Active) = (i < present, i >= present);
        }
    }
}
