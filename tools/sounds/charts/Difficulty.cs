namespace Glimmerix.Sounds;

/// <summary>How the charts of one difficulty differ from others.</summary>
/// <param name="Notes">How many play notes a song of ordinary density should get.</param>
/// <param name="TuneShare">
/// How much of them the tune may take. With more than 1, a chart rather has some more notes than leave out what is sung.
/// </param>
/// <param name="Gap">The fewest seconds from one press to the next.</param>
/// <param name="HoldFrom">What is sung for so many seconds is held.</param>
/// <param name="TwinBars">A long note that closes so many bars is held with both hands; 0 for never.</param>
sealed record Difficulty(
    string Name, string Column, int Lanes, int Notes, double TuneShare, int Hands, double Gap, double HoldFrom, int TwinBars)
{
    public static readonly Difficulty Easy =
        new("easy", "easyPatternCount", 4, 100, TuneShare: 1.3, Hands: 1, Gap: 0.36, HoldFrom: 0.85, TwinBars: 0);
    public static readonly Difficulty Normal =
        new("normal", "normalPatternCount", 7, 200, TuneShare: 0.9, Hands: 2, Gap: 0.17, HoldFrom: 0.7, TwinBars: 8);
    public static readonly Difficulty Hard =
        new("hard", "hardPatternCount", 13, 350, TuneShare: 1, Hands: 2, Gap: 0.11, HoldFrom: 0.7, TwinBars: 4);

    /// <summary>In a battle, items are attached to single notes, so there are few long ones.</summary>
    public static readonly Difficulty Battle =
        new("battle", "musicBattlePatternCount", 7, 240, TuneShare: 0.9, Hands: 2, Gap: 0.16, HoldFrom: 1.2, TwinBars: 0);

    public static readonly Difficulty[] All = [Easy, Normal, Hard, Battle];

    /// <summary>The channels from one lane to the next.</summary>
    public int Step => 2 * Move.Middle / (Lanes - 1);

    /// <summary>Whether the second voice is always answered, and runs may hurry and end in a flick over the neighbouring lanes.</summary>
    public bool Flourishes => Lanes == 13;
}
