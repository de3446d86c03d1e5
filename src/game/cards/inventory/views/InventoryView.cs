/*
 * Builds the inventory's screen and switches between its four layouts. Build puts all views side
 * by side below contents, and each layout method names the parts it wants; ShowOnly turns those on
 * and the others off. Register enters Build under the scene's name. Show and Hide act on contents
 * as a whole and leave the chosen layout as it is.
 */
using Glimmerix.App;
using Glimmerix.LiveThemes;
using Glimmerix.Settings;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>The inventory's screen: a row of buttons, a deck or cards below it, and the list along the lower edge.</summary>
public sealed class InventoryView : SceneView
{
    public enum EVENT { Store, SellBundle, MyCollection, SelectGroup, InventoryHelp }

    /// <summary>
    /// Distances from the upper edge. A panel from 130 with a height of 280 ends at 410, which
    /// leaves 14 before the list at 424.
    /// </summary>
    const float ButtonsTop = 76, PanelsTop = 130, ListTop = 424;

    /// <summary>Where two compared cards stand. They are lower than other panels, since they have the whole screen.</summary>
    const float ComparisonTop = 156;

    SceneObject contents = null!, btnBack = null!, sideButtons = null!;

    public InvenGroupView GroupView { get; } = InvenGroupView.Build();
    public InvenCardSelectView SelectView { get; } = InvenCardSelectView.Build();
    public InvenCardMainView MainView { get; } = InvenCardMainView.Build();
    public SceneObject NoneView { get; } = BuildNone();
    public InvenCardEquipView EquipView { get; } = InvenCardEquipView.Build();
    public InvenCardIntensifyView IntensifyView { get; } = InvenCardIntensifyView.Build();
    public InvenCardView CardView { get; } = InvenCardView.Build();
    public InvenSortView SortView { get; } = InvenSortView.Build();

    public override void Show()
    {
        contents.Transform.ShowTransform();
        contents.Get<ClipPlayer>()!.Play(Moves.ScreenOpens.Name);
    }

    public override void Hide() => contents.Transform.HideTransform();

    public void ShowDefaultLayout() => ShowOnly(btnBack, sideButtons, GroupView, CardView, SortView);
    public void ShowMainLayout(bool hasCard) => ShowOnly(btnBack, SelectView, hasCard ? MainView : NoneView, CardView, SortView);
    public void ShowEquipLayout() => ShowOnly(SelectView, EquipView);
    public void ShowIntensifyLayout() => ShowOnly(btnBack, SelectView, IntensifyView, CardView, SortView);

    void ShowOnly(params SceneObject[] shown)
    {
        // Must run before the loop, which changes the flags tested here. Calling the same layout
        // again leaves no afterimage, since its parts are already active.
        if (Array.Exists(shown, static part => !part.Active))
            Afterimage.Leave();
        // Goes through the direct children of contents, so a part added there stays hidden in each
        // layout that doesn't name it.
        foreach (Transform part in contents.Transform)
            part.Object.Active = shown.Contains(part.Object);
        // Comes after the loop because it reads whether EquipView is on now: SelectView stands at
        // 156 in the equip layout and at 130 in the others.
        SelectView.At(0, 1, Edge, -(EquipView.Object.Active ? ComparisonTop : PanelsTop));
    }

    /// <summary>
    /// Runs when the module loads and only registers Build. The card book button's text and the
    /// help button depend on values that Build reads, so they are settled when the scene is made,
    /// not here.
    /// </summary>
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Inventory], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("InventoryScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        var view = new InventoryView { scenery = sheet.Add<Canvas>() };

        view.btnBack = Buttons.Back().Raising(view, SYSTEM_EVENT.Back).At(0, 1, Edge, -ButtonsTop);
        view.sideButtons = Row("SideButtons", 8,
            Side("BtnSelectGroup", CARDBOOK_GROUP_SELECT_BTN_TEXT, "i-group", 184, EVENT.SelectGroup),
            Side("BtnSellBundle", INVENTORY_BTN_SELL_BUNDLE, "TagMultipleOutline", 176, EVENT.SellBundle),
            Side("BtnMyCollection", LiveThemeControl.IsLiveThemeOpen ? LOBBY_MYCOLLECTION_BUTTON_TEXT : LOBBY_CARDBOOK_BUTTON_TEXT,
                "BookOpenPageVariantOutline", 160, EVENT.MyCollection),
            Side("BtnStore", INVENTORY_BTN_SHOP, "i-store", 132, EVENT.Store)).Sized(800, 44).At(1, 1, -Edge, -ButtonsTop + 2);
        // Keeps the buttons at the right end of the 800: the four take 652 and three gaps of 8
        // make 676, which leaves room for the help button.
        view.sideButtons.Get<Row>()!.Align = new(1, 0.5f);
        if (HelpControl.IsEnableHelp)
            view.sideButtons.With(Buttons.Round("Help", 40).Named("BtnInvenHelp").Raising(view, EVENT.InventoryHelp));

        view.contents = Box("Contents",
            view.GroupView.At(0.5f, 1, 0, -PanelsTop + 8),
            view.SelectView.At(0, 1, Edge, -PanelsTop),
            view.MainView.At(1, 1, -Edge, -PanelsTop),
            view.NoneView.At(1, 1, -Edge, -PanelsTop),
            view.IntensifyView.At(1, 1, -Edge, -PanelsTop),
            view.EquipView.At(0.5f, 1, 0, -ComparisonTop),
            view.CardView.At(0.5f, 1, 0, -ListTop),
            view.btnBack, view.sideButtons,
            view.SortView.At(1, 1, -Edge - 16, -ListTop - 4)).Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);
        view.contents.Add<CanvasGroup>();
        // Show finds this player on contents and starts the clip by name, so both have to be added
        // here.
        view.contents.Add<ClipPlayer>().Add(Moves.ScreenOpens);

        // The background is dimmed, since it would distract from so many pictures.
        sheet.With(Picture("Dusk", null, Palette.Night.WithAlpha(0.35f)).Filling(), view.contents);
        return scene.Add(view);

        SceneObject Side(string name, int text, string icon, float width, EVENT what) =>
            TextButton(name, ButtonLook.Secondary.OnNight, text, width, 40, icon).Raising(view, what);
    }

    /// <summary>The text in place of the buttons, if a member has no card equipped.</summary>
    static SceneObject BuildNone()
    {
        SceneObject none = NightPanel("None").Sized(PanelWidth, PanelHeight);
        // Fans out three card backs: the outer two stand 64 to the side and 10 lower, and are
        // turned by 12 either way.
        for (int i = -1; i <= 1; i++)
        {
            Image back = Picture("Back", CardBooks.CardArt.Back(92, 130)).MiddleAt(0.5f, 0.5f, i * 64, 40 - Math.Abs(i) * 10);
            back.Transform.LocalAngle = i * -12;
            none.With(back);
        }

        return none.With(
            Text.Body(Say(INVENTORY_INFO_TEXT_SELECTED_CARD_NONE), color: Palette.Paper).Sized(PanelWidth - 48, 80).At(0.5f, 0, 0, 14));
    }
}
