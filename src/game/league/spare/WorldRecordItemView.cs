/*
 * Shows either a ranking row with its foot line or a tile with a message, never both. Make builds
 * both states into one row, and Refresh picks between them by whether there is a message to show.
 */
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>A world record or the player's own, as a ranking's row with its time below. Without a record it says why.</summary>
public sealed class WorldRecordItemView : RankingItem
{
    public enum RankType { World, My }

    public new sealed class Params : RankingItem.Params
    {
        public RankType rankType;
        public string userCount = "", notAvailableText = "", updateAt = "";
    }

    readonly Label userCount = Text.Caption(), updateAt = Text.Caption(align: TextAlign.Right);
    readonly Label notAvailableText = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center);
    SceneObject availableObj = null!, notAvailableObj = null!;

    public static WorldRecordItemView Make(float width)
    {
        const float Foot = 20, Height = LeaguePieces.RowHeight;
        var view = new WorldRecordItemView();
        view.availableObj = Pieces.Box("Available", view.userCount.Filling(12), view.updateAt.Filling(0, 0, 12)).Sized(width, Foot)
            .At(0, 0, 0, -Foot);
        view.notAvailableObj = Tickets.Tile("NotAvailable", width, Height, view.notAvailableText.Filling());
        LeaguePieces.Row(width, row: view).Object.With(view.availableObj, view.notAvailableObj);
        return view;
    }

    /// <summary>
    /// This overloads the base method instead of overriding it. Called through a RankingItem.Params
    /// variable, only the base part would run.
    /// </summary>
    public void Refresh(Params p)
    {
        base.Refresh(p);
        // The text for a closed period wins even over a valid rank. Any other text passed in is
        // ignored: a rank of -1 gives the message for the rank type, and other ranks give an empty
        // one.
        notAvailableText.Text = p.notAvailableText == Say(LocaleCodes.WORLD_RECORD_NOT_PERIOD_TEXT) ? p.notAvailableText
            : p.rank != -1 ? ""
            : Say(p.rankType == RankType.My ? LocaleCodes.MY_RECORD_NONE_TEXT : LocaleCodes.WORLD_RECORD_NONE_TEXT);
        // One expression sets both, so they stay opposite.
        availableObj.Active = !(notAvailableObj.Active = notAvailableText.Text.Length > 0);
        userCount.Text = p.rankType == RankType.My ? p.userCount : "";
        updateAt.Text = p.updateAt;
    }
}
