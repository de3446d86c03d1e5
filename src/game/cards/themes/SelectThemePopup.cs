using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;

namespace Glimmerix.Cards;

/// <summary>A list with a row for each theme of a group.</summary>
public sealed class SelectThemePopup : Popup, IListSource
{
    public const string Template = "Custom/Popup_Theme_Select";

    /// <summary>Whatever is about a row gets its index first.</summary>
    public new sealed class Params : Popup.Params
    {
        public int themeCount, maxMemberCount;
        public bool isHelpButton;
        public required Func<int, SelectThemeCellView.Param> rowData;
        public required Action<int, int> onSlot;
        public required Action<int> onEquip;
        public required Action<int, bool> onLock, onLeader;
        public required Action onHelp;
    }

    const float ListHeight = 452;

    SelectThemeCellView template = null!;
    Button helpButton = null!;

    public RecyclingList Scroller { get; private set; } = null!;

    Params P => (Params)paramBuffer!;

    protected override void OnBuild()
    {
        base.OnBuild();
        helpButton.Object.Active = P.isHelpButton;
        Scroller.Reload(0);
    }

    protected override void OnRefresh() => Scroller.Refresh();

    /// <summary>Tells the opener of a press, with its sound.</summary>
    internal void Tell(Action<Params> what)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        what(P);
    }

    internal SelectThemeCellView.Param RowData(int row) => P.rowData(row);

    public int GetNumberOfCells(RecyclingList scroller) => P.themeCount;
    public float GetCellViewSize(RecyclingList scroller, int dataIndex) => SelectThemeCellView.HeightFor(P.maxMemberCount);

    public ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        SelectThemeCellView row = scroller.Take(template);
        row.RefreshCellView();
        return row;
    }

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + Template, static () =>
    {
        var frame = new PopupFrame("Popup_Theme_Select", PopupWidth.Large);
        SelectThemePopup popup = frame.Serve(new SelectThemePopup());
        frame.Buttons.Active = false;
        popup.helpButton = Buttons.Round("Help").Named("BtnHelp").At(1, 0.5f, -64);
        popup.helpButton.Clicked = () => popup.Tell(static p => p.onHelp());
        frame.Header.With(popup.helpButton);

        popup.Scroller = InvenPieces.Scroller("Themes", popup, isAcross: false).Filling();
        popup.Scroller.VerticalBar = Bar(Axis.Y, Palette.InkQuiet.WithAlpha(0.5f)).Sized(8, ListHeight).At(1, 0.5f, 18);
        SceneObject list = Pieces.Box("List", popup.Scroller, popup.Scroller.VerticalBar).Sized(frame.InnerWidth, 0).High(ListHeight);
        popup.template = CellTemplate<SelectThemeCellView>(() => SelectThemeCellView.Build(popup), list);
        frame.Insert(list);
        return frame.Root;
    });
}
