using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A title in one line. If it is too wide, it scrolls through again and again, beginning with its start.</summary>
public sealed partial class FlowTitle : View, IEachFrame
{
    public Label firstText = null!, secondText = null!;

    /// <summary>The width up to which a title doesn't scroll.</summary>
    public float limitWidth;

    /// <summary>The gap between the two copies, or a fixed distance of the second copy from the first.</summary>
    public float textDistance, textManualDistance;
    public bool isManualDistance;

    /// <summary>The seconds before the title starts to scroll, and its speed in units for each second.</summary>
    public float waitTime, movespeed;

    /// <summary>Whether a title that doesn't scroll is centred. A centred text sets this.</summary>
    public bool isCenterText;

    public Vector3 userDirection = -Vector3.UnitX;
    public Vector3 regenPos;
    public Vector2 leftPivot = new(0, 0.5f), centerPivot = new(0.5f, 0.5f);

    /// <summary>The first copy's position at the start, and the second copy's distance from it.</summary>
    float start, secStart;

    float t;

    /// <summary>Whether the title is too wide, so that it scrolls.</summary>
    public bool FlowAnimationOn { get; private set; }

    public void SetText(string text)
    {
        isCenterText |= firstText.Align == TextAlign.Center;
        Place(firstText, text, TextAlign.Left, leftPivot, 0);
        float width = firstText.WantedWidth;
        FlowAnimationOn = width > limitWidth;
        secondText.Object.Active = FlowAnimationOn;
        if (!FlowAnimationOn)
        {
            if (isCenterText)
                Place(firstText, text, TextAlign.Center, centerPivot, limitWidth / 2);

            return;
        }

        // Arabic starts at the right, and scrolls to the right.
        (t, secStart) = (0, isManualDistance ? textManualDistance : width + textDistance);
        (start, secStart) = firstText.Lines.IsRightToLeft ? (limitWidth - width, -secStart) : (0, secStart);
        regenPos = new Vector3(start + secStart, 0, 0);
        Place(firstText, text, TextAlign.Left, leftPivot, start);
        Place(secondText, text, TextAlign.Left, leftPivot, regenPos.X);
    }

    static void Place(Label label, string text, TextAlign align, Vector2 pivot, float x)
    {
        (label.Text, label.Align) = (text, align);
        RectTransform rect = label.Object.Rect!;
        (rect.Pivot, rect.AnchoredPosition) = (pivot, new Vector2(x, 0));
    }

    public void SetColor(Color color) => (firstText.Color, secondText.Color) = (color, color);

    public void EachFrame()
    {
        if (!FlowAnimationOn || AppEvents.IsPaused)
            return;

        t += Clock.Delta;
        if (t < waitTime)
            return;

        Move(firstText.Object.Rect!);
        Move(secondText.Object.Rect!);
    }

    void Move(RectTransform copy)
    {
        Vector3 way = Vector3.Transform(userDirection, copy.LocalRotation) * movespeed * Clock.Delta * Math.Sign(secStart);
        float x = copy.AnchoredPosition.X + way.X;
        bool isThrough = (x - start) / secStart <= -1;
        copy.AnchoredPosition = new Vector2(isThrough ? regenPos.X : x, regenPos.Y);
    }
}
