/*
 * Reuses the league's trophy piece: Build swaps in the arena's cup and keeps the piece's own
 * label, which SetTrophy later writes to.
 */
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The arena's cup, with the name of its class below it.</summary>
public sealed class ArenaClassView : View
{
    public required Label className;

    public static ArenaClassView Build(float size)
    {
        LeagueClassView cup = LeaguePieces.Trophy(size, Palette.Paper);
        cup.trophy!.Sprite = LeagueArt.ArenaTrophy(size);
        cup.UseLight = true;
        return cup.Object.Add(new ArenaClassView { className = cup.className! });
    }

    /// <summary>
    /// Changes only the name; the cup drawn in Build stays the same for each class.
    /// </summary>
    public void SetTrophy(ArenaWeeklyClass arenaClass) => className.Text = ArenaControl.GetArenaClassName(arenaClass);
}
