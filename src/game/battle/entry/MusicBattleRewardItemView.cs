/*
 * Draws one reward tier as a ticket, with the range of wins on its stub and the rewards to the
 * right of the fold. Build always makes three reward tiles, and Refresh shows or hides them, as
 * well as the crown and the ticket itself.
 */
using Glimmerix.League;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>A range of wins, and up to three rewards for it.</summary>
public sealed class MusicBattleRewardItemView : View
{
    public const float Height = 100;

    /// <summary>
    /// Stub is where the fold lies. The tiles start 16 after it, at 204, 292 and 380, so the last
    /// one ends at 460 and the view must be wider than that.
    /// </summary>
    const float TileSize = 80, Stub = 188;

    public sealed record Params(string winText, (WWWFile.DownloadPath? Icon, int Quantity)[] rewards);

    public required Image ground, crown;
    public required Label winText;
    public required GoodsTile[] icons;

    public static MusicBattleRewardItemView Build(float width)
    {
        var view = new MusicBattleRewardItemView
        {
            ground = Pieces.Shape("Ticket", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Filling(),
            crown = SeasonArt.Crown(36).MiddleAt(0, 1, Stub / 2, -20),
            winText = Text.Button().Named("Wins").Sized(Stub - 24, 48).At(0, 0.5f, 12, -2),
            icons =
            [
                .. Enumerable.Range(0, 3)
                    .Select(static place => GoodsTile.Tile(TileSize, Palette.Paper).At(0, 0.5f, Stub + 16 + place * (TileSize + 8))),
            ],
        };
        view.ground.Object.With([Marks.Fold(Height - 24, Palette.Ink).MiddleAt(0, 0.5f, Stub), view.crown, view.winText, .. view.icons]);
        return Pieces.Box("Tier", view.ground).Sized(width, Height).Add(view);
    }

    /// <param name="p">Null leaves its place empty.</param>
    public void Refresh(Params? p, bool isBest)
    {
        // Only the ticket is hidden. The box around it stays, so the view keeps its place in the
        // row and can be filled again later.
        ground.Object.Active = p != null;
        if (p == null)
            return;

        ground.Color = isBest ? LeaguePieces.Own : Palette.PaperInset;
        crown.Object.Active = isBest;
        winText.Text = p.winText;
        // Pairs stop at the shorter side: a fourth reward is not shown, and a tile without an
        // entry stays as it was. An unused place is hidden by an entry with a null icon.
        foreach ((GoodsTile tile, (WWWFile.DownloadPath? icon, int quantity)) in icons.Zip(p.rewards))
        {
            tile.Object.Active = icon != null;
            if (icon != null)
                tile.Show(icon, quantity);
        }
    }
}
