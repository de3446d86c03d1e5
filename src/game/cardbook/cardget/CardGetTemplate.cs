/*
 * Builds the object tree of the card popup and fills in the fields through which CardGetPopup and
 * its views drive it. Build makes three openings, a card face down and two packs, and the pages
 * that receive the cards. The openings go through Opening, which gives them light, text, touch
 * area and clips; the pages go through Page. Clips find their objects by path, such as
 * "Thing/Wrapping/Top", so the name of a box and the paths in the clips must change together.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>The template of <see cref="CardGetPopup"/>. It covers the whole screen with a dark stage and a light.</summary>
static class CardGetTemplate
{
    /// <summary>How far above the middle of the screen the contents are.</summary>
    const float Raised = 28;

    /// <summary>Pictures of packs are square. This part of the height is the top that is torn off.</summary>
    const float PackSide = 420, TornPart = 0.17f;
    const int PeekingCards = 3;

    /// <summary>
    /// OpenCardView plays this by its name while it waits for a touch. The first and last keys are
    /// equal, so the loop starts again without a jump.
    /// </summary>
    static readonly Clip waits = new Clip("Loop", 2, ClipWrap.Loop)
        .Move("Thing", (0, new Vector2(0, -6), Easing.InOut), (1, new Vector2(0, 8), Easing.InOut), (2, new Vector2(0, -6)))
        .Turn("Thing", (0, -1.5f, Easing.InOut), (1, 1.5f, Easing.InOut), (2, -1.5f))
        .Fade("Touch", (0, 1, Easing.InOut), (1, 0.7f, Easing.InOut), (2, 1));

    /// <summary>
    /// The sparkles are largest in turn: "0" after 0.5 seconds, "2" after 1.2, and "1" at the end,
    /// where its last key meets its first.
    /// </summary>
    static readonly Clip glints = new Clip("Glint", 2, ClipWrap.Loop)
        .Scale("0", (0, 0.2f, Easing.InOut), (0.5f, 1, Easing.InOut), (1.2f, 0.2f))
        .Scale("1", (0, 1, Easing.InOut), (0.7f, 0.2f, Easing.InOut), (1.4f, 0.2f, Easing.InOut), (2, 1))
        .Scale("2", (0.6f, 0.2f, Easing.InOut), (1.2f, 1, Easing.InOut), (1.9f, 0.2f));

    /// <summary>The rays of a pack. They fill the screen, so they are painted in a larger size than those of a card.</summary>
    static readonly Sprite wideRays = VectorArt.Paint("""<use href="#card-rays" transform="scale(3)"/>""", new Rect(-384, -384, 768, 768));

    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<CardGetPopup>("Custom/Popup_Card_Get", Build);

    static SceneObject Build()
    {
        Image night = Pieces.Picture("Night", null, Palette.Night.WithAlpha(0.72f)).Filling(-2000, -2000, -2000, -2000);
        night.Touchable = true;
        // CardGetPopup picks a page by the number of its STATE, so the pages must stay in the
        // order Card1X, Card5X, Card10X, CardRefresh. The number of places also limits how many
        // cards a page is handed.
        var popup = new CardGetPopup
        {
            title = Text.Header(color: Palette.Paper).Sized(600, 44).InFrame(568, 36),
            openCardOne = FaceDown(),
            openCardPackNormal = Pack("Normal", AssetControl.SOUND_OPENNORMAL, suspense: 0.8f, isPremium: false),
            openCardPackPremium = Pack("Premium", AssetControl.SOUND_OPENPREMIUM, suspense: 1.6f, isPremium: true),
            appearCardGroup =
            [
                Page(new AppearCardGroupView(), "Card1X", 1, scale: 1.2f), Page(new AppearCardGroupView(), "Card5X", 5, scale: 0.82f),
                Page(new AppearCardGroupView(), "Card10X", 10, scale: 0.64f), RefreshPage(),
            ],
        };

        // Later objects lie over earlier ones, so the night darkens the sky and the crowd but not
        // the openings.
        SceneObject contents = Pieces.Box("Contents", Scenery.DuskSky(), Scenery.Crowd(), night,
            popup.openCardOne, popup.openCardPackNormal, popup.openCardPackPremium).Filling();
        contents.With([.. popup.appearCardGroup.Select(static page => page.Object), popup.title]);
        popup.contentsBase = new UICache(contents);

        SceneObject root = Pieces.Box("Popup_Card_Get", contents).Filling();
        return root.Add(popup).Object;
    }

    static OpenCardOneView FaceDown()
    {
        const float Suspense = 0.7f;
        Vector2 size = CardPieces.LargeSize * 1.1f;
        Label count = Text.Number(size: 64, color: Palette.Paper, align: TextAlign.Center).Filling();
        // The label must be a direct child of the disc, because OpenCardOneView shows and hides
        // the disc as the label's parent.
        SceneObject disc = Pieces.Box("CountDown", Scenery.SplitDisc(64, Palette.Blue, Palette.Surface), count).Sized(128, 128);

        Clip opens = Trembling(Suspense, Suspense + 0.2f)
            .Scale("Thing", (0, 1, Easing.In), (Suspense, 1.12f, Easing.InOut), (Suspense + 0.2f, 1));
        Image back = Pieces.Picture("Back", CardArt.Back(size.X, size.Y));
        return Opening(
            new OpenCardOneView { countDown = count, openSound = AssetControl.SOUND_OPENNORMAL, cards = [back] }, "One", opens, disc);
    }

    /// <summary>A pack. It trembles more and more, then its top flies off, and cards come out while it sinks.</summary>
    static OpenCardPackView Pack(string name, string sound, float suspense, bool isPremium)
    {
        float end = suspense + 0.9f, top = PackSide * TornPart;
        // The place at which the strip closes the pack. The top is 420 * 0.17 = 71.4 high, so the
        // body is 348.6 high, has its middle at -35.7 and ends at 138.6. A strip around 174.3
        // begins at just that height.
        var rest = new Vector2(0, (PackSide - top) / 2);
        RawImage body = SceneObject.WithRect("Pack").Sized(PackSide, PackSide - top).MiddleAt(0.5f, 0.5f, 0, -top / 2)
            .Add(new RawImage { Touchable = false, Uv = new Rect(0, 0, 1, 1 - TornPart) });
        // Texture heights count from the bottom, so the strip starts at 0.83, where the body's
        // part ends. Its place comes from the first key of the clip below.
        RawImage strip = SceneObject.WithRect("Top").Sized(PackSide, top)
            .Add(new RawImage { Touchable = false, Uv = new Rect(0, 1 - TornPart, 1, TornPart) });

        // With a suspense of 0.8 the clip lasts 1.7 seconds: the top flies off from 0.8 to 1.3,
        // and the body sinks from 0.95 to the end, when the strip is already on its way.
        Clip opens = Trembling(suspense, end)
            .Scale("Thing", (0, 1, Easing.In), (suspense, 1.08f, Easing.Out), (end, 1))
            .Move("Thing/Wrapping/Top", (suspense, rest, Easing.Out), (suspense + 0.5f, rest + new Vector2(260, 150)))
            .Turn("Thing/Wrapping/Top", (suspense, 0, Easing.Out), (suspense + 0.5f, -50))
            .Fade("Thing/Wrapping/Top", (suspense + 0.2f, 1), (suspense + 0.5f, 0))
            .Move("Thing/Wrapping/Pack", (suspense + 0.15f, new Vector2(0, -top / 2), Easing.In), (end, new Vector2(0, -560)));
        var cards = new SceneObject[PeekingCards];
        for (int i = 0; i < PeekingCards; i++)
        {
            int side = i - PeekingCards / 2;
            cards[i] = Pieces.Picture($"{i}", CardArt.Back(CardPieces.LargeSize.X * 0.85f, CardPieces.LargeSize.Y * 0.85f));
            // The cards rise together, then fan out. For the sides -1, 0 and 1 they end at x -150,
            // 0 and 150, at heights 16, 40 and 16, turned by 14, 0 and -14.
            opens.Move($"Thing/Cards/{i}",
                    (suspense, new Vector2(0, -20), Easing.Out), (suspense + 0.4f, new Vector2(0, 90), Easing.InOut),
                    (end, new Vector2(side * 150, 40 - 24 * side * side)))
                .Turn($"Thing/Cards/{i}", (suspense + 0.4f, 0, Easing.InOut), (end, side * -14));
        }

        SceneObject sparkles = Pieces.Box("Sparkles", Sparkle(0, -150, 130, 40), Sparkle(1, 160, 40, 30), Sparkle(2, -130, -120, 26));
        sparkles.Plays(glints);
        sparkles.Active = isPremium;
        return Opening(
            new OpenCardPackView { pack = body, packCutting = strip, openSound = sound, cards = cards },
            name, opens, body, strip, sparkles);

        static Image Sparkle(int index, float x, float y, float size) =>
            Pieces.Picture($"{index}", CardArt.Sparkle, Color.Parse("FFF3D0")).Sized(size, size).MiddleAt(0.5f, 0.5f, x, y);
    }

    /// <summary>
    /// The keys run from 0 to the end, so the written value is the time itself. The swing grows
    /// with it: for a suspense of 0.8 it reaches at most 0.75 after 0.4 seconds and nearly 1.5 just
    /// before the end of the suspense, then the object stands straight.
    /// </summary>
    static Clip Trembling(float suspense, float end) => new Clip("Open", end).Write<Transform, float>("Thing", (place, time) =>
        place.LocalAngle = time < suspense ? MathF.Sin(time * 46) * 1.5f * time / suspense : 0, (0, 0), (end, end));

    static T Opening<T>(T view, string name, Clip opens, params ReadOnlySpan<SceneObject> wrapping) where T : OpenCardView
    {
        view.halo = Pieces.Picture("Halo", CardShine.Halo).Sized(620, 620);
        view.rays = Pieces.Picture("Rays", wideRays).Sized(760, 760);
        view.rays.Object.Plays(Moves.RaysTurn);
        view.touch = Text.Header(color: Palette.Paper).Named("Touch").Sized(600, 44).MiddleAt(0.5f, 0.5f, 0, -250);

        SceneObject area = SceneObject.WithRect("BtnOpen").Sized(1136, 640);
        area.Add<TouchArea>();
        view.button = area.Add(new Button { Transition = ControlTransition.None });
        // Light and wrapping have a group each because OpenCardView.Leave fades them at different
        // times. The cards are in neither, so they stay visible while they fly to the page.
        SceneObject light = Pieces.Box("Light", view.rays, view.halo), around = Pieces.Box("Wrapping", wrapping);
        (view.light, view.wrapping) = (light.Add<CanvasGroup>(), around.Add<CanvasGroup>());
        SceneObject made = Pieces.Box(name, light, Pieces.Box("Thing", Pieces.Box("Cards", view.cards), around), view.touch, area)
            .MiddleAt(0.5f, 0.5f, 0, Raised);
        // "Open" must not loop: OpenCardView takes the end of the clip as the sign that the
        // opening is complete.
        view.anim = made.Add<ClipPlayer>().Add(waits).Add(opens);
        return made.Add(view);
    }

    static T Page<T>(T page, string name, int places, float scale) where T : AppearCardGroupView
    {
        page.unitCards = [.. Enumerable.Range(0, places).Select(_ => AppearCardUnitView.Build(scale))];
        // All lights come before all cards, so that no light covers a neighbouring card. A light
        // is therefore not a child of its unit, which has to show, hide and scale it separately.
        SceneObject cards = Pieces.Box(
            "Cards", [.. page.unitCards.Select(static unit => unit.light), .. page.unitCards.Select(static unit => unit.Object)]);
        page.messageText = Text.Body(lines: 1, color: Palette.Paper).Named("Message").Sized(800, 28).InFrame(568, 532);
        page.btnEquip = new ButtonCache(Buttons.Make(ButtonLook.Secondary.OnNight, width: 214).Named("BtnEquip").Object);
        page.btnOk = new ButtonCache(Buttons.Make(ButtonLook.Primary.OnNight, width: 214).Named("BtnOk").Object);
        SceneObject buttons = Pieces.Row("Buttons", 16, page.btnEquip.gameObject!, page.btnOk.gameObject!).Sized(600, 56).InFrame(568, 584);
        buttons.Add<CanvasGroup>();
        buttons.Plays(Moves.ScreenOpens);
        return Pieces.Box(name, cards.MiddleAt(0.5f, 0.5f, 0, Raised + 4), page.messageText, buttons).Filling().Add(page);
    }

    static AppearCardGroupRefreshView RefreshPage()
    {
        AppearCardGroupRefreshView page = Page(new AppearCardGroupRefreshView(), "CardRefresh", 1, scale: 1.2f);
        page.descriptionText = Text.Body(lines: 4).Named("Description").Sized(276, 104);
        page.btnRefresh = new ButtonCache(Buttons.Make(ButtonLook.Secondary, width: 244, icon: "i-play").Named("BtnRefresh").Object);
        page.remainText = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Remain").Sized(260, 24);
        page.Object.With(Pieces.Shape("Offer", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(300, 232).InFrame(920, 288).Object.With(
            page.descriptionText.At(0.5f, 1, 0, -12), page.btnRefresh.gameObject!.At(0.5f, 0, 0, 52), page.remainText.At(0.5f, 0, 0, 16)));
        return page;
    }
}
