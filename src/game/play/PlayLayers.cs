namespace Glimmerix.Play;

/// <summary>The distances of the play's panels from the screen. Each panel has one atlas, and so takes one draw call.</summary>
public static class PlayLayers
{
    public const float Background = 90, Lights = 85, Stage = 80, Notes = 70, Hud = 60, Cards = 50, Labels = 40;

    /// <summary>The distance of what calibration, tutorial and battle put over the play.</summary>
    public const float Overlay = 30;

    public const float ThemeBonus = 20, ThemeCards = 15, Popups = 10, Countdown = 5;
}
