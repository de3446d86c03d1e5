/*
 * Lists the given songs above their total size and returns the player's answer through the popup's
 * buttons. The template lays the page out for the full four rows; OnBuild then fits its height to
 * the songs, fills it and starts the tips, which OnClose stops.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Lists the songs that are missing for battles, and asks whether to download them.</summary>
public sealed class MusicBattleDownloadPopup : Popup<MusicBattleDownloadPopup.Params>
{
    const int RowsInView = 4;
    const float RowPitch = MusicBattleMusicItemView.Height + 4, SizeHeight = 44;

    public new sealed class Params : Popup.Params
    {
        public List<MusicBattleMusicItemView.Params> musicParams = [];
        public string downloadSize = "";
        public float tipDelayTime, tipDisplayTerm;
        public TipView.OnMessageCallback? delegateTipMessage;
    }

    public FilledList list = null!;
    public Label downloadSize = null!;
    public TipView tip = null!;

    SceneObject page = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleDownloadPopup>("Custom/Popup_MusicBattle_Download", PopupWidth.Medium, static (frame, popup) =>
        {
            // The negative inset lets the list reach past the page by the bar's room, so the rows
            // keep the frame's inner width.
            popup.list = MusicBattleMusicItemView.List(frame.InnerWidth + FilledList.BarRoom, RowsInView * RowPitch)
                .Filling(0, SizeHeight, -FilledList.BarRoom);
            popup.downloadSize = Text.Header(color: Palette.Blue).Named("Size").Sized(frame.InnerWidth, 36).At(0.5f, 0, 0, -6);
            (SceneObject room, popup.tip) = InstallTemplates.Tip(frame.InnerWidth);
            popup.page = Pieces.Box("Page", popup.list, popup.downloadSize).Sized(frame.InnerWidth, RowsInView * RowPitch + SizeHeight);
            popup.WithButtons(frame.Insert(popup.page, room), hasCancel: true);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        // Two songs give a page of 2 * RowPitch + 44. From four songs on it stays at 4 * RowPitch
        // + 44, and the rest is reached by scrolling.
        page.High(Math.Min(Shown.musicParams.Count, RowsInView) * RowPitch + SizeHeight);
        MusicBattleMusicItemView.Show(list, Shown.musicParams);
        downloadSize.Text = Shown.downloadSize;
        tip.Setup(Shown.tipDelayTime, Shown.tipDisplayTerm, Shown.delegateTipMessage);
    }

    /// <summary>
    /// Ends what Setup began in OnBuild, so that no tips are asked for after closing.
    /// </summary>
    protected override void OnClose() => tip.Stop();
}
