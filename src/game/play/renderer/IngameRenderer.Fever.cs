using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>The left rail shows the life. The right one shows the fever, with a part for each level.</summary>
public sealed partial class IngameRenderer
{
    const float FeverFadeTime = 1.5f, LevelUpSec = 0.4f, MissBlinkSec = 0.16f;

    /// <summary>If less than this part of the life is left, a red light blinks behind its gauge.</summary>
    const float SirenLife = 0.3334f;

    public static readonly Color LifeColor = Color.Parse("4EE0A8");

    /// <summary>The effects of each level. The gauge of the first one is the life.</summary>
    public FeverFx[] FeverFxs = [];

    public UIBatchSpriteSorter ParticleBatchSorter = null!;

    /// <summary>After a miss, the lost life stays visible on the rail for a moment.</summary>
    public RailGauge LifeGaugeEraseBack = null!;

    public UICache GaugeSiren = null!;

    /// <summary>Badges and marks, which only plays with life and fever have.</summary>
    public UICache[] GaugeLabels = [];

    public UINumber LifePercent = null!;
    public UISprite Heart = null!, FeverText = null!;

    /// <summary>The flame beside the level's name.</summary>
    public UICache TopRaveTextLoopAnim = null!;

    /// <summary>The light behind the disc, and the two lights that move up the rails.</summary>
    public UISprite StageGlow = null!;

    public UISprite[] RailLights = [];
    public Transform DiscFace = null!;

    float levelUpAt = float.MinValue, missAt = float.MinValue, darkness, glow;
    int discTurns;

    public int FeverLevel { get; private set; }

    FeverFx FeverFxSelected => FeverFxs[FeverLevel];

    void ClearFever()
    {
        foreach (FeverFx level in FeverFxs)
            level.Init();
        (FeverLevel, discTurns) = ((int)IngameView.FEVER.LifeGauge, 0);
        RenderFeverAndLifeGauge((int)IngameView.FEVER.Begin, 0, force: true);
        (darkness, glow) = (FeverFxSelected.BgAlpha, FeverFxSelected.Glow);
    }

    /// <param name="gaugeValue">From 0 to 1: the life at level 0, otherwise the progress to the next level.</param>
    /// <param name="force">Whether everything changes at once instead of fading.</param>
    public void RenderFeverAndLifeGauge(int feverLevel, float gaugeValue, bool force)
    {
        if (feverLevel != FeverLevel)
            Select(feverLevel, force ? 0 : FeverFadeTime);
        FeverFxSelected.Gauge.Set(gaugeValue, force);
        LifeGaugeEraseBack.Set(feverLevel == 0 ? gaugeValue : 1, force || feverLevel != 0);
        LifePercent.Value = (uint)Math.Ceiling(Math.Round(IngameView.CurrentLifeGaugeNormalized * 100, 3));
        GaugeSiren.AnimationPlayAndShow(IngameView.CurrentLifeGaugeNormalized < SirenLife, isRewind: false);
    }

    void Select(int feverLevel, float fadeTime)
    {
        for (int level = 0; level < FeverFxs.Length; level++)
            if (level != feverLevel)
                FeverFxs[level].Leave(isPassed: level < feverLevel, fadeTime);

        bool hasBonus = feverLevel > (int)IngameView.FEVER.Begin;
        if (hasBonus)
            ShowTopRaveBonus();
        else
            HideTopRaveBonus(force: false);
        if (hasBonus && feverLevel > FeverLevel)
            (levelUpAt, discTurns) = (Now, discTurns + 1);

        FeverLevel = feverLevel;
        FeverFx selected = FeverFxSelected;
        selected.SetFocus(fadeTime);
        FeverText.spriteName = selected.TextSpriteName;
        TopRaveTextLoopAnim.DefaultAnimState!.Speed = selected.TextAnimSpeed;
        TopRaveTextLoopAnim.AnimationPlayAndShow(true, TopRaveTextLoopAnim.DefaultAnimState.Length / 2);
        foreach (LaneFx lane in Lanes)
            lane.PressBeamColor = selected.PressBeamColor;
    }

    void UpdateFever()
    {
        float missing = 1 - FeverFxSelected.ForceAlpha;
        foreach (FeverFx level in FeverFxs)
            level.Update(ParticleBatchSorter);
        ParticleBatchSorter.EndUpdate();
        LifeGaugeEraseBack.Update();

        Color life = GaugeSiren.IsActive ? Palette.Coral : LifeColor;
        Heart.color = life;
        FeverFxs[0].Gauge.Bar.color = Color.Lerp(Color.White, life, (Now - missAt) / MissBlinkSec);

        // The background darkens together with the level's lights. The glow changes at once.
        float part = missing > 0 ? 1 - (1 - FeverFxSelected.ForceAlpha) / missing : 1;
        darkness = float.Lerp(darkness, FeverFxSelected.BgAlpha, part);
        glow = float.Lerp(glow, FeverFxSelected.Glow, Math.Min(1, 8 * Clock.Delta));
        Darken(darkness);
        StageGlow.alpha = glow;

        float turned = Math.Min(1, (Now - levelUpAt) / LevelUpSec);
        DiscFace.LocalAngle = -180 * (discTurns - 1 + Easing.Out.At(turned));
        for (int side = 0; side < RailLights.Length; side++)
        {
            float nearness = float.Lerp(StageArt.GaugeFoot, StageArt.GaugeHead, turned);
            Vector2 place = Track.Rails.SampleTopToBottom(side, nearness);
            RailLights[side].PlacedAt(place.X, place.Y).Sized(new Vector2(70 + 130 * nearness)).Object.Active = turned < 1;
        }
    }
}
