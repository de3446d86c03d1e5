namespace Glimmerix.App;

/// <summary>
/// An overlay that is no longer needed stays until the second late frame from then on. Whoever needs it again meanwhile finds it
/// where it was, and nothing flickers.
/// </summary>
struct LateHide
{
    const int Frames = 2;

    int left;

    public void Begin() => left = Frames;
    public void Cancel() => left = 0;

    /// <summary>To be asked once in every late frame: whether the time has come.</summary>
    public bool IsDue => left > 0 && --left == 0;
}
