/*
 * Resizes ConvertTransform around a target when ConvertImageSize is called, so a later change of
 * the target needs another call.
 */
namespace Glimmerix.Lobby;

/// <summary>Enlarges a frame if the rectangle in it has become wider or higher than the frame.</summary>
public sealed class TargetImageSizeConvert : Component
{
    public RectTransform? TargetTransform { get; set; }
    public RectTransform? ConvertTransform { get; set; }
    public bool WidthConvert { get; set; }
    public bool HeightConvert { get; set; }
    public int PaddingWidthValue { get; set; }
    public int PaddingHeightValue { get; set; }
    public int DefaultWidthValue { get; set; }
    public int DefaultHeightValue { get; set; }

    public void ConvertImageSize(RectTransform? target)
    {
        // Null means the last target, which is remembered. Without a target or a frame nothing
        // changes.
        if ((TargetTransform = target ?? TargetTransform) is not { } inner || ConvertTransform is not { } frame)
            return;

        float width = inner.Size.X * (float)inner.LocalScale.X + PaddingWidthValue;
        float height = inner.Size.Y * (float)inner.LocalScale.Y + PaddingHeightValue;
        // An axis that is off or within its default keeps the frame's current size, so a widened
        // frame doesn't shrink back.
        frame.Resize(
            WidthConvert && width > DefaultWidthValue ? width * (float)frame.LocalScale.X : frame.Size.X,
            HeightConvert && height > DefaultHeightValue ? height * (float)frame.LocalScale.Y : frame.Size.Y);
    }
}
