/*
 * Shows the player's face, name, rank and rate on a card, with three tiles for battles won, drawn
 * and lost below. Build creates the tiles from the ranking row's Inks, so both places use the same
 * colours in the same order. Refresh only replaces texts and the face, pairing each tile with the
 * count at the same position.
 */
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>The player's place in the season, and their battles won, drawn and lost.</summary>
public sealed class MusicBattleMyView : View
{
    /// <param name="counts">Won, drawn and lost.</param>
    public sealed record Params(
        WWWFile.DownloadPath? profile, string nickname, string rank, string rate, (string Title, int Count)[] counts);

    public Profile profile = null!;
    public Label nickname = null!, rank = null!, rate = null!;
    public (Label Title, Label Count)[] counts = [];

    public static MusicBattleMyView Build(float width, float height)
    {
        const float TextStart = 148, Margin = 16, Between = 8;
        // For a card 380 wide, the texts get 380 - 148 - 16 = 216, and each tile gets (380 - 32 -
        // 16) / 3, about 110.7.
        float text = width - TextStart - Margin, tile = (width - 2 * Margin - 2 * Between) / 3;
        var view = new MusicBattleMyView
        {
            profile = Faces.Profile(104, Palette.Marigold).At(0, 1, 24, -18),
            nickname = Text.Button(align: TextAlign.Left).Named("Nickname").AsName().Sized(text, 28).At(0, 1, TextStart, -20),
            rank = Text.Header(color: Palette.Blue, align: TextAlign.Left).Named("Rank").Sized(text, 40).At(0, 1, TextStart, -50),
            rate = Text.Small(color: Palette.InkQuiet).Named("Rate").Sized(text, 24).At(0, 1, TextStart, -92),
        };
        SceneObject card = Tickets.Tile("My", width, height, view.profile, view.nickname, view.rank, view.rate);
        // Select passes the index of each colour as the tile's place. The spread runs Tile at once
        // for each colour, which also adds the tile to the card.
        view.counts = [.. MusicBattleRankingItemView.Inks.Select(Tile)];
        return card.Add(view);

        (Label, Label) Tile(Color ink, int place)
        {
            Label title =
                Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Title").Sized(tile - 12, 22).At(0.5f, 0, 0, 8);
            Label count = Text.Number(size: 34, color: ink, align: TextAlign.Center).Named("Count").Sized(tile - 12, 44).At(0.5f, 1, 0, -6);
            // Tiles start one margin from the left and advance by their width plus 8: on a card of
            // 380 at 16, about 134.7 and about 253.3.
            card.With(Shape("Tile", Shapes.Ticket(Bite.Small), Palette.Paper).Sized(tile, 80)
                .At(0, 0, Margin + place * (tile + Between), Margin).Object.With(count, title));
            return (title, count);
        }
    }

    public void Refresh(Params p)
    {
        profile.UpdateFace(p.profile);
        nickname.Text = p.nickname;
        rank.Text = p.rank;
        rate.Text = p.rate;
        // Zip pairs by position and stops at the shorter side, so the counts must come as won,
        // drawn, lost, and a tile without a partner keeps its earlier text.
        foreach (((Label title, Label count), (string name, int battles)) in counts.Zip(p.counts))
            (title.Text, count.Text) = (name, battles.ToCommaSeparatedStringI());
    }
}
