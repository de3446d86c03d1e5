/*
 * Builds the sound section of the settings and keeps the parts that change later. Make lays out
 * the option rows and hands the view to each, so that a toggle switched on raises that row's EVENT
 * with its index. Refresh then writes the texts and marks the current options without raising
 * events. The fields are empty until Make fills them, so a view has to come from there.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Settings.SettingPieces;

namespace Glimmerix.Settings;

/// <summary>What is heard, and how late.</summary>
public sealed class SettingSoundView : View
{
    public enum EVENT { Bgm, Effect, BluetoothEarphones_Tog, BluetoothEarphones_Btn, Select_BGM, ArtistVoice }

    /// <summary>
    /// Show reads a name for each toggle, so bgmSync needs at least five names and the other
    /// options two; a shorter array throws. An index outside the toggles marks none.
    /// </summary>
    public readonly record struct Params(
        string titleStr, OptionRow.Params bgm, OptionRow.Params effect, OptionRow.Params bluetooth, string bluetoothConfigBtnName,
        OptionRow.Params bgmSync, string bgmDefault, string bgmSlower, bool isOpenArtistPack, OptionRow.Params voice);

    Label title = null!, bgmDefault = null!, bgmSlower = null!;
    OptionRow bgm = null!, effect = null!, bluetooth = null!, bgmSync = null!, artistVoice = null!;
    ButtonCache bluetoothConfigBtn = null!;

    public static SettingSoundView Make()
    {
        const float ConfigWidth = 104, EndWidth = 96;
        var view = new SettingSoundView();
        view.bgm = OptionRow.Make("Music", view, EVENT.Bgm, isReversed: true);
        view.effect = OptionRow.Make("Effects", view, EVENT.Effect, isReversed: true);
        view.artistVoice = OptionRow.Make("Voices", view, EVENT.ArtistVoice);

        view.bluetooth = OptionRow.Make("Earphones", view, EVENT.BluetoothEarphones_Tog);
        view.bluetoothConfigBtn = Button("BtnEarphones", view, EVENT.BluetoothEarphones_Btn, ConfigWidth);
        // The two toggles take 2 * (88 + 4) - 4 = 180 and end at the margin, so 192 leaves a gap
        // of 12 between them and the button.
        view.bluetooth.Tile.With(view.bluetoothConfigBtn.gameObject!.At(1, 0.5f, -Margin - 192));
        view.bluetooth.Header.Filling(22, 4, Margin + 200 + ConfigWidth, 4);

        view.bgmSync = OptionRow.Make("NoteDelay", view, EVENT.Select_BGM, count: 5, width: Width);
        // The parent of a toggle is the row that holds all five. It moves left by EndWidth to make
        // room for the label at its end.
        SceneObject steps = view.bgmSync.Toggles[0].Transform.Parent!.Object.At(1, 0.5f, -Margin - EndWidth);
        view.bgmDefault = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Sized(EndWidth - 12, 44).At(0, 0.5f, -EndWidth).Unlined();
        view.bgmSlower = Text.Small(color: Palette.InkQuiet).Sized(EndWidth - 12, 44).At(1, 0.5f, EndWidth).Unlined();
        steps.With(view.bgmDefault, view.bgmSlower);
        view.bgmSync.Header.Filling(22, 4, 680, 4);

        return Section("Sound", "VolumeHigh", Palette.Mint, out view.title,
            Tiles(view.bgm.Tile, view.effect.Tile, view.bluetooth.Tile, view.artistVoice.Tile), view.bgmSync.Tile.High(TileHeight)).Add(view);
    }

    public void Refresh(Params p)
    {
        (title.Text, bgmDefault.Text, bgmSlower.Text) = (p.titleStr, p.bgmDefault, p.bgmSlower);
        (bluetoothConfigBtn.Text, artistVoice.Tile.Active) = (p.bluetoothConfigBtnName, p.isOpenArtistPack);
        bgm.Show(p.bgm);
        effect.Show(p.effect);
        bluetooth.Show(p.bluetooth);
        bgmSync.Show(p.bgmSync);
        artistVoice.Show(p.voice);
    }
}
