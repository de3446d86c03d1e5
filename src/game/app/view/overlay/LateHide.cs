namespace Glimmerix.App;

/// <summary>Hides an overlay two late frames after it was needed last. If it is needed again before, it doesn't flicker.</summary>
struct LateHide
{
    const int Frames = 2;

    int left;

    public void Begin() => left = Frames;
    public void Cancel() => left = 0;

    /// <summary>Whether the overlay has to be hidden now. Must be asked exactly once in every late frame.</summary>
    public bool IsDue => left > 0 && --left == 0;
}
