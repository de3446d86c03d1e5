/*
 * Lists themes whose data and actions stay with the opener. The template creates the help button
 * and a list whose rows come from SelectThemeCellView.Build, and OnBuild fills both from Params.
 * Rows fetch their data through RowData whenever they refresh and report presses through Tell.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.Cards;

/// <summary>A list with a row for each theme of a group.</summary>
public sealed class SelectThemePopup : Popup<SelectThemePopup.Params>
{
    /// <summary>Callbacks about a row get its index first.</summary>
    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// The second count has to cover the largest theme, because it sets the height of the rows.
        /// </summary>
        public int themeCount, maxMemberCount;
        public bool isHelpButton;
        public required Func<int, SelectThemeCellView.Param> rowData;
        public required Action<int, int> onSlot;
        public required Action<int> onEquip;
        public required Action<int, bool> onLock, onLeader;
        public required Action onHelp;
    }

    const float ListHeight = 452;

    FilledList list = null!;
    Button helpButton = null!;

    public RecyclingList Scroller => list.Scroller;

    protected override void OnBuild()
    {
        base.OnBuild();
        helpButton.Object.Active = Shown.isHelpButton;
        // The height ignores the row index, so one large theme makes each row taller: 7 members
        // add nothing, 8 add 142.
        list.Show<SelectThemeCellView>(
            Shown.themeCount, static (row, _) => row.RefreshCellView(), _ => SelectThemeCellView.ExtraHeight(Shown.maxMemberCount));
    }

    /// <summary>
    /// Redraws rows from fresh rowData, but the row count stays as OnBuild passed it.
    /// </summary>
    protected override void OnRefresh() => Scroller.Refresh();

    /// <summary>Plays the sound of a press and calls the opener.</summary>
    internal void Tell(Action<Params> what)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        what(Shown);
    }

    internal SelectThemeCellView.Param RowData(int row) => Shown.rowData(row);

    /// <summary>
    /// Runs when the module loads. The template's callback assigns the fields that OnBuild relies
    /// on.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<SelectThemePopup>("Custom/Popup_Theme_Select", PopupWidth.Large, static (frame, popup) =>
    {
        frame.Buttons.Active = false;
        popup.helpButton = frame.AddHelp();
        popup.helpButton.Clicked = () => popup.Tell(static p => p.onHelp());
        popup.list = FilledList.Make("Themes", frame.InnerWidth, ListHeight, () => SelectThemeCellView.Build(popup), gap: 0);
        frame.Insert(popup.list.Object.High(ListHeight));
    });
}
