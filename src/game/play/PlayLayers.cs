namespace Glimmerix.Play;

/// <summary>How far behind the screen the panels of a play stand, from the farthest. Each is one atlas, and so one draw call.</summary>
public static class PlayLayers
{
    public const float Background = 90, Lights = 85, Stage = 80, Notes = 70, Hud = 60, Cards = 50, Labels = 40;

    /// <summary>What calibration, tutorial and battle lay over the play.</summary>
    public const float Overlay = 30;

    public const float ThemeBonus = 20, ThemeCards = 15, Popups = 10, Countdown = 5;
}
