using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>Tabs above one large page, which is dragged aside or turned with arrows.</summary>
public sealed class HelpView : SceneView, IListSource
{
    /// <summary>Raised with a tab's index when the player selects the tab.</summary>
    public enum EVENT { Select }

    public enum TabButtonTypes { Main, SelectMusic, Card, CardBook, LiveBook, FAQ, Probability }

    const float itemSize = HelpPictures.Width + 16;

    static readonly string[] icons = ["i-rank", "i-play", "i-cards", "i-group", "MovieOpenStarOutline", "Help", "DiceMultipleOutline"];

    IDisposable[] kept = [];
    List<Texture> dataList = [];
    string? buttonText;
    Action? callbackButton;
    bool isInit;
    int pageIndex;

    public TicketTab[] tabButtons = [];
    public RecyclingList scroller = null!;
    public HelpItemView cellViewPrefab = null!;
    public SceneObject arrow = null!;
    public PageDots dots = null!;

    /// <summary>Called when the player has turned to a page.</summary>
    public Action<int>? PageJumpComplete { get; set; }

    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Help], static () =>
    {
        var scene = new SceneObject("HelpScene");
        SceneObject sheet = SceneObject.WithRect("Canvas", scene.Transform), tabs = Pieces.Row("Tabs", 6).Sized(1020, 52).InFrame(600, 52);
        var view = new HelpView { canvases = [sheet.Add<Canvas>()], dots = PageDots.Make(200, onNight: true).InFrame(568, 568) };
        ToggleGroup group = tabs.Add<ToggleGroup>();
        view.tabButtons = [.. icons.Select((icon, index) =>
        {
            TicketTab tab = Tickets.Tab(Say(LocaleCodes.HELP_MENU_0 + index), icon, 140, 52).Named($"{index}");
            tab.Group = group;
            tab.OnNight = true;
            tab.Changed = isOn => view.OnTab(index, isOn);
            tab.Inked[0].Filling(48, 2, 4, 2);
            tabs.With(tab);
            return tab;
        })];

        SceneObject window = Pieces.Box("Pages").Sized(itemSize, HelpPictures.Height).InFrame(568, 321);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        view.scroller = window.Add(new RecyclingList
        {
            Horizontal = true, Vertical = false, Snaps = true, Snapped = (_, page) => view.Reach(page, isHeard: true),
        });
        view.arrow = Pieces.Box("Arrows", Arrow("BtnPrev", "ChevronLeft", 44, -1), Arrow("BtnNext", "ChevronRight", 1092, 1)).Filling();
        SceneObject back = Buttons.Back().InFrame(50, 52).Raising(view, SYSTEM_EVENT.Back);
        sheet.With(Scenery.DuskSky(), Scenery.Crowd(), window, view.arrow, view.dots, tabs, back);
        view.cellViewPrefab = Templates.Make(static () => HelpItemView.Make(itemSize), sheet.Transform).Get<HelpItemView>()!;
        view.cellViewPrefab.Object.Active = view.arrow.Active = false;
        return scene.Add(view).Object;

        Button Arrow(string name, string icon, float x, int step)
        {
            Button button = Buttons.Round(icon, 48, rim: Palette.Blue).Named(name).InFrame(x, 321);
            button.Clicked = () => view.JumpToDataIndex(view.pageIndex + step, animate: true);
            return button;
        }
    });

    public void SetButtonState(int index)
    {
        tabButtons[index].IsOn = true;
        isInit = true;
    }

    void OnTab(int index, bool isOn)
    {
        if (isOn && isInit)
            DoEvent(EVENT.Select, index);
    }

    /// <summary>Shows a tab's pages. Without pictures, those of the previous tab stay.</summary>
    public void SetData(List<Texture> textures, string? button, Action callback, int page)
    {
        if (textures.Count == 0)
            return;

        textures.ForEach(static page => EarlyUpload.Of(page));
        dataList = [.. textures];
        buttonText = button;
        callbackButton = callback;
        pageIndex = -1;
        scroller.Source = this;
        scroller.Movement = dataList.Count > 1 ? default : ScrollMovement.Clamped;
        scroller.Reload(0);
        arrow.Active = dataList.Count > 1;
        JumpToDataIndex(page, animate: false);
    }

    /// <summary>After the last page comes the first.</summary>
    void JumpToDataIndex(int index, bool animate)
    {
        int page = index < 0 ? dataList.Count - 1 : index >= dataList.Count ? 0 : index;
        if (page != pageIndex)
            scroller.JumpTo(page, animate, () => Reach(page, animate));
    }

    void Reach(int page, bool isHeard)
    {
        if (isHeard && page != pageIndex)
            PageJumpComplete?.Invoke(page);

        pageIndex = page;
        dots.Show(dataList.Count > 1 ? dataList.Count : 0, page);
    }

    /// <summary>Keeps the pictures until the view is destroyed, since it is visible for some frames after its scene has closed.</summary>
    public void Keep(IDisposable[] pictures) => kept = pictures;

    protected override void Destroying() => Array.ForEach(kept, static pictures => pictures.Dispose());

    int IListSource.GetNumberOfCells(RecyclingList list) => dataList.Count;
    float IListSource.GetCellViewSize(RecyclingList list, int dataIndex) => itemSize;

    ListCell IListSource.GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        HelpItemView cell = list.Take(cellViewPrefab);
        cell.Object.Active = true;
        cell.SetItem(dataList[dataIndex], buttonText, callbackButton);
        return cell;
    }
}

/// <summary>A page of the help scene.</summary>
public sealed class HelpItemView : ListCell
{
    public required RawImage rawImage;
    public required ButtonCache buttonBase;

    public static SceneObject Make(float width)
    {
        RawImage image = SceneObject.WithRect("Image").Sized(HelpPictures.Width, HelpPictures.Height)
            .Add(new RawImage { Touchable = false });
        SceneObject button = Buttons.Secondary(width: 214).At(1, 0, -40, 28).Object;
        return Pieces.Box("Page", image, button).Sized(width, HelpPictures.Height)
            .Add(new HelpItemView { rawImage = image, buttonBase = new ButtonCache(button) }).Object;
    }

    public void SetItem(Texture texture, string? buttonText, Action? callback)
    {
        rawImage.Texture = texture;
        buttonBase.Text = buttonText ?? "";
        buttonBase.Button!.Clicked = callback;
        buttonBase.SetActive(!string.IsNullOrEmpty(buttonText));
    }

    protected override void Destroying() => rawImage.Texture = null;
}
