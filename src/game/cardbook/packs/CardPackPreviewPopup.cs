using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The cards of a pack, theme by theme, below a row of emblems that narrows them to one group.</summary>
public sealed class CardPackPreviewPopup : Popup
{
    public const string Template = "Custom/Popup_CardPack_Preview";

    public new sealed class Params : Popup.Params
    {
        public required List<CardControl.Data> cards;
    }

    const float Width = 964, MenuWidth = 840, MenuStep = 70, MenuHeight = 60;

    readonly FilledList list = NamedShelf.List(Width, 320, static () => CardPieces.Small(CardShelf.Scale));
    readonly SceneObject menu = Box("Entries");
    readonly List<Image> rings = [];
    ScrollBox menuScroll = null!;
    SceneObject[] arrows = [];

    /// <summary>The first is none, for all groups.</summary>
    InventoryControl.GroupItem?[] entries = [];

    /// <summary>Those that the chosen entry leaves, in rows.</summary>
    public CardControl.Data[][] Themes { get; private set; } = [];

    List<CardControl.Data> Cards => ((Params)paramBuffer!).cards;

    protected override void OnBuild()
    {
        base.OnBuild();
        entries = [null, .. Cards.Select(EntryOf).OfType<InventoryControl.GroupItem>().Distinct()];
        menu.Rect!.Place(new Vector2(0, 0.5f), default, new Vector2(Math.Max(MenuWidth, entries.Length * MenuStep), MenuHeight));
        Array.ForEach(arrows, arrow => arrow.Active = entries.Length * MenuStep > MenuWidth);
        foreach ((int index, InventoryControl.GroupItem? entry) in entries.Index())
        {
            Emblem emblem = Faces.Emblem(50, 50);
            rings.Add(Shape($"Menu{index}", Shapes.Pill, Palette.Paper).Sized(MenuHeight, MenuHeight).MiddleAt(0, 0.5f, (index + 0.5f) * MenuStep));
            menu.With(rings[index].Object.With(emblem));
            emblem.UpdateEmblem(entry?.GroupEmblemPath);
            rings[index].Pressable().Clicked = () =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                RefreshItems(index);
            };
        }

        RefreshItems(0);
    }

    static InventoryControl.GroupItem? EntryOf(CardControl.Data card) => InventoryControl.GetMajorGroupItem(card.GroupCode);

    void RefreshItems(int chosen)
    {
        foreach ((int index, Image ring) in rings.Index())
            ring.Color = index == chosen ? Palette.Marigold : Palette.Paper;

        Themes =
        [
            .. Cards.Where(card => chosen == 0 || EntryOf(card) == entries[chosen]).GroupBy(static card => (card.GroupCode, card.ThemeCode))
                .Select(static theme => theme.ToArray()),
        ];
        list.Show<NamedShelf>(Themes.Length, (row, index) =>
        {
            CardControl.Data[] cards = Themes[index];
            row.SetHead(cards[0].Theme!.Name, cards[0].GroupName ?? "");
            row.Fill<CardSmallView>(cards.Length, (view, i) => view.Refresh(ViewControl.SetCardSmall(cards[i], CardGrade.EMPTY, 0, true)));
        }, index => CardShelf.ExtraHeight(Width, Themes[index].Length));
    }

    void OnClickArrow(int way)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        float steps = Math.Max(1, entries.Length - MenuWidth / MenuStep);
        menuScroll.HorizontalPosition = Math.Clamp(menuScroll.HorizontalPosition + way / steps, 0, 1);
    }

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + Template, static () =>
    {
        var frame = new PopupFrame("Popup_CardPack_Preview", PopupWidth.Large);
        CardPackPreviewPopup popup = frame.Serve(new CardPackPreviewPopup());
        SceneObject window = Box("Window", popup.menu).Sized(MenuWidth, MenuHeight);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        popup.menuScroll = window.Add(new ScrollBox { Content = popup.menu.Rect, Horizontal = true, Vertical = false });
        popup.arrows = [Arrow("LeftButton", "ChevronLeft", -1).At(0, 0.5f), Arrow("RightButton", "ChevronRight", 1).At(1, 0.5f)];

        Label description = Text.Body(align: TextAlign.Start).Sized(Width - 230, 64);
        (popup.messageBase, popup.messageText, frame.MessageBase.Active) = (new UICache(description.Object), [description], false);
        frame.Buttons.With(description);
        frame.Insert(Box("Menu", [window, .. popup.arrows]).Sized(Width, MenuHeight).High(MenuHeight - 16), popup.list.Object.High(320));
        return popup.WithButtons(frame, hasCancel: false).Object;

        SceneObject Arrow(string name, string icon, int way)
        {
            Button arrow = Buttons.Round(icon, 40, Palette.Sand).Named(name);
            arrow.Clicked = () => popup.OnClickArrow(way);
            return arrow;
        }
    });
}
