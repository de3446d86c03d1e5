using System.Numerics;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>
/// The base of all cards on the screen, with picture, frame and level. It only draws its record. <see cref="CardPieces"/> builds cards, and
/// <see cref="ViewControl"/> makes their records.
/// </summary>
public abstract partial class CardView : View
{
    public class Params
    {
        public WWWFile.DownloadPath? photoPath, tierPath;

        /// <summary>NON means that there is no card.</summary>
        public CardGrade tier;

        public bool isRCard, useReflection, isMaterialCard;

        /// <summary>A level of 0 isn't shown.</summary>
        public int maxLevel, level;
    }

    /// <summary>The server's frames and captions have this many pixels for each unit.</summary>
    const float PixelsPerUnit = 2;

    static readonly Material gray = new(Shader.Find("UI/Gray")!, "Gray card");

    /// <summary>The card's back. It is shown until the picture is loaded, and if it can't be loaded.</summary>
    public Image back = null!;

    /// <summary>The frame for a card without a grade.</summary>
    public Image plainFrame = null!;

    public RawImage photo = null!, tier = null!;
    public Image starLevel = null!;

    /// <summary>The level of an R card as a number, since it has too many levels for stars.</summary>
    public SceneObject numberLevel = null!;
    public Label levelText = null!;

    /// <summary>The glow behind an R card, and the sparkles in front of it.</summary>
    public SceneObject[] effect = [];
    public SceneObject reflection = null!;

    /// <summary>The record that the caller has passed, not a copy.</summary>
    protected Params? paramBuffer;

    public bool UseReflection { get; set; }
    public bool PhotoVisible => photo.Object.Active;
    public bool TierVisible => tier.Object.Active || plainFrame.Object.Active;
    public bool EffectVisible { get => effect[0].Active; set => Array.ForEach(effect, part => part.Active = value); }

    protected abstract Vector2 BasicSize { get; }

    /// <summary>The size of the frame for material cards, including the light around it.</summary>
    protected abstract Vector2 MaterialSize { get; }

    protected virtual RawImage[] Pictures => [photo, tier];

    /// <summary>Shows a card. Without a record or a picture, its back is shown.</summary>
    public void Refresh(Params? p)
    {
        paramBuffer = p;
        Hide();
        back.Object.Active = true;
        if (p?.photoPath != null)
            OnRefresh(p);
    }

    /// <summary>Hides the parts of the card, but not its object. Pictures that are still loading are ignored.</summary>
    public override void Hide()
    {
        foreach (RawImage picture in Pictures)
        {
            WWWManaged.Cancel(picture);
            (picture.Object.Active, picture.Texture) = (false, null);
        }

        back.Object.Active = plainFrame.Object.Active = starLevel.Object.Active = numberLevel.Active = false;
        EffectVisible = UseReflection = false;
        HideReflection();
    }

    /// <summary>Lets a light move over the card from time to time, if its grade is high enough.</summary>
    public void ShowReflection() => reflection.Active = UseReflection;
    public void HideReflection() => reflection.Active = false;

    protected virtual void OnRefresh(Params p)
    {
        photo.Object.Rect!.Resize(p.isMaterialCard ? MaterialSize : BasicSize);
        URLsControl.SetCdnTexture(photo, p.photoPath, handleResult: (isLoaded, picture) =>
        {
            (photo.Object.Active, back.Object.Active) = (isLoaded, !isLoaded);
            if (picture != null)
                photo.Uv = CardArt.PoseOf(p.tier, picture);
        });
        if (p.isMaterialCard)
            return;

        plainFrame.Object.Active = p.tierPath == null;
        Load(tier, p.tierPath);
        if (p is { level: > 0, isRCard: true })
        {
            numberLevel.Active = true;
            levelText.Text = $"Lv. {p.level}";
        }
        else if (p is { level: > 0, tier: >= CardGrade.C and < CardGrade.R })
        {
            (starLevel.Object.Active, starLevel.Sprite) = (true, Stars(p));
        }

        EffectVisible = p.isRCard && !Setting.IsLowQuality;
        UseReflection = p.useReflection && !Setting.IsLowQuality;
    }

    protected abstract Sprite Stars(Params p);

    /// <summary>Dims the picture, as that of a card that the player doesn't own.</summary>
    protected void SetGray(bool isGray)
    {
        photo.Material = isGray ? gray : null;
        photo.Color = Color.White.WithAlpha(isGray ? 0.5f : 1);
    }

    /// <summary>Shows a picture as soon as it is loaded, either in its own size or in that of its place.</summary>
    protected static void Load(RawImage target, WWWFile.DownloadPath? path, bool takesSize = true)
    {
        if (path == null)
            return;

        URLsControl.SetCdnTexture(target, path, handleResult: (isLoaded, texture) =>
        {
            target.Object.Active = isLoaded;
            if (takesSize && texture != null)
                target.Object.Rect!.Resize(new Vector2(texture.Width, texture.Height) / PixelsPerUnit);
        });
    }

    protected override void Destroying()
    {
        foreach (RawImage picture in Pictures)
        {
            WWWManaged.Cancel(picture);
            picture.Texture = null;
        }
    }
}
