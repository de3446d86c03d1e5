namespace Glimmerix.Ui.Kit;

/// <summary>Moves an object to a position. It starts quickly and slows down.</summary>
sealed class SpringPosition : Component, IEachFrame
{
    /// <summary>The strength for objects that return into their bounds.</summary>
    public const float BackStrength = 13;

    const double NearEnough = 0.01;

    Vec3 target;
    float strength;

    public static void Begin(SceneObject moving, Vec3 target, float strength)
    {
        SpringPosition spring = moving.GetOrAdd<SpringPosition>();
        spring.target = target;
        spring.strength = strength;
        spring.Enabled = true;
    }

    public void EachFrame()
    {
        Vec3 way = target - Transform.LocalPosition;
        bool isThere = way.Length < NearEnough;
        Transform.LocalPosition = isThere ? target : Transform.LocalPosition + way * (1 - Math.Exp(-strength * Clock.UnscaledDelta));
        Enabled = !isThere;
    }
}
