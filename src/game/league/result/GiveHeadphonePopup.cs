/*
 * Lays out a stage with the headphone count and the message beside a list of the group's rows.
 * Register adds the template when the module is loaded; OnBuild later copies the Params into the
 * labels and lets the list fill its cells from itemParams. The type of a row decides its look:
 * Degrade brings the gift and the downward mark, My the upward mark, and other types neither.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;
using Zone = Glimmerix.League.WeeklyLeagueCellView.Result;

namespace Glimmerix.League;

/// <summary>The group after a song, with a headphone beside each member that the player has passed.</summary>
public sealed class GiveHeadphonePopup : Popup<GiveHeadphonePopup.Params>
{
    const float Height = 372, StageWidth = 320;

    public new sealed class Params : Popup.Params
    {
        public int headphone;

        /// <summary>All rows. Members that the player has passed have the type Degrade.</summary>
        public RankingItem.Params?[] itemParams = [];

        public string scrollHeader = "";
    }

    public Label scrollHeader = null!, headphone = null!;
    public FilledList items = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<GiveHeadphonePopup>("Custom/Popup_Give_Headphone", PopupWidth.Large, static (frame, popup) =>
        {
            float width = frame.InnerWidth - StageWidth - 20;
            popup.headphone = Text.Number(size: 46, color: Palette.Marigold, align: TextAlign.Center).Named("Count").Sized(200, 56)
                .MiddleAt(0.5f, 0, 0, 142);
            popup.messageText = [Text.Body(lines: 4, color: Palette.Paper).Named("Message").Sized(StageWidth - 32, 104).At(0.5f, 0, 0, 10)];
            SceneObject stage = Spotlight.Stage(StageWidth, Height,
                Spotlight.Light(120).MiddleAt(0.5f, 1, 0, -112), Good("c-phones", 132).MiddleAt(0.5f, 1, 0, -112), popup.headphone,
                popup.messageText[0]);
            popup.scrollHeader = Text.Row().Named("Header").Sized(width, 26).At(1, 1);
            popup.items = WeeklyLeagueCellView.List(width, Height - 34, hasGift: true).At(1, 0);
            // The message has its label on the stage, in messageText, so the frame's own message
            // area is hidden and its reference dropped.
            frame.MessageBase.Active = false;
            popup.messageBase = null;
            frame.Insert(Box("Page", stage.At(0, 0.5f), popup.scrollHeader, popup.items).Sized(frame.InnerWidth, Height).High(Height));
            popup.WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        (scrollHeader.Text, headphone.Text) = (p.scrollHeader, $"+{p.headphone}");
        items.Show<WeeklyLeagueCellView>(p.itemParams.Length, (cell, place) =>
        {
            // A null row has no type, so it gets neither gift nor mark.
            RankingItem.TYPE? type = p.itemParams[place]?.type;
            // The gift exists because the list was made with hasGift: true. It is set both ways,
            // so that a cell filled again for another place doesn't keep the old state.
            cell.gift!.Active = type == RankingItem.TYPE.Degrade;
            // The null callback at the end makes the row's button not interactable.
            cell.SetItem((_, index) => p.itemParams[index],
                cell.gift.Active ? Zone.Degrade : type == RankingItem.TYPE.My ? Zone.Promo : null, null);
        });
        // Scrolls the player's row near the top, so that the passed members are visible below it.
        items.Scroller.JumpTo(Array.FindIndex(p.itemParams, static row => row?.type == RankingItem.TYPE.My), offset: 0.1f, cellOffset: 0);
    }
}
