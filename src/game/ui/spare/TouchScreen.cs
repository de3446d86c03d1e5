namespace Glimmerix.Ui;

/// <summary>The effect that shows where the player touches the screen.</summary>
public sealed class TouchScreen : View
{
    public ParticleEngine? system;
    public Camera? cam;
}

/// <summary>Marks a scroll view that is animated by its scene.</summary>
public sealed class ScrollAnimation : Component;
