/*
 * Builds the panels around and over the notes, and hands the pieces that change during play to
 * IngameRenderer and IngameView. Build makes the front panel from the lanes' bursts, the judgement
 * words, the disc and the HUD; Cards makes the deck, and Labels the song's line. Build needs the
 * renderer's Lanes and FeverFxs to be filled already, since it takes the bursts from the one and
 * writes into the other. Cards must run before Labels, because it sets LeftHud anew while Labels
 * appends to it.
 */
using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.RoadPieces;
using static Glimmerix.Ui.Kit.KitPieces;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>The parts over the notes, placed so that they don't hide them: song and cards at the left, the score at the right.</summary>
static class HudTemplate
{
    /// <summary>The place of the fever's badge. The one of the life is opposite.</summary>
    public static readonly Vector2 Badge = new(491, -52);

    const float Right = 544, Left = -544, TopRow = 280;
    /// <summary>
    /// The depths within the front panel: plates lie at Ground, numbers and icons at Front, and the
    /// disc's gleam between them.
    /// </summary>
    const int Ground = 10, Face = 11, Front = 12;

    public static UIPanel Build(IngameView view, UIAtlas atlas)
    {
        IngameRenderer renderer = view.Renderer;
        // The index is the judgement's number, which also picks the sprite, so the atlas needs one
        // word for each value below Max.
        renderer.Judges =
        [
            .. Enumerable.Range(0, (int)Note.JUDGEMENT.Max).Select(judge =>
                Node($"Judge{judge}", 0, -274, Sprite(atlas, $"judge-{judge}", depth: Front).Named("Word"))
                    .Playing(PlayClips.Judgement).Hidden()),
        ];
        SceneObject right = Node("Right", 0, 0, Score(renderer, atlas), Pause(view, atlas),
            Pot(renderer, atlas), Goal(renderer, atlas), Practice(renderer, atlas));
        SceneObject badges = Node("Badges", 0, 0, Life(renderer, atlas), Fever(renderer, atlas));
        // The HUD node holds both groups, so HudBase switches everything in it, while RightHud and
        // GaugeLabels switch one group each. The bursts, words and disc are outside it and stay
        // when the HUD is off.
        SceneObject hud = Node("Hud", 0, 0, right, badges);
        (renderer.HudBase, renderer.RightHud) = (hud.Cached(), [right.Cached()]);
        // Appended, so that labels registered earlier are still switched by ShowHud.
        renderer.GaugeLabels = [.. renderer.GaugeLabels, badges.Cached()];
        return BusyPanel("Front", PlayLayers.Hud,
        [
            .. renderer.Lanes.Select(static lane => lane.NoteCoolbomb.gameObject!),
            .. renderer.Judges.Select(static word => word.gameObject!),
            Disc(renderer, atlas), hud,
        ]);
    }

    /// <summary>The disc under which the notes appear.</summary>
    static SceneObject Disc(IngameRenderer renderer, UIAtlas atlas)
    {
        // Only the plate is inside the face node. The gleam is its sibling, so moving or turning
        // DiscFace leaves the gleam where it is.
        SceneObject face = Node("Face", 0, 0, Sprite(atlas, "disc", depth: Ground)), star = Sprite(atlas, "disc-star", depth: Front);
        SceneObject combo = Node("Combo", 0, 0,
            renderer.ComboNum = Number(atlas, "combo-", 4, UINumber.PivotType.Center, Front).PlacedAt(0, 2),
            Sprite(atlas, "combo", 0, -33, depth: Front));
        renderer.DiscFace = face.Transform;
        // The combo and the star share the disc's middle. The combo starts hidden, so the star is
        // what shows at first.
        renderer.Combo = combo.Cached().Hidden();
        renderer.NoCombo = star.Cached();
        renderer.Disc = Node(
            "Disc", Track.Disc.X, Track.Disc.Y, Node("Inner", 0, 0, face, Sprite(atlas, "disc-gleam", -38, 40, depth: Face), star, combo))
            .Playing(PlayClips.DiscPulse);
        return renderer.Disc.gameObject!;
    }

    /// <summary>
    /// The numbers end at x = 480, which leaves room for the pause button centred at 520. Each one
    /// ends at its node's origin, so scaling the node would keep the right edge in place.
    /// </summary>
    static SceneObject Score(IngameRenderer renderer, UIAtlas atlas)
    {
        const float End = Right - 64;
        renderer.TopScoreBase =
            Node("Score", End, TopRow, renderer.TopScore = NumberEndingAt(atlas, "score-", 9, 0, 0, Front)).Playing(PlayClips.Payout);
        renderer.TopScoreRaveBonusBase = Node("Paid", End, 228,
            Node("Sum", 0, 0, renderer.TopScoreRaveBonus = NumberEndingAt(atlas, "paid-", 8, 0, 0, Front + 1, hasPlus: true)).Fading())
            .Playing(PlayClips.Paid).Hidden();
        return Node("Scores", 0, 0, renderer.TopScoreBase.gameObject!, renderer.TopScoreRaveBonusBase.gameObject!);
    }

    static SceneObject Pause(IngameView view, UIAtlas atlas)
    {
        UISprite button = Sprite(atlas, "pause", Right - 24, TopRow, depth: Ground).Touchable().Named("BtnPause");
        // Enlarges only the touch area, by 40% each way, and not the picture. It relies on
        // Touchable having given the sprite its collider.
        button.Object.Get<BoxCollider>()!.Size *= 1.4f;
        button.Object.Add<UIButtonCode>();
        return view.PauseButton = button.Object.Add(new UIButton { duration = 0.08f });
    }

    /// <summary>
    /// The node stands half a chip left of Right, so that the chip's right edge meets the margin.
    /// The sum ends 14 units inside that edge.
    /// </summary>
    static SceneObject Pot(IngameRenderer renderer, UIAtlas atlas)
    {
        const float Half = HudArt.ChipWidth / 2;
        renderer.TopRaveBonusEffect =
            Node("Sum", Half - 14, 0, renderer.TopRaveBonus = NumberEndingAt(atlas, "small-", 8, 0, 0, Front, hasPlus: true))
            .Playing(PlayClips.Bump);
        SceneObject chip = Node("Chip", 0, 0, Sprite(atlas, "pot", depth: Ground), renderer.TopRaveBonusEffect.gameObject!).Fading();
        // Each fever level has its own bonus picture, all in the same spot of the chip. The level
        // is the index into FeverFxs, so that array must reach up to FeverMaxNum - 1.
        for (IngameView.FEVER level = IngameView.FEVER.Fever; level < IngameView.FEVER.FeverMaxNum; level++)
        {
            UISprite bonus = Sprite(atlas, $"bonus-{(int)level}", 66 - Half, 0, depth: Front);
            renderer.FeverFxs[(int)level].TopRaveBonusText = bonus.Object.Cached();
            chip.With(bonus);
        }

        renderer.TopRaveBonusBase = Node("Pot", Right - Half, 228, chip).Playing(PlayClips.Appear, PlayClips.Disappear).Hidden();
        return renderer.TopRaveBonusBase.gameObject!;
    }

    /// <summary>
    /// Aligned like the pot, but the number sits directly on the chip, as no clip plays on it.
    /// </summary>
    static SceneObject Goal(IngameRenderer renderer, UIAtlas atlas)
    {
        const float Half = HudArt.ChipWidth / 2;
        renderer.TopMissionBase = Node("Goal", Right - Half, 188,
            Sprite(atlas, "goal", depth: Ground), renderer.TopMission = NumberEndingAt(atlas, "small-", 9, Half - 14, 0, Front))
                .Cached().Hidden();
        return renderer.TopMissionBase.gameObject!;
    }

    /// <summary>
    /// The rows run from the top, at 2 * PracticeRow, to the bottom, at -2 * PracticeRow. The top
    /// one is the tempo. The other four are reversed, so index 0 of RehearsalCounts is the lowest
    /// row and index 3 the one just below the tempo.
    /// </summary>
    static SceneObject Practice(IngameRenderer renderer, UIAtlas atlas)
    {
        const float Half = HudArt.PracticeWidth / 2;
        UINumber[] rows =
            [.. Enumerable.Range(0, 5).Select(row => NumberEndingAt(atlas, "small-", 4, Half - 14, (2 - row) * HudArt.PracticeRow, Front))];
        (renderer.RehearsalBPM, renderer.RehearsalCounts) = (rows[0], [.. rows.Skip(1).Reverse()]);
        renderer.RehearsalBase = Node("Practice", Right - Half, 132, [Sprite(atlas, "counts", depth: Ground), .. rows]).Cached().Hidden();
        return renderer.RehearsalBase.gameObject!;
    }

    /// <summary>
    /// The inner node is the one given out for shaking. The outer one holds the badge's place, so a
    /// shake can work around 0 and end there.
    /// </summary>
    static SceneObject Life(IngameRenderer renderer, UIAtlas atlas)
    {
        SceneObject shaken = Node("Shaken", 0, 0,
            Sprite(atlas, "badge", depth: Ground), renderer.Heart = Sprite(atlas, "heart", -30, 0, depth: Front),
            renderer.LifePercent = NumberEndingAt(atlas, "small-", 3, 23, 0, Front), Sprite(atlas, "percent", 32, 0, depth: Front));
        renderer.MissShakeAnimTrans = shaken.Transform;
        return Node("Life", -Badge.X, Badge.Y, shaken);
    }

    /// <summary>
    /// The flame has a node of its own, so its clip leaves the badge and the title alone.
    /// </summary>
    static SceneObject Fever(IngameRenderer renderer, UIAtlas atlas)
    {
        renderer.TopRaveTextLoopAnim =
            Node("Flame", -28, 0, Sprite(atlas, "flame", depth: Front).Tinted(Color.Parse("FF8A5C"))).Playing(PlayClips.Flame);
        return Node("Fever", Badge.X, Badge.Y,
            Sprite(atlas, "badge", depth: Ground), renderer.TopRaveTextLoopAnim.gameObject!,
            renderer.FeverText = Sprite(atlas, "title-1", 14, 0, depth: Front));
    }

    /// <summary>
    /// Builds the deck and everything that belongs to the front card, all placed relative to the
    /// first entry of CardPlaces.
    /// </summary>
    public static UIPanel Cards(IngameRenderer renderer, UIAtlas atlas)
    {
        const int Above = 4 * IngameCardObject.Depths;
        // Each card takes a block of Depths layers, and the front card gets the highest: card 0
        // starts at 3 * Depths, card 3 would start at 0. Above is the next free block, so the
        // bonus and the count lie over all cards. CardPlaces needs at least three entries, as the
        // first three cards are given roles below.
        IngameCardObject[] cards =
            [.. PlayClips.CardPlaces.Select((_, i) => IngameCardObject.Build(atlas, (3 - i) * IngameCardObject.Depths))];
        renderer.CardAtlas = atlas;
        renderer.CardFront = cards[0];
        renderer.CardRear = cards[1];
        renderer.CardTemp = cards[2];
        renderer.CardTemp.Object.Playing(PlayClips.CardArrives);
        renderer.CardBase = Node("Cards", 0, 0, [.. PlayClips.CardPlaces.Select((place, i) => Node(place.Name, 0, 0, cards[i]))])
            .Playing(PlayClips.CardChange);

        Vector2 front = PlayClips.CardPlaces[0].Place;
        renderer.JudgeCardFx = Sprite(atlas, "light", front.X, front.Y, new Vector2(260, 300));
        renderer.JudgeCardFxBase = renderer.JudgeCardFx.Object.Playing(PlayClips.CardScores).Hidden();

        renderer.CardBonusNum = Number(atlas, "small-", 6, UINumber.PivotType.Center, Above + 1, hasPlus: true).PlacedAt(6, 0);
        // Includes inactive digits, since SetCardTierColor must also recolour those that a short
        // number doesn't show at the moment.
        renderer.CardBonusDigits = [.. renderer.CardBonusNum.Object.GetAllInTree<UISprite>(includeInactive: true)];
        renderer.CardBonus = Node("Bonus", front.X, front.Y - 84,
            Sprite(atlas, "chip", depth: Above).Tinted(Palette.Night.WithAlpha(0.8f)), renderer.CardBonusNum)
            .Playing(PlayClips.CardBonus).Hidden();

        renderer.CollectNumAnimation =
            Node("Count", 18, 0, renderer.CollectEventNumber = Number(atlas, "small-", 3, UINumber.PivotType.Center, Above + 1))
            .Playing(PlayClips.Bump);
        renderer.CollectEventBase = Node("Collect", front.X + 2, 36,
            Sprite(atlas, "chip", depth: Above).Tinted(Palette.Night.WithAlpha(0.8f)), renderer.CollectNumAnimation.gameObject!,
            Sprite(atlas, CardAtlas.CollectIcon, -28, 2, new Vector2(48), Above + 1)).Fading().Playing(PlayClips.CollectDisappear).Hidden();

        // These parts share one parent, so that a single entry in LeftHud switches the whole deck.
        UICache[] parts = [renderer.JudgeCardFxBase, renderer.CardBase, renderer.CardBonus, renderer.CollectEventBase];
        SceneObject left = Node("Left", 0, 0, [.. parts.Select(static part => part.gameObject!)]);
        renderer.LeftHud = [left.Cached()];
        return BusyPanel("Deck", PlayLayers.Cards, left);
    }

    /// <summary>
    /// The practice mark is inside the left group and vanishes with it. The earphones mark is
    /// beside the group, so switching LeftHud doesn't touch it.
    /// </summary>
    public static UIPanel Labels(IngameView view, UIAtlas atlas)
    {
        const float Text = Left + 60, Marks = TopRow - 14;
        UITexture album = view.Renderer.Album = Picture("Album").PlacedAt(Left + 24, TopRow).Sized(new Vector2(48));
        view.RehearsalMode = Sprite(atlas, "practice", Text + 128, Marks).Object.Cached().Hidden();
        view.BluetoothMark = Sprite(atlas, "earphones", -112, TopRow + 8).Object.Cached();
        SceneObject left = Node("Left", 0, 0,
            album, Sprite(atlas, "song", Text + 200, TopRow + 10),
            Sprite(atlas, "difficulty", Text + 40, Marks), view.RehearsalMode.gameObject!);
        view.Renderer.LeftHud = [.. view.Renderer.LeftHud, left.Cached()];
        return Panel("Labels", PlayLayers.Labels, left, view.BluetoothMark.gameObject!);
    }
}
