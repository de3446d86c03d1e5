using System.Numerics;
using Glimmerix.App;

namespace Glimmerix.Ui;

/// <summary>A title in one line. One that is too wide runs through, followed by itself.</summary>
public sealed class FlowTitle : View, IEachFrame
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

    float t, secStart;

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

        (t, secStart) = (0, isManualDistance ? textManualDistance : width + textDistance);
        regenPos = new Vector3(secStart, 0, 0);
        Place(secondText, text, TextAlign.Left, leftPivot, secStart);
    }

    static void Place(Label label, string text, TextAlign align, Vector2 pivot, float x)
    {
        (label.Text, label.Align) = (text, align);
        RectTransform rect = label.Object.Rect!;
        (rect.Pivot, rect.AnchoredPosition) = (pivot, new Vector2(x, 0));
    }

    public void SetColor(Color color) => (firstText.Color, secondText.Color) = (color, color);

    public void SetAlpha(float alpha)
    {
        firstText.SetAlpha(alpha);
        secondText.SetAlpha(alpha);
    }

    public void EachFrame()
    {
        if (!FlowAnimationOn || SystemControl.IsPaused)
            return;

        t += Clock.Delta;
        if (t < waitTime)
            return;

        Move(firstText.Object.Rect!);
        Move(secondText.Object.Rect!);
    }

    void Move(RectTransform copy)
    {
        Vector3 way = Vector3.Transform(userDirection, copy.LocalRotation) * movespeed * Clock.Delta;
        float x = copy.AnchoredPosition.X + way.X;
        copy.AnchoredPosition = new Vector2(x <= -secStart ? regenPos.X : x, regenPos.Y);
    }
}
