using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>The stage around the notes. It moves with the beat, and has the colour of the card in front.</summary>
public sealed partial class IngameRenderer
{
    /// <summary>How many seconds each side ball needs to go up its rail and back, and how far the right one is ahead.</summary>
    const float SideBallAnimTime_L = 10, SideBallAnimTime_R = 15, SideBallLead_R = 9;

    const float SwayDegrees = 8;

    public UITexture BG = null!;

    /// <summary>Shown if the background could not be loaded.</summary>
    public UISprite Sky = null!;

    /// <summary>The grounds of the rails, the lights on the road's edges, and their glow on the road. The left one comes first.</summary>
    public UISprite[] Sides = [], SideEffs = [], TrackGlows = [];

    public UISprite SideBallLeft = null!, SideBallRight = null!, BottomBar = null!, BottomBarEff = null!;

    /// <summary>Sparkles at the line's ends, for a card of grade S.</summary>
    public UICache CardBottomGold = null!;

    /// <summary>The lines across the road, one for every visible beat.</summary>
    public UISprite[] BeatLines = [];

    /// <summary>The rows of the crowd, the farthest first, and the light sticks with the angles at which they rest.</summary>
    public Transform[] CrowdRows = [];

    public (Transform Stick, float Angle)[] Sticks = [];

    float sideBallAnimStartTime;

    public void SetBackground(Texture? picture)
    {
        BG.mainTexture = picture;
        BG.Enabled = picture != null;
        Sky.Object.Active = picture is null;
    }

    public void SetCardTierColor(int frontTier)
    {
        const int GradeS = 3;
        int row = Math.Clamp(frontTier + 1, 0, GradeColors.CardTierColors.Length - 1);
        BottomBar.color = GradeColors.CardTierColors[row];
        Recolor(BottomBarEff, GradeColors.CardTierColorsEff[row]);
        for (int side = 0; side < Sides.Length; side++)
        {
            Sides[side].color = GradeColors.CardTierColorsDark[row];
            Recolor(SideEffs[side], GradeColors.CardTierColorsEff[row]);
            Recolor(TrackGlows[side], GradeColors.CardTierColorsGlow[row]);
        }

        CardBottomGold.SetActive(frontTier == GradeS);
        SideBallLeft.spriteName = SideBallRight.spriteName = GradeColors.SideBallSprNames[row];
        Recolor(JudgeCardFx, GradeColors.CardTierColorsEff[row]);
        foreach (UISprite digit in CardBonusDigits)
            Recolor(digit, GradeColors.CardTierColorsFont[row]);

        static void Recolor(UIWidget widget, Color color) => widget.color = color.WithAlpha(widget.alpha);
    }

    /// <summary>Draws the lights along the road's edges.</summary>
    public void RenderSide(float beat01)
    {
        // The beat is heard a little after the chart has it.
        float pulse = 0.5f + 0.5f * float.CosPi(2 * (beat01 - 0.15f));
        foreach (UISprite light in SideEffs)
            light.alpha = 0.3f + 0.45f * pulse;
        BottomBarEff.alpha = 0.16f + 0.16f * pulse;
        Place(SideBallLeft, 0, (Now - sideBallAnimStartTime) / SideBallAnimTime_L);
        Place(SideBallRight, 1, (Now - sideBallAnimStartTime + SideBallLead_R) / SideBallAnimTime_R);

        void Place(UISprite ball, int side, float rounds)
        {
            float nearness = Track.Rails.ToAcceleration((1 - Math.Abs(2 * (rounds % 1) - 1)) * 0.55f + 0.45f);
            Vector2 place = Track.Rails.SampleTopToBottom(side, nearness);
            ball.PlacedAt(place.X, place.Y).Sized(new Vector2((nearness * 0.5f + 0.5f) * (36 + 12 * pulse)));
        }
    }

    /// <param name="beat">How many beats have been heard.</param>
    /// <param name="beatsInView">How many beats a note is visible. 0 if no song is playing.</param>
    public void RenderBeat(float beat, float beatsInView)
    {
        float whole = MathF.Floor(beat), heat = Math.Max(0, FeverLevel - 1);
        for (int i = 0; i < BeatLines.Length; i++)
        {
            float nearness = beatsInView > 0 ? Track.Channels.ToAcceleration(1 - (whole + i - beat) / beatsInView) : 0;
            BeatLines[i].Object.Active = nearness is > Track.Farthest and < Track.Nearest;
            BeatLines[i].PlacedAt(0, Track.At(0, nearness).Y).Sized(new Vector2(2 * Track.Edge * nearness, 4));
            BeatLines[i].alpha = 0.3f * Math.Min(1, 2 * nearness);
        }

        // The crowd lands on the beat. The higher the fever, the higher it jumps.
        float jump = Math.Abs(float.SinPi(beat)) * (1.5f + 1.3f * heat);
        for (int row = 0; row < CrowdRows.Length; row++)
            CrowdRows[row].LocalPosition = new Vec3(0, jump * (row + 2) / 4);
        foreach ((Transform stick, float rest) in Sticks)
            stick.LocalAngle = rest + SwayDegrees * float.CosPi(beat);
        foreach (FeverFx level in FeverFxs)
            level.Sweep(beat);
    }

    /// <summary>Darkens the background by its own colour. A dark layer would have to be drawn over the whole screen.</summary>
    void Darken(float alpha) => BG.color = Sky.color = Color.Lerp(Color.White, Palette.Night, alpha);
}
