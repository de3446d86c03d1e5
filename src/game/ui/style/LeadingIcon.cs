namespace Glimmerix.Ui;

/// <summary>Keeps an icon just before a centred text, however long that is. Both have the same parent.</summary>
sealed class LeadingIcon : Component, ILateFrame
{
    const float Gap = 8;

    public required Label Text { get; init; }

    public void LateFrame()
    {
        RectTransform icon = Object.Rect!, text = Text.Object.Rect!;
        float middle = (float)(text.LocalPosition.X - icon.LocalPosition.X) + text.Bounds.X + text.Size.X / 2;
        float way = middle - Text.Lines.Size.X / 2 - Gap - icon.Size.X / 2;
        if (Math.Abs(way) > 0.5f)
            icon.AnchoredPosition = icon.AnchoredPosition with { X = icon.AnchoredPosition.X + MathF.Round(way) };
    }
}
