using System.Numerics;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>A group's emblem, aligned to one of nine points of its box. <see cref="Faces.Emblem"/> builds one.</summary>
public sealed class Emblem : View
{
    public enum DIRECTION { Center, LeftTop, Left, LeftBottom, Bottom, RightBottom, Right, RightTop, Top }

    /// <summary>Shown if there is no emblem.</summary>
    public Texture? emblemTexture;
    public required RawImage emblem;
    public DIRECTION direction;

    public void UpdateEmblem(WWWFile.DownloadPath? path, DIRECTION direction = DIRECTION.Center)
    {
        if (path != null)
        {
            URLsControl.SetCdnTexture(emblem, path, emblemTexture, (_, _) => Fit(), autoSize: true, autoEnabled: true);
        }
        else
        {
            WWWManaged.Cancel(emblem);
            (emblem.Texture, emblem.Enabled) = (emblemTexture, true);
            emblem.TakeNativeSize();
            Fit();
        }

        SetPivotAndAnchors(direction);
    }

    // The files are larger than the places where emblems are shown, so they are scaled to the box.
    void Fit()
    {
        if (emblem.Texture is not { } picture)
            return;

        Vector2 size = new(picture.Width, picture.Height), room = Object.Rect!.Size / size;
        emblem.Object.Rect!.SizeDelta = size * Math.Min(room.X, room.Y);
    }

    public void SetPivotAndAnchors(DIRECTION direction)
    {
        this.direction = direction;
        RectTransform rect = emblem.Object.Rect!;
        rect.Pivot = rect.AnchorMin = rect.AnchorMax = direction switch
        {
            DIRECTION.Center => new Vector2(0.5f, 0.5f),
            DIRECTION.LeftTop => new Vector2(0, 1),
            DIRECTION.Left => new Vector2(0, 0.5f),
            DIRECTION.Bottom => new Vector2(0.5f, 0),
            DIRECTION.RightBottom => new Vector2(1, 0),
            DIRECTION.Right => new Vector2(1, 0.5f),
            DIRECTION.RightTop => new Vector2(1, 1),
            DIRECTION.Top => new Vector2(0.5f, 1),
            _ => Vector2.Zero,
        };
    }

    protected override void Destroying() => emblem.Live()?.Texture = null;
}
