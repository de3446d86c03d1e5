/*
 * Registers a builder for each reward popup and holds the parts that these builders share. A
 * builder receives an empty frame and the popup, creates the scene objects, puts them into the
 * frame and stores in the popup's fields those that it changes later. Goods, Amount, Side and
 * ListOnStage make the two halves of the stage, so RewardPopup and the popup for duplicates look
 * alike.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>Builds the popups that show rewards.</summary>
static class RewardTemplates
{
    const float StageHeight = 256, SideWidth = 260;

    /// <summary>How far the reward is above the middle of the stage. This leaves room for a line below.</summary>
    const float Raised = 28;

    /// <summary>
    /// The paths are names of scene objects: "Goods" and "Item" come from Goods, "Amount" from the
    /// method Amount. Renaming one there would leave the clip without its target. The amount stays
    /// at size zero for 0.15 seconds, so it follows the item.
    /// </summary>
    static readonly Clip lands = new Clip("Land", 0.5f).Lands("Goods/Item")
        .Scale("Goods/Amount", (0, 0), (0.15f, 0, Easing.Overshoot), (0.45f, 1));

    /// <summary>
    /// The runtime calls this by itself when the module is loaded, which requires a static method
    /// without parameters or result.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<RewardPopup>("Custom/Popup_Reward", PopupWidth.Medium, Reward);
        Popup.AddTemplate<DuplicateRewardSubPopup>("Custom/Popup_Reward_Sub", PopupWidth.Medium, Duplicates);
        Popup.AddTemplate<DuplicateRewardNoticePopup>("Custom/Popup_Reward_Notice", PopupWidth.Medium, DuplicateWarning);
        Popup.AddTemplate<Popup>("Custom/Popup_Inventory_Full", PopupWidth.Medium, InventoryFull);
    }

    static void Reward(PopupFrame frame, RewardPopup popup)
    {
        popup.WithMessage(frame, remarks: 0);

        popup.tier = Text.Number(size: 46, align: TextAlign.Center).Named("Tier").Sized(76, 60).MiddleAt(0.5f, 0.5f, 0, 11);
        // This has to stay a direct child of the badge, because RewardPopup shows and hides the
        // badge through the label's parent.
        popup.multiplier = Text.Number(size: 20, color: Color.White, align: TextAlign.Center).Filling();
        SceneObject multiplier = Pieces.Shape("Multiplier", Shapes.Pill, Palette.Badge).Sized(48, 48).Object.With(popup.multiplier);
        popup.faces = Pieces.Box("Faces").Sized(frame.InnerWidth, 150)
            .Add(new Grid { Spacing = new Vector2(12), Align = new Vector2(0.5f) });
        popup.caption = Text.Row(color: Palette.Paper, align: TextAlign.Center).Named("Caption").Sized(frame.InnerWidth - 48, 60);
        // Tier, faces and badge are passed as marks and so lie inside the item, where they land
        // together with it.
        popup.amount = Amount();
        (popup.goods, popup.drawing, popup.picture) =
            Goods(popup.amount, popup.tier, popup.faces, multiplier.MiddleAt(0.92f, 0.86f));
        // The caption moves aside with the goods but is not part of the landing. It lies almost
        // where the amount is, so a reward should fill only one of the two.
        popup.goods.With(popup.caption.MiddleAt(0.5f, 0.5f, 0, -90));

        // The order is that of the bonuses in RewardPopup.ShowRhythmPoints: happy hour, comeback,
        // league, anniversary.
        popup.bonusRows =
        [
            BonusRow.Build("i-flame", Palette.Coral, SideWidth), BonusRow.Build("i-heart", Color.Parse("FF7FA6"), SideWidth),
            BonusRow.Build("i-rank", Palette.Marigold, SideWidth), BonusRow.Build("i-gift", Palette.Mint, SideWidth),
        ];
        popup.list = ListOnStage();
        SceneObject stage = Spotlight.Stage(
            frame.InnerWidth, StageHeight, popup.goods, Side([.. popup.bonusRows.Select(static row => row.Object), popup.list]));
        // The popup starts this clip itself in OnBuild, after the reward has been laid out.
        popup.landing = stage.Plays(lands, atOnce: false);
        // The message is already in the frame, so the stage is inserted before it.
        frame.InsertFirst(stage);

        popup.btnAd = new ButtonCache(frame.AddButton("BtnAd", ButtonLook.Secondary).Object);
        // WithButtons runs before the right-hand side, so the buttons are added in this order: ad,
        // the standard ones, use.
        popup.WithButtons(frame, hasCancel: true).btnUse = new ButtonCache(frame.AddButton("BtnUse", ButtonLook.Primary).Object);
    }

    static void Duplicates(PopupFrame frame, DuplicateRewardSubPopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
        popup.count = Amount();
        (popup.goods, popup.drawing, popup.picture) = Goods(popup.count);
        // Duplicates are paid out in diamonds, so the drawing is set once here and not for each
        // reward.
        popup.drawing.Sprite = Pieces.GoodSprite(GoodsArt.Of(PaymentCategory.DIAMOND), RewardPopup.DrawingSize);
        popup.items = ListOnStage();

        SceneObject stage = Spotlight.Stage(frame.InnerWidth, StageHeight, popup.goods, Side(popup.items));
        stage.Plays(lands);
        frame.InsertFirst(stage);
    }

    static void DuplicateWarning(PopupFrame frame, DuplicateRewardNoticePopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        popup.itemsTitle = Text.Small(color: Palette.InkQuiet).Named("ItemsTitle").Sized(SideWidth, 24).At(1, 1, -32, -12);
        ScrollingText names = List(Palette.Ink, SideWidth, 108);
        popup.items = names.Text;
        // Reads from left to right as items turning into diamonds. The drawings are 72 wide and
        // span 24 to 96 and 132 to 204, which leaves 36 for the arrow at 114.
        frame.Insert(Tickets.Tile("Items", frame.InnerWidth, 164,
            Pieces.Good(GoodsArt.Of(PaymentCategory.NONE), 72).MiddleAt(0, 0.5f, 60),
            Pieces.Icon("ArrowRight", Palette.InkQuiet).MiddleAt(0, 0.5f, 114),
            Pieces.Good(GoodsArt.Of(PaymentCategory.DIAMOND), 72).MiddleAt(0, 0.5f, 168),
            popup.itemsTitle, names.Sized(SideWidth, 108).At(1, 1, -32, -40)).High(164));
    }

    static void InventoryFull(PopupFrame frame, Popup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
        frame.InsertFirst(Spotlight.Showing(GoodsArt.FullInventory, frame.InnerWidth, 200));
    }

    static Label Amount() => Text.Number(size: 46, color: Palette.Paper, align: TextAlign.Center).Named("Amount").Sized(236, 60);

    /// <summary>A drawing or a picture in a spotlight, with an amount below.</summary>
    static (SceneObject Goods, Image Drawing, RawImage Picture) Goods(Label amount, params ReadOnlySpan<SceneObject> marks)
    {
        const float Size = RewardPopup.DrawingSize;
        Image drawing = Pieces.Picture("Drawing", null).Sized(Size, Size);
        // It gets no size here, since RewardPopup fits each picture when it is shown. It lies over
        // the drawing and lets touches through.
        RawImage picture = SceneObject.WithRect("Picture").Add(new RawImage { Touchable = false });
        SceneObject goods = Pieces.Box("Goods",
            Spotlight.Light(Size).MiddleAt(0.5f, 0.5f, 0, Raised),
            Pieces.Box("Item", [drawing, picture, .. marks]).Sized(Size, Size).MiddleAt(0.5f, 0.5f, 0, Raised),
            amount.MiddleAt(0.5f, 0.5f, 0, -86));
        return (goods, drawing, picture);
    }

    /// <summary>Rows of text on the right of the stage.</summary>
    static SceneObject Side(params ReadOnlySpan<SceneObject> rows)
    {
        // Bonus rows and the list share this column. RewardPopup hides them all first and then
        // shows only what the reward needs.
        SceneObject side = Pieces.Column("Side", 8, rows).Sized(SideWidth, StageHeight).At(1, 0.5f, -16);
        (side.Get<Column>()!.Align, side.Get<Column>()!.Sizes) = (new Vector2(0.5f), Axes.Y);
        return side;
    }

    static ScrollingText ListOnStage()
    {
        // The list is 204 wide and at most 184 high. With its overhang the ground comes to 248 by
        // 212, which fits into the side of 260 by 256.
        ScrollingText list = List(Palette.Paper, SideWidth - 56, StageHeight - 72);
        Image ground = Pieces.Shape("Ground", Shapes.Ticket(Bite.Medium), Palette.Night.WithAlpha(0.6f)).Filling(-20, -14, -24, -14);
        list.Object.With(ground);
        // The ground was added last and would cover the text, so it is moved to the back.
        ground.Transform.SiblingIndex = 0;
        return list;
    }

    static ScrollingText List(Color color, float width, float mostHeight)
    {
        // The number of lines is not limited, as longer text scrolls within the given height.
        Label lines = Text.Body(lines: int.MaxValue, color: color, align: TextAlign.Left).Named("Items");
        lines.Style = lines.Style with { Weight = 800, LineSpacing = 1.4f };
        return ScrollingText.Make(lines, width, mostHeight);
    }
}
