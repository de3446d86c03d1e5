/*
 * Builds a popup with two sections side by side, a row with search and share buttons and a tip,
 * and a help button. Register supplies the template when the module loads, OnBuild then writes the
 * texts, and OnRefresh fills both sections from the two functions in Params. The buttons do
 * nothing themselves: they raise an EVENT, and whoever opened the popup acts on it.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The player's own info card, with the ways to find others and to share it.</summary>
public sealed class InfoPopup : Popup<InfoPopup.Params>
{
    public enum EVENT { GUIDE = 1, SEARCH, SHARE }

    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// Functions instead of values, so each refresh asks for the data again and shows changes
        /// made while the popup is open.
        /// </summary>
        public required Func<InfoBasicView.Params> getInfoBasicParams;
        public required Func<InfoStatisticsView.Params> getInfoStatisticsParams;
    }

    public InfoBasicView infoBasic = InfoBasicView.Make();
    public InfoStatisticsView infoStatistics = InfoStatisticsView.Make();
    public ButtonCache btnSearch = null!, btnShare = null!;
    public Button btnHelp = null!;
    public Label infoTipText = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<InfoPopup>("Custom/Popup_Info", PopupWidth.Large, static (frame, popup) =>
    {
        frame.MessageBase.Active = false;
        popup.btnSearch = Way("BtnSearch", "Magnify", EVENT.SEARCH);
        popup.btnShare = Way("BtnShare", "ShareVariant", EVENT.SHARE);
        popup.infoTipText = Text.Caption(align: TextAlign.Center).Sized(332, 48);
        frame.Buttons.With(popup.infoTipText);
        popup.WithButtons(frame, hasCancel: false);
        (popup.btnHelp = frame.AddHelp()).Raising(popup, EVENT.GUIDE);
        frame.Insert(Sections(frame, popup.infoBasic, popup.infoStatistics));

        // Adds a button to the frame's row. The returned cache is kept because OnBuild writes the
        // button's text later.
        ButtonCache Way(string name, string icon, EVENT raised)
        {
            SceneObject button = Buttons.Make(ButtonLook.Secondary, width: 184, height: 56, icon: icon).Named(name).Raising(popup, raised);
            frame.Buttons.With(button);
            return new ButtonCache(button);
        }
    });

    /// <summary>The two sections side by side, as wide as the largest popup.</summary>
    public static SceneObject Sections(PopupFrame frame, InfoBasicView basic, Component beside)
    {
        // With the usual margins, the popup's close button would be above the screen.
        Column body = frame.Body.Get<Column>()!;
        // Only the top and bottom change; the side padding stays as the frame set it.
        body.Padding = body.Padding with { Top = 20, Bottom = 20 };
        // One view hangs from the left corner and the other from the right, so their widths
        // together must not exceed InnerWidth.
        return Pieces.Box("Sections", basic.At(0, 1), beside.At(1, 1)).Sized(frame.InnerWidth, 0).High(InfoBasicView.Height);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        btnSearch.Text = Say(LocaleCodes.NEW_INFO_POP_SEARCH);
        btnShare.Text = Say(LocaleCodes.NEW_INFO_POP_SHARE);
        infoTipText.Text = Say(LocaleCodes.NEW_INFO_POP_STATISTICS_DESC);
        btnHelp.Object.Active = HelpControl.IsEnableHelp;
        InventoryControl.OpenGroup();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        RefreshEdit();
        infoStatistics.Refresh(Shown.getInfoStatisticsParams());
    }

    /// <summary>
    /// Refills the card alone, without asking for the statistics again.
    /// </summary>
    public void RefreshEdit() => infoBasic.Refresh(Shown.getInfoBasicParams());
}
