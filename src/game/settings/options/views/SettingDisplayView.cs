/*
 * Lays out the display options as a section of tiles, two of which can be hidden. Make builds the
 * rows and the timing button under their EVENT keys, and Refresh then sets texts, values and the
 * visibility of the live theme and autograph tiles from Params.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Settings.SettingPieces;

namespace Glimmerix.Settings;

/// <summary>What is seen.</summary>
public sealed class SettingDisplayView : View
{
    public enum EVENT { Select_Graphic, LiveTheme, ArtistAutograph, NoteScale, TouchSync }

    /// <summary>
    /// The two isOpen flags decide only whether their tiles are visible; the Params of those rows
    /// are needed either way.
    /// </summary>
    public readonly record struct Params(
        string titleStr, OptionRow.Params graphic, bool isOpenLiveTheme, OptionRow.Params liveTheme, string liveThemeDesc,
        bool isOpenArtistPack, OptionRow.Params autograph, OptionRow.Params noteScale, string touchHeader, string btnTouchSyncText);

    Label title = null!, liveThemeDesc = null!, touchHeader = null!;
    OptionRow graphic = null!, liveThemeOption = null!, artistLettering = null!, noteScale = null!;
    ButtonCache btnTouchSync = null!;

    public static SettingDisplayView Make()
    {
        // Space kept free at the end of the live theme tile, so that neither header nor
        // description runs under the toggles.
        const float TogglesRoom = 200;
        var view = new SettingDisplayView();
        view.graphic = OptionRow.Make("Graphics", view, EVENT.Select_Graphic);
        view.noteScale = OptionRow.Make("NoteSize", view, EVENT.NoteScale, count: 3);
        view.artistLettering = OptionRow.Make("Autographs", view, EVENT.ArtistAutograph);
        view.btnTouchSync = Button("BtnTouchSync", view, EVENT.TouchSync, icon: "Metronome");

        view.liveThemeOption = OptionRow.Make("LiveTheme", view, EVENT.LiveTheme);
        // Header and description use the insets 32 and 4 in opposite order, which gives each its
        // own line.
        view.liveThemeOption.Header.Filling(22, 32, TogglesRoom, 4);
        // The label is stored in its field while being added, since Refresh sets its text.
        view.liveThemeOption.Tile.With(view.liveThemeDesc = Text.Caption().Filling(22, 4, TogglesRoom, 32));

        return Section("Display", "Monitor", Palette.Sky, out view.title, Tiles(
            view.graphic.Tile, view.noteScale.Tile, view.liveThemeOption.Tile, Tile("TouchSync", out view.touchHeader, view.btnTouchSync.gameObject!),
            view.artistLettering.Tile)).Add(view);
    }

    public void Refresh(Params p)
    {
        (title.Text, liveThemeDesc.Text, touchHeader.Text, btnTouchSync.Text) = (p.titleStr, p.liveThemeDesc, p.touchHeader, p.btnTouchSyncText);
        (liveThemeOption.Tile.Active, artistLettering.Tile.Active) = (p.isOpenLiveTheme, p.isOpenArtistPack);
        graphic.Show(p.graphic);
        // Hidden rows are updated too, so they hold current values when they appear.
        liveThemeOption.Show(p.liveTheme);
        artistLettering.Show(p.autograph);
        noteScale.Show(p.noteScale);
    }
}
