using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Connects popups with the parts of their frame.</summary>
public static class PopupPieces
{
    /// <summary>The highest a message gets before it scrolls.</summary>
    public const float MostMessage = 300;

    /// <summary>Gives a popup the parts that every frame has.</summary>
    public static T Serve<T>(this PopupFrame frame, T popup) where T : Popup
    {
        popup.popupBase = new UICache(frame.Root);
        popup.contentsBase = new UICache(frame.Contents);
        (popup.titleBase, popup.title) = (new UICache(frame.Header), frame.Title);
        popup.icon = Pieces.Picture("Icon", null, Palette.Paper).Sized(28, 28).MiddleAt(0, 0.5f, frame.IconPlace);
        frame.Header.With(popup.icon);
        popup.messageBase = new UICache(frame.MessageBase);
        (popup.imageBase, popup.image) = (new UICache(frame.ImageBase), frame.Picture);
        popup.btnX = new ButtonCache(frame.Close.Object);
        popup.shade = frame.Blind;
        return frame.Root.Add(popup);
    }

    /// <summary>Adds a message, with room for remarks below it. Together they scroll when they are long.</summary>
    public static T WithMessage<T>(this T popup, PopupFrame frame, int remarks = 2) where T : Popup
    {
        popup.messageText = [.. Enumerable.Range(0, 1 + remarks).Select(i =>
            Text.Body(lines: int.MaxValue).Named(i == 0 ? "Message" : $"Message{i}").Sized(frame.InnerWidth, 24))];
        Column lines = Pieces.Column("Lines", 8, [.. popup.messageText.Select(static line => line.Object)]).Get<Column>()!;
        lines.Sizes = Axes.Y;
        lines.Object.Add<FitContent>().Axes = Axes.Y;
        var scrolling = ScrollingText.Make(lines, frame.InnerWidth, MostMessage);
        frame.MessageBase.With(scrolling);
        (popup.scroller, popup.fixedHeight) = (scrolling.Box, MostMessage);
        return popup;
    }

    /// <summary>Adds the buttons: only OK, or Cancel before it.</summary>
    public static T WithButtons<T>(this T popup, PopupFrame frame, bool hasCancel) where T : Popup
    {
        if (hasCancel)
            popup.btnCancel = new ButtonCache(frame.AddButton("BtnCancel", ButtonLook.Quiet).Object);
        popup.btnOk = new ButtonCache(frame.AddButton("BtnOk", ButtonLook.Primary).Object);
        return popup;
    }
}
