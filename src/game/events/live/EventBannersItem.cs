/*
 * Draws one banner of an event or notice as a ticket with a picture, badges and a line of dates.
 * Make builds the empty parts once, and SetItem fills them from a piece of news. EventBannersPopup
 * uses an item again for other news, so SetItem has to set all that differs between them.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Messages;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>A banner with its badges, and its dates below it.</summary>
public sealed class EventBannersItem : View
{
    public const float Width = 308, PictureHeight = 94, Height = PictureHeight + 30;

    public required RawImage image;
    public required SceneObject newBadge, popularBadge, limitedBadge;
    public required Label endDayLab;
    public required Button eventBtn;

    public static EventBannersItem Make()
    {
        RawImage image = SceneObject.WithRect("Picture").Add(new RawImage { Touchable = false });
        Label period = Text.Caption(align: TextAlign.Center).Named("Period").Sized(Width - 32, Height - PictureHeight).At(0.5f, 0);
        SceneObject isNew = Badge(EVENT_BANNER_POPUP_ITEM_BADGE_NEW, Palette.Badge);
        SceneObject popular = Badge(EVENT_BANNER_POPUP_ITEM_BADGE_POPULAR, Palette.Warning);
        SceneObject limited = Badge(EVENT_BANNER_POPUP_ITEM_BADGE_LIMITED, Palette.Good, "i-clock");
        // Covers the whole banner without a picture of its own, as the graphic that the button
        // tints.
        Image light = Pieces.Picture("Light", null).Filling();
        SceneObject item = Pieces.Shape("Banner", Shapes.Ticket(Bite.Medium), Palette.BlueLip).Sized(Width, Height).Object.With(
            Pieces.Box("Place", image).Sized(Width, PictureHeight).At(0.5f, 1), period, isNew, popular, limited, light);
        item.Add<ShapeMask>();
        item.Get<Image>()!.Touchable = true;
        return item.Add(new EventBannersItem
        {
            image = image, newBadge = isNew, popularBadge = popular, limitedBadge = limited, endDayLab = period,
            eventBtn = item.Add(new Button { TargetGraphic = light, Tints = Chips.Lights }),
        });

        static SceneObject Badge(int text, Color color, string? icon = null) => Marks.Chip(Say(text), color, icon).At(0, 1, 16, -3);
    }

    public void SetItem(NewsControl.Data news, Action click)
    {
        // With 23.5 hours left this is true, with exactly 24 it is not. Past the end the
        // difference is negative, so it stays true. It needs DeadlineIconUse, and it takes the
        // place of the other two badges.
        bool endsSoon = news.DeadlineIconUse && (news.DisplayTerm.EndAt - TimeControl.CurrentTime).TotalHours < 24;
        // The number is the place in the whole display list, not within the banner's own area.
        Object.Name = $"Banner{NewsControl.BannerDisplayList.IndexOf(news)}";
        eventBtn.Clicked = click;
        newBadge.Active = news.NewIconUse && !endsSoon;
        popularBadge.Active = news.PopularIconUse && !endsSoon;
        limitedBadge.Active = endsSoon;
        endDayLab.Color = news.TextColor;
        endDayLab.Text = news.EndAtuse ? PeriodOf(news) : "";
        image.ShowFitted(news.ImagePath, new Vector2(Width, PictureHeight));
    }

    /// <summary>
    /// Called only for news that shows its end. With a start as well it gives the whole period,
    /// otherwise just the end.
    /// </summary>
    static string PeriodOf(NewsControl.Data news) => news.StartAtuse
        ? TimeControl.PeriodText(news.DisplayTerm.StartAt, news.DisplayTerm.EndAt)
        : TimeControl.EndTimeFormat(news.DisplayTerm.EndAt, notUseTextFormat: false, engTurmEnd: false);
}
