using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Shows any part of its atlas: for bars that are cut at their value and pictures that scroll.</summary>
public sealed partial class UIDynamicSprite : UISprite
{
    Rect region, regionUV, ownPadding;
    bool isChosen;

    /// <summary>Whether the part stays when the picture changes. Otherwise the whole picture is shown again at the next check.</summary>
    public bool IsAdvanced { get; set; }

    /// <summary>The part that is shown, in the atlas's coordinates. Until it is set, that is the whole picture.</summary>
    public Rect OffsetRect
    {
        get
        {
            if (!isChosen)
                UpdateUVs(force: false);

            return region;
        }
        set
        {
            isChosen = true;
            Choose(value);
        }
    }

    public Rect RenderingRect => UIAtlas.MoveEdges(region, ownPadding);
    public Rect RenderingUV => ToTexture(RenderingRect);

    void Choose(Rect area)
    {
        if (region != area)
        {
            region = area;
            regionUV = ToTexture(area);
            isChanged = true;
        }
    }

    Rect ToTexture(Rect area) => atlas?.ToTexture(area) ?? area;

    /// <summary>Shows the whole picture.</summary>
    public void ResetUV() => OffsetRect = outer;

    public override void UpdateUVs(bool force)
    {
        base.UpdateUVs(force);
        if ((!IsAdvanced || !isChosen) && sprite is { } picture)
            Choose(picture.outer);
    }

    public override void MakePixelPerfect()
    {
        if (sprite is not { } picture)
            return;

        TakeSize(picture, mainTexture is null ? new(Transform.LocalScale.X, Transform.LocalScale.Y) : OffsetRect.Size * atlas!.pixelSize);
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (HasPicture)
            FillQuad(verts, uvs, cols, RenderingUV);
    }
}
