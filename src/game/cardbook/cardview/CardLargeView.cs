using System.Numerics;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>A large card with all its parts: emblem, theme, name, and a background that may be animated.</summary>
public sealed class CardLargeView : CardView, IEachFrame
{
    public new sealed class Params : CardView.Params
    {
        public WWWFile.DownloadPath? emblemPath, themePath, artistPath, backgroundPath;
        public List<WWWFile.DownloadPath>? backgroundAnimPathList;

        /// <summary>Seconds for one pass through all frames.</summary>
        public double backgroundAnimTime;

        /// <summary>How far each caption is moved from its usual place.</summary>
        public Vector2 emblemPosition, namePosition, themePosition;

        public bool isGray;
    }

    /// <summary>Captions. Each is centred in a box at its usual place.</summary>
    public RawImage emblem = null!, themeName = null!, artistName = null!;
    public RawImage background = null!, backgroundAnim = null!;
    public ClipPlayer selectEffect = null!;
    public SceneObject particle = null!, halo = null!;

    Params? animated;
    int animIndex;
    double animTime;

    protected override Vector2 BasicSize => CardPieces.LargeSize;
    protected override Vector2 MaterialSize => new(270, 360);
    protected override RawImage[] Pictures => [photo, tier, emblem, themeName, artistName, background, backgroundAnim];

    public override void Hide()
    {
        base.Hide();
        animated = null;
    }

    /// <summary>Lights the card up. The rarer it is, the brighter.</summary>
    public void ShowSelectEffect()
    {
        CardGrade grade = paramBuffer?.tier ?? CardGrade.NON;
        selectEffect.Object.Active = grade is >= CardGrade.A and <= CardGrade.R;
        if (selectEffect.Object.Active)
            selectEffect.Play(CardArt.SelectEffectName(grade));
        particle.Active = grade == CardGrade.R;
        halo.Active = true;
    }

    /// <summary>Ends the rays and the sparkles. The glow stays.</summary>
    public void HideSelectEffect() => selectEffect.Object.Active = particle.Active = false;

    public void EachFrame()
    {
        if (animated is not { backgroundAnimPathList: { } frames })
            return;

        double frameTime = animated.backgroundAnimTime / frames.Count;
        if ((animTime += Clock.UnscaledDelta) < frameTime)
            return;

        animTime -= frameTime;
        animIndex = (animIndex + 1) % frames.Count;
        Load(backgroundAnim, frames[animIndex]);
    }

    protected override Sprite Stars(CardView.Params p) => CardArt.Stars(p.tier, p.level, p.maxLevel, onNight: false);

    protected override void OnRefresh(CardView.Params record)
    {
        base.OnRefresh(record);
        var p = (Params)record;
        SetGray(p.isGray);
        if (p.isMaterialCard)
            return;

        Load(emblem, p.emblemPath, takesSize: false);
        Load(themeName, p.themePath);
        Load(artistName, p.artistPath);
        Load(background, p.backgroundPath);
        emblem.Object.Rect!.AnchoredPosition = p.emblemPosition;
        themeName.Object.Rect!.AnchoredPosition = p.themePosition;
        artistName.Object.Rect!.AnchoredPosition = p.namePosition;
        if (p.backgroundAnimPathList is { Count: > 0 })
        {
            animated = p;
            animIndex = 0;
            animTime = 0;
        }
    }
}
