/*
 * Builds the support section, a title above one wide tile with two buttons, and keeps the title
 * and buttons for Refresh. Make binds each button to its EVENT and leaves its text empty, so
 * Refresh has to follow before the section can be read.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Settings.SettingPieces;

namespace Glimmerix.Settings;

/// <summary>The ways to the people who run the game, and to their terms.</summary>
public sealed class SettingSupportView : View
{
    public enum EVENT { Support, TermsAndConditions }

    public readonly record struct Params(string titleStr, string btnSupportText, string btnTermsText);

    Label title = null!;
    ButtonCache btnSupport = null!, btnTerms = null!;

    public static SettingSupportView Make()
    {
        var view = new SettingSupportView();
        view.btnSupport = Button("BtnSupport", view, EVENT.Support, 280, "i-mail");
        view.btnTerms = Button("BtnTerms", view, EVENT.TermsAndConditions, 280, "FileDocumentOutline");
        // The row fills the tile, and its buttons take 280 + 16 + 280 = 576 of the 950 in width.
        SceneObject buttons = Pieces.Row("Buttons", 16, view.btnSupport.gameObject!, view.btnTerms.gameObject!).Filling();
        return Section("Support", "i-heart", Palette.Coral, out view.title, Tickets.Tile("Ways", Width, TileHeight, buttons).High(TileHeight))
            .Add(view);
    }

    public void Refresh(Params p) => (title.Text, btnSupport.Text, btnTerms.Text) = (p.titleStr, p.btnSupportText, p.btnTermsText);
}
