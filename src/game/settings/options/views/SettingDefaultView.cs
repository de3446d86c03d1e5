/*
 * Lays out the general options as a section of tiles. Make builds the rows and buttons and ties
 * each to the view under an EVENT key. The texts and values come later, through Refresh, which
 * takes them ready-made from Params and looks nothing up itself.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Settings.SettingPieces;

namespace Glimmerix.Settings;

/// <summary>The general options.</summary>
public sealed class SettingDefaultView : View
{
    public enum EVENT { MusicInfo, SimpleNotice, InventorySort, Language, ClearData }

    public readonly record struct Params(
        string titleStr, OptionRow.Params music, OptionRow.Params simpleNotice, OptionRow.Params inventory,
        string languageHeader, string btnLanguageText, string clearDataHeader, string btnClearDataText);

    /// <summary>
    /// Make assigns these fields, not the constructor, so a view created with new alone would fail
    /// in Refresh.
    /// </summary>
    Label title = null!, languageHeader = null!, clearDataHeader = null!;
    OptionRow music = null!, simpleNotice = null!, inventory = null!;
    ButtonCache btnLanguage = null!, btnClearData = null!;

    public static SettingDefaultView Make()
    {
        var view = new SettingDefaultView();
        view.music = OptionRow.Make("MusicInfo", view, EVENT.MusicInfo);
        view.simpleNotice = OptionRow.Make("Notices", view, EVENT.SimpleNotice);
        view.inventory = OptionRow.Make("GroupOrder", view, EVENT.InventorySort, toggleWidth: 104);
        view.btnLanguage = Button("BtnLanguage", view, EVENT.Language, icon: "Translate");
        view.btnClearData = Button("BtnClearData", view, EVENT.ClearData, icon: "Broom");
        // The out arguments fill in the labels that Refresh writes to. The tiles are passed in
        // this order: music, language, notices, clearing data, group order.
        return Section("General", "i-gear", Palette.Marigold, out view.title, Tiles(
            view.music.Tile, Tile("Language", out view.languageHeader, view.btnLanguage.gameObject!),
            view.simpleNotice.Tile, Tile("ClearData", out view.clearDataHeader, view.btnClearData.gameObject!),
            view.inventory.Tile)).Add(view);
    }

    public void Refresh(Params p)
    {
        (title.Text, languageHeader.Text, clearDataHeader.Text) = (p.titleStr, p.languageHeader, p.clearDataHeader);
        (btnLanguage.Text, btnClearData.Text) = (p.btnLanguageText, p.btnClearDataText);
        // Each row gets its Params on every refresh, so the caller must supply a complete set even
        // if one option changed.
        music.Show(p.music);
        simpleNotice.Show(p.simpleNotice);
        inventory.Show(p.inventory);
    }
}
