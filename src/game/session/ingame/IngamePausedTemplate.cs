/*
 * Draws the pause popups into an atlas and assembles them into an IngamePaused component. Build
 * makes the atlas from Drawings first, then places sprites that refer to the drawings by name,
 * binds the buttons to handlers of the play view, and puts the three popups under one hidden
 * layer. The component gets references to the parts it changes later: the popups, the two
 * messages, the number, the icons and the restart button with its lock. A name used in Build must
 * therefore match one in Drawings.
 */
using Glimmerix.Play;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Session.IngamePaused;
using static Glimmerix.Storage.LocaleCodes;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Session;

/// <summary>Builds the popups of a paused play. Two of their messages have a second name, for Korean.</summary>
static class IngamePausedTemplate
{
    /// <summary>
    /// Side is where the centres of two half-width buttons lie: (524 - 254) / 2 = 135. They reach
    /// out to 135 + 127 = 262, which is half of Inner, and leave a gap of 16 between them.
    /// </summary>
    const float Width = 580, Inner = 524, Half = 254, Side = (Inner - Half) / 2, MenuHeight = 292, QuestionHeight = 224;

    public static IngamePaused Build(IngameView view)
    {
        UIAtlas atlas = PaintedAtlas.Make("PausedAtlas", Drawings());

        UINumber count = KitPieces.Number(atlas, "count-", 4, UINumber.PivotType.Left).PlacedAt(-8, 0);
        // Lifts the digits above the chip, which has depth 2. Inactive ones are included, because
        // a digit that isn't shown now may be needed for a larger count.
        foreach (UISprite digit in count.Object.GetAllInTree<UISprite>(includeInactive: true))
            digit.depth = 3;

        // The price lies on the restart button, so it shares its y and has a depth between the
        // button and the lock, whose 5 covers both.
        UISprite mine = KitPieces.Sprite(atlas, HEADPHONE_ICON, -34, 0, depth: 3),
            price = KitPieces.Sprite(atlas, HEADPHONE_ICON, Side + 88, -24, depth: 4);
        SceneObject headphones = KitPieces.Node("Headphones", 200, 62, KitPieces.Sprite(atlas, "chip", depth: 2), mine, count);
        UISprite text = KitPieces.Sprite(atlas, LANGUAGE_default, -70, 62, depth: 2);
        // The lock is a separate sprite at the same place. IngamePaused shows it and switches off
        // the collider of this button, so both must belong together.
        UISprite restart = Button(atlas, "restart", Side, -24, view.OnClickGameRestart),
            locked = KitPieces.Sprite(atlas, "locked", Side, -24, depth: 5);
        UICache menu = Popup("Menu", atlas, KitPieces.Sprite(atlas, "paused", depth: 1), text, headphones,
            Button(atlas, "lobby", -Side, -24, view.OnClickLobbyCheck), restart, price, locked,
            Button(atlas, "resume", 0, -112, view.OnClickResume).AsMain());

        // "Stay" does the same as the back key.
        UICache question = Popup("Question", atlas, KitPieces.Sprite(atlas, "leave?", depth: 1),
            Button(atlas, "stay", -Side, -80, view.OnBack), Button(atlas, "leave", Side, -80, view.OnClickLobby).AsMain());

        UISprite reason = KitPieces.Sprite(atlas, UNABLE_RETRY_LANGUAGE_default, 0, 20, depth: 2);
        UICache notice = Popup("Notice", atlas, KitPieces.Sprite(atlas, "no restart", depth: 1), reason,
            Button(atlas, "songs", 0, -80, view.OnClickGameRestartError).AsMain());

        // The popups are children of the layer, so hiding it hides them all. It starts hidden to
        // agree with the component's first state, DEACTIVATES.
        var layer = new UICache(KitPieces.Node("Layer", 0, 0, menu.gameObject!, question.gameObject!, notice.gameObject!));
        layer.SetActive(false);
        return KitPieces.Panel("Paused", PlayLayers.Popups, atlas, layer.gameObject!).Object.Add(new IngamePaused
        {
            pauseObj = layer, pausePopupObj = menu, lobbyPopupObj = question, errorPopupObj = notice, textObj = text,
            errorPopupTextObj = reason,
            pauseRetryLockBtnObj = new UICache(locked.Object), btnActive = restart.Object.Get<BoxCollider>()!,
            headphoneNumObj = new UICache(headphones), payCount = count, mypayImg = mine, useRetryPayImg = price,
        });
    }

    /// <summary>
    /// The two messages carry a second name, so that IngamePaused.Rebuild can set either the
    /// default or the Korean sprite name and still find a drawing.
    /// </summary>
    static AtlasDrawing[] Drawings() =>
    [
        Plain,
        Frame("paused", Width, MenuHeight, Say(PAUSE_TITLE)),
        Message(LANGUAGE_default, PAUSE_TEXT, 384, isLeading: true) with { OtherName = LANGUAGE_koKR },
        new("chip", Invariant($"""<rect width="124" height="44" rx="22" fill="{VectorArt.Hex(Palette.PaperInset)}"/>"""), 124, 44),
        new(HEADPHONE_ICON, """<use href="#c-phones"/>""", 32, 32),
        .. AtlasDrawing.Digits("count-", 20, Palette.Ink),
        Ticket("lobby", ButtonLook.Quiet, Say(RESULT_BTN_LOBBY), Half),
        Restart(),
        Locked(),
        Ticket("resume", ButtonLook.Primary, Say(PAUSE_RESUME), Inner),

        Frame("leave?", Width, QuestionHeight, Say(PAUSE_LEAVE_TITLE),
            Line(Say(PAUSE_LEAVE_TEXT), Width / 2, 50, 17, Palette.Ink, 500, room: Inner)),
        Ticket("stay", ButtonLook.Quiet, Say(PAUSE_STAY), Half),
        Ticket("leave", ButtonLook.Primary, Say(PAUSE_LEAVE), Half),

        Frame("no restart", Width, QuestionHeight, Say(PAUSE_NO_RESTART_TITLE)),
        Message(UNABLE_RETRY_LANGUAGE_default, PAUSE_NO_RESTART_TEXT, Inner) with { OtherName = UNABLE_RETRY_LANGUAGE_koKR },
        Ticket("songs", ButtonLook.Primary, Say(RESULT_BTN_SELECTMUSIC), Half),
    ];

    /// <param name="isLeading">Whether the lines are aligned left instead of centred.</param>
    static AtlasDrawing Message(string name, int text, float width, bool isLeading = false)
    {
        // The text should have two lines. The first and the last are drawn, and a line between
        // them would be left out.
        string[] lines = Say(text).Split('\n');
        (float x, TextAlign align) = isLeading ? (0, TextAlign.Left) : (width / 2, TextAlign.Center);
        return new(name, Line(lines[0], x, 14, 17, Palette.Ink, 800, align, width)
            + Line(lines[^1], x, 40, 14, Palette.InkQuiet, 700, align, width), width, 54);
    }

    /// <summary>The restart button. Its text leaves room for the price.</summary>
    static AtlasDrawing Restart() => Ticket("restart", ButtonLook.Secondary, "", Half).With(RestartWords(ButtonLook.Secondary.Text));

    /// <summary>
    /// Shared by the open and the locked button, so the words keep their place when the lock
    /// appears. The room is 254 - 116 = 138, which leaves the right side to the price or the lock.
    /// </summary>
    static string RestartWords(Color color) => Line(Say(PAUSE_RESTART), Half / 2, ButtonHeight / 2, 20, color, room: Half - 116);

    /// <summary>Covers the restart button and its lower edge while the player can't restart.</summary>
    static AtlasDrawing Locked()
    {
        // How far the cover reaches below the button's face, to hide its lower edge as well.
        const float Lip = 5;
        string ink = VectorArt.Hex(Palette.InkQuiet);
        // The paper rectangle first hides the button beneath, then the disabled ticket, the lock
        // and the words are drawn on it. The bounds add Lip at the top too, although nothing is
        // drawn there: this keeps their centre on that of the button, so both sprites can be
        // placed at the same point.
        return new("locked", Invariant($"""
            <rect x="-2" y="-2" width="{Half + 4}" height="{ButtonHeight + Lip + 4}" fill="{VectorArt.Hex(Palette.Paper)}"/>
            <path d="{Shapes.TicketPath((int)Bite.Medium, Half, ButtonHeight)}" fill="{VectorArt.Hex(ButtonLook.Secondary.DisabledFace)}"/>
            <use href="#i-lock" x="{Half - 52}" y="20" fill="{ink}" color="{ink}"/>
            {RestartWords(Palette.InkQuiet)}
            """), new Rect(-2, -Lip - 2, Half + 4, ButtonHeight + 2 * Lip + 4));
    }
}
