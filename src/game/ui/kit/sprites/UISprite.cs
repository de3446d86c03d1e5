using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Shows one picture of an atlas.</summary>
public class UISprite : UIWidget
{
    UIAtlas? ownAtlas;
    string name = "", lastName = "";
    UIAtlas.Sprite? shown;
    bool isSpriteSet;
    Rect ownOuter, ownOuterUV;

    /// <summary>Added to the edges of the picture's place in the atlas. This cuts the picture or shows more of its surroundings.</summary>
    public Rect OuterOffset;

    public UIAtlas? atlas
    {
        get => ownAtlas.Live();
        set
        {
            if (ownAtlas == value)
                return;

            ownAtlas = value;
            (shown, isSpriteSet) = (null, false);
            material = value?.spriteMaterial;
            if (value is null)
                return;

            if (name.Length == 0 && value.spriteList.Count > 0)
                sprite = value.spriteList[0];

            isChanged = true;
            UpdateUVs(force: true);
        }
    }

    /// <summary>The picture's name. One that the atlas doesn't have becomes that of its first picture.</summary>
    public string spriteName
    {
        get => name;
        set
        {
            if (name == value)
                return;

            name = value ?? "";
            shown = null;
            isSpriteSet = false;
            isChanged = true;
        }
    }

    /// <summary>The picture. If it is null, nothing is shown.</summary>
    public UIAtlas.Sprite? sprite
    {
        get
        {
            if (shown != null || atlas is not { } from || isSpriteSet)
                return shown;

            UIAtlas.Sprite? found = name.Length > 0 ? from.GetSprite(name) : null;
            if ((found ?? from.spriteList.FirstOrDefault()) is { } resolved)
                sprite = resolved;

            return shown;
        }
        set
        {
            if (shown != value)
                (isChanged, name) = (true, value?.name ?? "");

            (shown, isSpriteSet) = (value, true);
            material = value is null ? null : atlas?.spriteMaterial;
            if (isChanged && value != null)
                UpdateUVs(force: true);
        }
    }

    public Rect outer
    {
        get
        {
            UpdateUVs(force: false);
            return ownOuter;
        }
    }

    /// <summary>The picture's place on the texture, from 0 to 1.</summary>
    public Rect outerUV
    {
        get
        {
            UpdateUVs(force: false);
            return ownOuterUV;
        }
    }

    /// <summary>Widths of a frame that isn't stretched: sprites of the kit have none.</summary>
    public virtual Vector4 border => default;

    public override Material? material
    {
        get
        {
            if (base.material is null && (shown != null || !isSpriteSet) && atlas?.spriteMaterial is { } own)
            {
                base.material = own;
                UpdateUVs(force: true);
            }

            return base.material;
        }
    }

    /// <summary>The pivot's position, including the transparent margins that were cut off.</summary>
    public override Vector2 pivotOffset
    {
        get
        {
            if (sprite is not { } picture)
                return default;

            return new Vector2(
                pivot switch
                {
                    Pivot.TopLeft or Pivot.Left or Pivot.BottomLeft => picture.paddingLeft,
                    Pivot.TopRight or Pivot.Right or Pivot.BottomRight => -1 - picture.paddingRight,
                    _ => (picture.paddingLeft - 1 - picture.paddingRight) / 2,
                },
                pivot switch
                {
                    Pivot.TopLeft or Pivot.Top or Pivot.TopRight => -picture.paddingTop,
                    Pivot.BottomLeft or Pivot.Bottom or Pivot.BottomRight => picture.paddingBottom + 1,
                    _ => (picture.paddingBottom + 1 - picture.paddingTop) / 2,
                });
        }
    }

    /// <summary>Applies a change of the picture's place in the atlas.</summary>
    public virtual void UpdateUVs(bool force)
    {
        if (sprite is not { } picture || (!force && ownOuter == picture.outer) || atlas is not { IsMeasured: true } from)
            return;

        ownOuter = picture.outer;
        ownOuterUV = from.ToTexture(UIAtlas.MoveEdges(ownOuter, OuterOffset));
        isChanged = true;
    }

    public override void MakePixelPerfect()
    {
        if (sprite is not { } picture)
            return;

        UpdateUVs(force: false);
        Vector2 size = mainTexture is null
            ? new(Transform.LocalScale.X, Transform.LocalScale.Y) : atlas!.ToPixels(ownOuterUV).Size * atlas.pixelSize;
        TakeSize(picture, size);
    }

    private protected void TakeSize(UIAtlas.Sprite picture, Vector2 size)
    {
        size = new Vector2(MathF.Round(size.X), MathF.Round(size.Y));
        Transform.LocalScale = new Vector3(size, 1);
        Vector2 full = picture.FullSize(size);
        SnapPosition(full.X, full.Y);
    }

    protected override void OnStart()
    {
        if (atlas is null)
            TellMissing("atlas");
        else
            UpdateUVs(force: true);
    }

    protected override bool OnUpdate()
    {
        bool isRenamed = lastName != name;
        if (isRenamed)
        {
            // A picture that was set directly stays, if it has this name.
            if (!isSpriteSet || shown?.name != name)
                (shown, isSpriteSet) = (null, false);

            (isChanged, lastName) = (true, name);
        }

        UpdateUVs(force: false);
        return isRenamed;
    }

    /// <summary>Whether there is a picture to draw. If not, that is logged once.</summary>
    private protected bool HasPicture
    {
        get
        {
            if (mainTexture is null)
                TellMissing("texture");

            return mainTexture != null && sprite != null;
        }
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (HasPicture)
            FillQuad(verts, uvs, cols, ownOuterUV);
    }
}
