using System.Numerics;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>A card's place on a page. The card comes face down and turns over; a rare one trembles first, and keeps its light.</summary>
public sealed class AppearCardUnitView : View
{
    const float FlyTime = 0.2f, TurnTime = 0.12f, FlareTime = 0.3f;

    /// <summary>How far below its place a card arrives, and at which scale.</summary>
    const float ComesBelow = 60, ComesSmall = 0.4f;

    /// <summary>For each grade, the clip in which a card appears. The rarer it is, the longer it waits before it turns over.</summary>
    static readonly Clip[] clips = [.. new[] { 0, 0, 0.15f, 0.5f, 0.9f }.Select(Appearing)];

    public required CardLargeView card;
    public required ClipPlayer anim;

    /// <summary>The light lies behind all cards of the page, not only behind its own.</summary>
    public required SceneObject light;
    public required Image halo, rays;

    readonly List<SceneObject> forerunners = [];

    public bool IsAppearComplete => Object.Active && !anim.IsPlaying;

    public static AppearCardUnitView Build(float scale)
    {
        Vector2 size = CardPieces.LargeSize * scale;
        CardLargeView card = CardPieces.Large(scale);
        Image halo = Pieces.Picture("Halo", CardShine.Halo).Sized(2.5f * size.X, 2 * size.Y);
        Image rays = Pieces.Picture("Rays", CardArt.Rays).Sized(2.2f * size.Y, 2.2f * size.Y);
        rays.Object.Plays(Moves.RaysTurn);

        SceneObject turning = Pieces.Box("Card", Pieces.Picture("Back", CardArt.Back(size.X, size.Y)), Pieces.Box("Front", card));
        SceneObject unit = Pieces.Box("Unit", turning, Pieces.Picture("Flare", CardShine.Halo).Sized(2 * size.X, 1.7f * size.Y))
            .Sized(size.X, size.Y);
        return unit.Add(new AppearCardUnitView
        {
            card = card, anim = unit.Add<ClipPlayer>(), light = Pieces.Box("Light", halo, rays), halo = halo, rays = rays,
        });
    }

    static Clip Appearing(float suspense, int grade)
    {
        float turns = FlyTime + suspense, edgeOn = turns + TurnTime, end = edgeOn + FlareTime;
        float strength = CardShine.Strength((CardGrade)grade);
        return new Clip($"Appear{grade}", end)
            .Move("Card", (0, new Vector2(0, -ComesBelow), Easing.Out), (FlyTime, Vector2.Zero))
            .Write<Transform, Vector2>("Card", static (place, scale) => place.LocalScale = new Vector3(scale, 1),
                (0, new Vector2(ComesSmall), Easing.Out), (FlyTime, Vector2.One),
                (turns + 0.001f, new Vector2(1 + 0.1f * strength), Easing.In),
                (edgeOn, new Vector2(0.02f, 1.1f + 0.15f * strength), Easing.Overshoot), (end, Vector2.One))
            .Write<Transform, float>("Card", (place, time) =>
                place.LocalAngle = time > FlyTime && time < turns ? MathF.Sin(time * 60) * 5 * (time - FlyTime) : 0, (0, 0), (end, end))
            .Show("Card/Back", (0, true), (edgeOn, false))
            .Show("Card/Front", (0, false), (edgeOn, true))
            .Fade("Flare", (0, 0), (turns, 0), (edgeOn, 0.35f + 0.65f * strength, Easing.Out), (end, 0))
            .Write<AppearCardUnitView, float>("", static (unit, size) => unit.light.Transform.LocalScale = new Vector3(size, size, 1),
                (0, 0), (turns, suspense > 0 ? 0.75f : 0, Easing.Out), (edgeOn + 0.1f, 1.3f, Easing.InOut), (end, 1));
    }

    /// <summary>The point at which its card arrives, and the card's width there.</summary>
    public (Vec3 Place, float Width) Entrance =>
        (Transform.ToWorld(new Vec3(0, -ComesBelow, 0)), GetRectTransform.Size.X * ComesSmall);

    /// <summary>Takes a card that has flown out of the pack and waits at the entrance. Small packs send several.</summary>
    public void Expect(SceneObject card) => forerunners.Add(card);

    /// <summary>Sets the card, or none. It stays hidden until it is its turn.</summary>
    public void Refresh(CardLargeView.Params? p)
    {
        Object.Active = light.Active = false;
        forerunners.Clear();
        card.Refresh(p);
        card.HideSelectEffect();
        CardGrade grade = p is { isMaterialCard: false } ? p.tier : CardGrade.C;
        float strength = CardShine.Strength(grade);
        anim.Clip = clips[CardShine.Step(grade)];
        halo.Color = CardShine.ColorOf(grade).WithAlpha(0.15f + 0.85f * strength);
        halo.Transform.LocalScale = new Vector3(0.75f + 0.4f * strength);
        rays.Object.Active = strength >= CardShine.Strength(CardGrade.S);
        rays.Color = halo.Color.WithAlpha(0.9f * strength * strength);
        rays.Transform.LocalScale = new Vector3(0.3f + 0.8f * strength);
    }

    public void StartAppear()
    {
        Object.Active = light.Active = true;
        forerunners.ForEach(static card => card.Active = false);
        anim.Play();
    }

    /// <summary>Called when all cards of the page have appeared.</summary>
    public void StartLoop(bool isSelect)
    {
        if (isSelect)
            card.ShowSelectEffect();
        else
            card.ShowReflection();
    }
}
