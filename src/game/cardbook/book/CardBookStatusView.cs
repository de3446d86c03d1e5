/*
 * Draws a grade mark inside a ring that fills clockwise as the gauge goes from 0 to 1. Make builds
 * all the parts once, with one mark for each grade, and Refresh then switches them on or off to
 * match a Param. SetGauge sets only the ring and can be called alone. The radius computed in Make
 * is kept, because SetGauge needs it to place the moving end.
 */
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Ui;
using static System.FormattableString;

namespace Glimmerix.CardBooks;

/// <summary>The grade of a group's page, in a ring that shows the progress to the next one. Grade R has levels.</summary>
public sealed class CardBookStatusView : View
{
    /// <summary>
    /// The index is the number of the grade, so the order has to follow CardGrade.
    /// </summary>
    static readonly Color[] ringColors = [.. new[] { "566088", "0E7A66", "2150C4", "D97F00", "B0246E", "566088" }.Select(Color.Parse)];

    public sealed class Param
    {
        public int grade, level;
        public bool isRGrade, isMaxLevel, useEffect;
        public float gauge;

        /// <summary>
        /// useEffect is not set here, so a status made this way shows no glow. A caller who wants
        /// it sets it on the result.
        /// </summary>
        public static Param Of(CardBookControl.GroupItem page)
        {
            CardGrade grade = page.GetGrade(isMe: false);
            return new Param
            {
                grade = (int)grade, isRGrade = grade == CardGrade.R, isMaxLevel = page.MyCardBookGradeInfo.isMaxLevel, level = page.Level,
                gauge = page.Gauge,
            };
        }
    }

    Image gauge = null!, tailStart = null!, tailEnd = null!;
    float radius;
    SceneObject[] grades = [];
    SceneObject levelBase = null!, effect = null!;
    Label level = null!;

    public static CardBookStatusView Make(float size)
    {
        // The radius runs to the middle of the stroke, so the ring stays inside the picture. For
        // size 116 the stroke is 11 and the radius 52.5, and the outer edge lies at 52.5 + 5.5 =
        // 58, half the size.
        float thick = MathF.Round(size / 11), radius = (size - thick) / 2;
        // Invariant keeps the decimal point. In a culture that writes a comma, 52.5 would become
        // 52,5 and break the markup.
        Sprite ring = VectorArt.Paint(Invariant(
            $"""<circle cx="{size / 2}" cy="{size / 2}" r="{radius}" fill="none" stroke="#FFFFFF" stroke-width="{thick}"/>"""),
            size, size);
        var view = new CardBookStatusView
        {
            radius = radius, gauge = Pieces.Picture("Gauge", ring),
            tailStart = Pieces.Picture("Start", Shapes.Disc).Sized(thick, thick).MiddleAt(0.5f, 0.5f, 0, radius),
            tailEnd = Pieces.Picture("End", Shapes.Disc).Sized(thick, thick),
            effect = Pieces.Picture("Effect", Shapes.Glow).Sized(1.8f * size, 1.8f * size).Object,
            grades = [.. Enumerable.Range(0, (int)CardGrade.NON).Select(grade => Marks.Grade(grade, MathF.Round(size * 0.6f)))],
            level = Text.Number(size: 12, color: Palette.Paper, align: TextAlign.Center).Filling(),
        };
        (view.gauge.Kind, view.gauge.FillMethod) = (ImageKind.Filled, FillMethod.Round);
        view.levelBase = Pieces.Shape("Level", Shapes.Pill, ringColors[(int)CardGrade.R]).Sized(40, 18).At(0.5f, 0, 0, -4)
            .Object.With(view.level);
        return Pieces.Box("BookStatus", [view.effect, Pieces.Picture("Ring", ring, Palette.SandLip),
            view.gauge, view.tailStart, view.tailEnd, .. view.grades, view.levelBase])
            .Sized(size, size).Add(view);
    }

    public void Refresh(Param? p)
    {
        // Null means no grade. NON equals the number of marks, so no index matches it and all
        // marks stay hidden, with an empty ring.
        p ??= new Param { grade = (int)CardGrade.NON };
        for (int i = 0; i < grades.Length; i++)
            grades[i].Active = i == p.grade;

        levelBase.Active = p.isRGrade;
        level.Text = p.isMaxLevel ? "MAX" : Invariant($"{p.level}");
        effect.Active = p.isRGrade && p.useEffect && !Setting.IsLowQuality;
        // The clamp keeps a grade outside the list on the first or last colour, where an index
        // would throw.
        gauge.Color = tailStart.Color = tailEnd.Color = ringColors[Math.Clamp(p.grade, 0, ringColors.Length - 1)];
        SetGauge(p.gauge);
    }

    /// <summary>Fills the ring from the top. A part of it has round ends.</summary>
    public void SetGauge(float gauge)
    {
        this.gauge.FillAmount = gauge;
        // An empty ring would otherwise show a dot at the top, and a full one has no ends.
        tailStart.Object.Active = tailEnd.Object.Active = gauge is > 0 and < 1;
        (float x, float y) = MathF.SinCos(gauge * MathF.Tau);
        // Sine is x and cosine is y, so 0 lies at the top and the angle grows clockwise. A gauge
        // of 0.25 gives (1, 0), the right side of the ring.
        tailEnd.MiddleAt(0.5f, 0.5f, x * radius, y * radius);
    }
}
