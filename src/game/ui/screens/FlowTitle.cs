using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A title in one line. One that is too wide begins with its beginning, then runs through, followed by itself.</summary>
public sealed partial class FlowTitle : View, IEachFrame
{
    public Label firstText = null!, secondText = null!;

    /// <summary>How wide a title that stands still may be.</summary>
    public float limitWidth;

    /// <summary>The gap between the two copies; or where the second one starts, whatever the title's width.</summary>
    public float textDistance, textManualDistance;
    public bool isManualDistance;

    /// <summary>Seconds before it sets off, and units a second.</summary>
    public float waitTime, movespeed;

    /// <summary>Whether a title that stands still is centred. Centred texts make it true.</summary>
    public bool isCenterText;

    public Vector3 userDirection = -Vector3.UnitX;
    public Vector3 regenPos;
    public Vector2 leftPivot = new(0, 0.5f), centerPivot = new(0.5f, 0.5f);

    /// <summary>Where the first copy stands in the beginning, and how far the second one is behind it, on the side it runs from.</summary>
    float start, secStart;

    float t;

    /// <summary>Whether the title is too wide to stand still.</summary>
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

        // Arabic begins at the right, and runs that way.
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
