/*
 * Offers two large covers, one for each book, in place of a popup's usual message and buttons. The
 * template makes both covers through Cover, and OnBuild gives each its text and its action from
 * the Params. A press plays a sound, runs the book's callback and is then passed on to the popup
 * as a click.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>Lets the player open the live-theme book or the card book.</summary>
public sealed class SelectMyCollectionPopup : Popup<SelectMyCollectionPopup.Params>
{
    /// <summary>
    /// The size of one cover. Two of them with the gap of 20 take 2 * 252 + 20 = 524 across.
    /// </summary>
    const float Width = 252, Height = 236;

    public new sealed class Params : Popup.Params
    {
        public string? liveThemeBookText, cardBookText;
        public Action? liveThemeBookCallback, cardBookCallback;
    }

    public sealed record Book(Button Button, Label Name);

    public Book liveThemeBook = null!, cardBook = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<SelectMyCollectionPopup>(
        "Custom/Popup_MyCollection_Index", PopupWidth.Medium, static (frame, popup) =>
    {
        // The sign is passed as a function, so the mark can ask for its present state instead of
        // keeping that of the moment when the template was built.
        popup.liveThemeBook = Cover("BtnLiveThemeBook", Palette.Coral, Palette.Marigold, "i-play", static () => LiveThemeControl.Sign);
        popup.cardBook = Cover("BtnCardBook", Palette.Sky, Palette.Mint, "i-cards", static () => CardBookControl.Sign);
        frame.MessageBase.Active = frame.Buttons.Active = false;
        SceneObject books = Pieces.Row("Books", 20, popup.cardBook.Button, popup.liveThemeBook.Button);
        frame.Insert(books.Sized(frame.InnerWidth, Height).High(Height));
    });

    /// <summary>A button with three fanned cards in front of a disc.</summary>
    static Book Cover(string name, Color left, Color right, string icon, Func<Sign> ask)
    {
        Image ground = Pieces.Shape(name, Shapes.Ticket(Bite.Large), Palette.Surface).Sized(Width, Height);
        ground.Touchable = true;
        // Cuts the light and the disc off at the ticket's outline.
        ground.Object.Add<ShapeMask>();
        SceneObject picture = Pieces.Box("Picture", Spotlight.Light(240), Scenery.SplitDisc(76, left, right)).MiddleAt(0.5f, 1, 0, -96);
        // The middle card comes last so that it lies over the other two. The side also gives place
        // and tilt: -1 puts a card 44 to the left at an angle of 14, 1 mirrors that, and 0 leaves
        // the middle card upright and 10 higher.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1, 0])
        {
            Image card = Pieces.Picture("Card", CardArt.Back(66, 94)).MiddleAt(0.5f, 0.5f, 44 * side, side == 0 ? -4 : -14);
            card.Transform.LocalAngle = -14 * side;
            picture.With(card);
        }

        Image sign = Pieces.Shape("Sign", Shapes.Pill, Palette.Paper).Sized(44, 44).MiddleAt(0.5f, 0.5f, 0, -54);
        picture.With(sign.Object.With(Pieces.Icon(icon)));
        Label caption = Text.Button(color: Palette.Paper).Sized(Width - 32, 48).At(0.5f, 0, 0, 8);
        ground.Object.With(picture, caption).Marked(Marks.New().MiddleAt(1, 1, -30, -30), ask);
        return new Book(ground.Object.Add(new Button { TargetGraphic = ground }), caption);
    }

    protected override void OnBuild()
    {
        // Not the icon of the locale text, which in English is the settings' cog.
        Shown.icon = "i-cards";
        base.OnBuild();
        Fill(liveThemeBook, Shown.liveThemeBookText, Shown.liveThemeBookCallback);
        Fill(cardBook, Shown.cardBookText, Shown.cardBookCallback);
    }

    void Fill(Book book, string? name, Action? open)
    {
        book.Name.Text = name ?? "";
        // Assigned rather than added, so filling a book again replaces its action.
        book.Button.Clicked = () =>
        {
            // While the popup is not open, a press does nothing at all: no sound, no callback and
            // no click.
            if (!IsOpened)
                return;

            SoundFx.Play(AssetControl.SOUND_SELECT);
            // The callback runs before the popup handles the click. Without a callback the click
            // still goes through.
            open?.Invoke();
            OnClick(book.Button);
        };
    }
}
