/*
 * Draws a texture with a material that is chosen in one of two ways. Without batching, the widget
 * has a material of its own or one that was assigned; with batching, it holds a counted record of
 * TextureBatchData. Changes of texture go through ChooseMaterial, which swaps the material and the
 * record together, and Destroying gives the last record back.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Shows a whole texture, or a part of it, for pictures that are in no atlas.</summary>
public sealed partial class UITexture : UIWidget
{
    /// <summary>The index of the tag that stores the loading of the texture.</summary>
    internal const int LoadTag = 1;

    const string PlainShader = "Unlit/Texture";

    Rect ownRect = Rect.Unit;
    Shader? ownShader;
    Texture? texture;
    bool isBatched;
    Material? dynamicMaterial;
    TextureBatchData? batch;

    public Shader? shader
    {
        // Reads the base property, so that asking for the shader doesn't create a material.
        get => ownShader ?? base.material?.Shader ?? Shader.Find(PlainShader);
        set
        {
            if (ownShader == value)
                return;

            ownShader = value;
            // The present material is changed in place, even if it was assigned from outside. A
            // shared one would change for its other users too, so batching takes another record
            // instead.
            if (!isBatched && base.material is { } shown)
                shown.Shader = value ?? Shader.Find(PlainShader)!;
            else
                ChooseMaterial();
        }
    }

    public override Material? material
    {
        get
        {
            if (base.material is null)
                ChooseMaterial();

            return base.material;
        }
        set
        {
            if (base.material == value)
                return;

            // A material without a texture, or null, clears the texture when batched, but
            // otherwise leaves the present one.
            texture = value?.MainTexture ?? (isBatched ? null : texture);
            ownShader = value?.Shader;
            if (isBatched)
            {
                ChooseMaterial();
                return;
            }

            // Forgets the widget's own material, so a later ChooseMaterial makes a new one.
            dynamicMaterial = null;
            base.material = value;
        }
    }

    public override Texture? mainTexture
    {
        get => texture;
        set
        {
            if (texture == value)
                return;

            (texture, isChanged) = (value, true);
            ChooseMaterial();
        }
    }

    /// <summary>Takes a material that draws the texture with the shader: one of its own or the shared one.</summary>
    void ChooseMaterial()
    {
        Shader drawn = ownShader ?? Shader.Find(PlainShader)!;
        TextureBatchData? before = batch;
        // The new record is opened before the old one is closed. If both have the same key, the
        // count goes from 1 to 2 and back, and the material stays in the map.
        batch = isBatched ? TextureBatchData.Open(texture, drawn) : null;
        if (batch != null)
        {
            dynamicMaterial = null;
            base.material = batch.SharedMaterial;
        }
        else
        {
            dynamicMaterial ??= new Material(drawn, Object.Name);
            (dynamicMaterial.Shader, dynamicMaterial.MainTexture) = (drawn, texture);
            base.material = dynamicMaterial;
        }

        TextureBatchData.Close(before);
    }

    /// <summary>Sets the size to that of the visible part.</summary>
    public override void MakePixelPerfect()
    {
        // A texture 256 pixels wide, of which a width of 0.5 is shown, gets a scale of 128.
        if (texture != null)
            Transform.LocalScale = new Vector3(texture.Width * ownRect.Width, texture.Height * ownRect.Height, 1);

        base.MakePixelPerfect();
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (texture is { IsUnloaded: false })
            FillQuad(verts, uvs, cols, ownRect);
        else if (uiTag[LoadTag] is not IWaitable { IsDone: false })
            TellMissing("texture");
    }

    protected override void Destroying()
    {
        base.Destroying();
        TextureBatchData.Close(batch);
        // Cleared so that the same record can't be closed twice, which would take away another
        // widget's reference.
        batch = null;
    }
}
