/*
 * Builds the objects that a battle shows over the play screen and connects them to the components
 * that run the battle. AddTo first paints the atlas, then lets one method build each view, hands
 * the views to the protocol, the item cycle and the shield, and at last hangs everything below the
 * play's own object. Most parts are placed relative to a node of their own, with y growing
 * upwards, and side mirrors what exists for both players. Announcements and other passing parts
 * are built hidden and wait for their view to play them.
 */
using System.Numerics;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static Glimmerix.Battle.BattleArt;
using static Glimmerix.Play.RoadPieces;
using static Glimmerix.Ui.Kit.KitPieces;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Battle;

/// <summary>
/// What a battle adds to the play screen. On the left of the road are the player, their items and their attacks. On the right are the
/// opponent, their attacks and the shield.
/// </summary>
static class BattleHudTemplate
{
    /// <summary>
    /// The panels' centres are at 544 - 186 = 358 on either side, so their outer edges are at 544.
    /// Beside and Low place the dock on the left and the shield's button on the right.
    /// </summary>
    const float PanelX = 544 - PanelWidth / 2, PanelY = 274, Beside = 468, Low = -20;
    /// <summary>
    /// MostEffects is the number of effect slots under each panel. MostShields is limited by the
    /// plate behind the icons, as Shields shows.
    /// </summary>
    const int MostEffects = 5, MostShields = 3;

    /// <summary>
    /// Grows from 0.4 to full size, going a little beyond it on the way. The clip is shared, so a
    /// change shows in the attacks, the finish and the network message alike.
    /// </summary>
    static readonly Clip pops = new Clip("Pop", 0.24f).Scale("", (0, 0.4f, Easing.Overshoot), (0.24f, 1));
    /// <summary>
    /// Each digit of the countdown starts at 1.35 times its size and settles within 0.3 seconds.
    /// </summary>
    static readonly Clip counts = new Clip("Count", 0.3f).Scale("", (0, 1.35f, Easing.Out), (0.3f, 1));

    /// <summary>The animation of the shield's button while an attack is coming.</summary>
    static readonly Clip throbs = new Clip("Throb", IngameMusicBattleProtocolControl.LandingSec).Scale("",
        [.. Enumerable.Range(0, 13).Select(static step => (CurveKey<float>)(step / 4f, step % 2 == 0 ? 0.9f : 1.2f))]);

    /// <summary>Adds the battle's components and views to a play.</summary>
    public static void AddTo(IngameView view)
    {
        // The atlas comes first, because every builder below takes its sprites from it. Both
        // players' infos are read here, so they must be known by now for the names to appear.
        UIAtlas atlas = PaintedAtlas.Make("Battle", Drawings(PVPGameServer.MyInfo, PVPGameServer.EnemyInfo));
        // The protocol's Init uses all of these views, so none may be left out. The play and the
        // protocol share one item cycle, hence the double assignment.
        var protocol = new IngameMusicBattleProtocolControl
        {
            ingameView = view,
            playerStatusView = Status(atlas, "Player", -1), enemyStatusView = Status(atlas, "Enemy", 1),
            useEffectView = Announcements(atlas), syncView = Countdown(atlas),
            itemCycle = view.musicBattleItemCycle = new IngameMusicBattleItemCycle { View = Items(atlas) },
            shield = new IngameMusicBattleShield { view = Shields(atlas) },
        };
        IngameMusicBattleItemCycleView items = protocol.itemCycle.View;
        // The item view gets the very number that the player's panel shows, not one of its own, so
        // both act on the same object.
        items.TopScore = protocol.playerStatusView.uiNumberScore;
        items.TopScoreBase = protocol.playerStatusView.Object.Cached();
        UISprite button = Sprite(atlas, "shield-button", Beside + 20, Low + 8, depth: Face).Touchable().Named("BtnShield");
        view.ShieldButton = button.Object.Add<UIButtonCode>();

        SceneObject link = new SceneObject("Protocol").Add(protocol).Object;
        link.Add(protocol.itemCycle);
        // The shield polls its key in EachFrame, so it has to be part of the scene like the
        // protocol, although its view hangs elsewhere.
        link.Add(protocol.shield);
        // The faces are not in the atlas and get a panel of their own on another layer. They are
        // therefore not children of the status nodes.
        view.Object.With(atlas, link,
            BusyPanel("Battle", PlayLayers.Overlay,
                protocol.playerStatusView, protocol.enemyStatusView, items, protocol.shield.view, button, protocol.useEffectView,
                protocol.syncView),
            Panel("Faces", PlayLayers.Overlay - 1, protocol.playerStatusView.face, protocol.enemyStatusView.face));
        MakeRoom(view.Renderer);
    }

    /// <summary>Hides the song's name and makes the cards smaller, so that the player's panel has room.</summary>
    static void MakeRoom(IngameRenderer renderer)
    {
        // Entry 0 holds the cards and entry 1 the song's name. This can run only once for a
        // renderer, since the list has a single entry afterwards and index 1 would throw.
        Transform cards = renderer.LeftHud[0].transform!;
        (cards.LocalPosition, cards.LocalScale) = (new Vector2(-164, 16), new Vector3(0.7f, 0.7f, 1));
        renderer.LeftHud[1].SetActive(false);
        // The name leaves the list only after it was hidden through it. Whatever goes through
        // LeftHud later no longer reaches it.
        renderer.LeftHud = renderer.LeftHud[..1];
    }

    /// <param name="side">-1 on the left, 1 on the right.</param>
    static IngameMusicBattleStatusView Status(UIAtlas atlas, string name, int side)
    {
        // The effect slots are 32 high, so at -54 they reach up to -38, which is 8 below the
        // panel's lower edge at -30.
        const float Half = PanelWidth / 2, Below = -54;
        // The face has a parent outside this node, so it alone is placed with PanelX and PanelY
        // included. The slots run from the outer edge inwards, at 162, 116, 70, 24 and -22 times
        // side, while the miss label is at the inner edge.
        var status = new IngameMusicBattleStatusView
        {
            bgColors = [Palette.Night.WithAlpha(0.8f), side < 0 ? Palette.Blue : Palette.Error],
            face = Picture("Face").PlacedAt(side * PanelX - Half + 36, PanelY).Sized(new Vector2(48)),
            uiSpriteWinBg = Sprite(atlas, "panel", depth: Ground),
            uiNumberScore = NumberEndingAt(atlas, "score-", 8, Half - 14, 0, Front),
            crown = Sprite(atlas, "crown", Half - 30, PanelHeight / 2 + 2, depth: Front),
            gone = Sprite(atlas, "gone", 0, -PanelHeight / 2, depth: Front + 1),
            aniOnMiss = Flash("Miss", -side * (Half - 40), Below + 6, 0.6f, Sprite(atlas, "miss", depth: Front)),
            slots = [.. Enumerable.Range(0, MostEffects)
                .Select(i => new ItemIcon(atlas, side * (Half - 24 - 46 * i), Below, 32, hasTimer: true))],
        };
        // The name serves both the node and the sprite, so it must be that of a drawing, Player or
        // Enemy. The sprite's centre is 68 + 64 - 186 = -54, which starts the text 68 from the
        // left edge, just after the face.
        return Node(name, side * PanelX, PanelY,
        [
            status.uiSpriteWinBg, Sprite(atlas, name, 68 + NameWidth / 2 - Half, 0, depth: Face), status.uiNumberScore, status.crown,
            status.gone,
            status.aniOnMiss.gameObject!, .. status.slots.Select(static slot => slot.Object),
        ]).Add(status);
    }

    static IngameMusicBattleItemCycleView Items(UIAtlas atlas)
    {
        // The positions match the dock's drawing, which is 152 by 100 and counts from its upper
        // left corner. Its circles at 44 and 108 are 32 to either side of the middle and 10 above
        // it, and the groove's centre at 82 is 32 below it.
        var items = new IngameMusicBattleItemCycleView
        {
            uiFilledGauge = Filled(atlas, "gauge", UIFilledSprite.FillDirection.Horizontal, Face).PlacedAt(0, -32),
            itemSlots = [new(atlas, -32, 10, 56), new(atlas, 32, 10, 56)],
            itemSlotCenter = new ItemIcon(atlas, -126, 232, 52),
            animItemLevelUp = Flash("LevelUp", 0, -DockHeight / 2 - 18, 1.4f, Sprite(atlas, "level-up", depth: Front)),
            TopNetworkFailed = Node("NetworkFailed", PanelX, PanelY - PanelHeight - 16, Sprite(atlas, "network-failed", depth: Front + 1))
                .Playing(pops).Hidden(),
            ItemCenterView = Centre(atlas),
        };
        items.itemSlotCenter.Object.With(Sprite(atlas, "coming", 0, -34, depth: Front));
        SceneObject dock = Node("Dock", -Beside, Low, Sprite(atlas, "dock", depth: Ground), items.uiFilledGauge,
            items.itemSlots[0].Object, items.itemSlots[1].Object, items.animItemLevelUp.gameObject!);
        return Node("Items", 0, 0, dock, items.itemSlotCenter.Object, items.ItemCenterView, items.TopNetworkFailed.gameObject!).Add(items);
    }

    /// <summary>Shows the item that takes effect. It is below the disc, where the notes are still far away.</summary>
    static IngameMusicBattleItemEffectCenterView Centre(UIAtlas atlas)
    {
        // The entries are in the order of Kinds, and each pairs the animation with the icon inside
        // it, so the view can change the icon before it plays.
        var centre = new IngameMusicBattleItemEffectCenterView
        {
            animItemIndex =
            [
                .. IngameMusicBattleItemEffectCenterView.Kinds.Select(kind =>
                {
                    var icon = new ItemIcon(atlas, 0, 0, 64);
                    // The shield's picture stays for as long as the shield itself, so the battle's
                    // table has to be loaded before this runs.
                    float seconds = kind == Note.ITEM_TYPE.Shield ? IngameMusicBattleProtocolControl.GetItemTime(kind, 0) : 1.2f;
                    // Flash has keys at 0.2 and at seconds - 0.12. The minimum of 1 keeps them in
                    // order even if the table gives 0, which would put the second one at -0.12.
                    return (Flash(
                        $"{kind}", 0, 104, Math.Max(1, seconds), icon.Object, Sprite(atlas, $"{kind}", 0, -52, depth: Front)), icon);
                }),
            ],
        };
        return Node("Centre", 0, 0, [.. centre.animItemIndex.Select(static kind => kind.Animation.gameObject!)]).Add(centre);
    }

    static IngameMusicBattleShieldView Shields(UIAtlas atlas)
    {
        // This is the value from which the shield's Init takes its count. Three icons, 24 wide and
        // 26 apart, span 76 of the plate's 96; four would need 102.
        int count = Math.Min(MostShields, MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.ITEM_SHIELD_EQUIP_COUNT, 0));
        // Centres the row for any count: one icon is at 0, two are at -13 and 13, three at -26, 0
        // and 26.
        SceneObject[] icons =
            [.. Enumerable.Range(0, count).Select(i => Sprite(atlas, "shield", 26 * i - 13 * (count - 1), depth: Face).Object)];
        return Node("Shields", Beside + 20, Low - 62, [Sprite(atlas, "shields", depth: Ground), .. icons])
            .Add(new IngameMusicBattleShieldView { objShieldIcon = icons });
    }

    static IngameMusicBattleUseEffectView Announcements(UIAtlas atlas)
    {
        // The glow and the ring lie behind the shield's button. The ring is 116 wide and the
        // button 100, so the ring shows around it while it throbs.
        var effects = new IngameMusicBattleUseEffectView
        {
            attack = Announcement("attack", -1, Palette.Marigold), recieve = Announcement("recieve", 1, Palette.Coral),
            aniFinish = Node("Finish", 0, 20, Sprite(atlas, "glow", size: new Vector2(640, 320), depth: Ground),
                Sprite(atlas, "finish", depth: Front)).Playing(pops).Hidden(),
            aniUseShield = Node("UseShield", Beside + 20, Low + 6, Sprite(atlas, "glow", size: new Vector2(220), depth: Ground - 1),
                Sprite(atlas, "ring", size: new Vector2(116), depth: Ground).Tinted(Palette.Marigold)).Playing(throbs).Hidden(),
        };
        return Node("Effects", 0, 0,
            effects.attack.Animation.gameObject!, effects.recieve.Animation.gameObject!, effects.aniFinish.gameObject!,
            effects.aniUseShield.gameObject!).Add(effects);

        // The digit is on the side towards the road: at +68 for the attack on the left, at -68 for
        // the one on the right. It starts as 3, the value of LandingSec.
        IngameMusicBattleUseEffectView.Announcement Announcement(string name, int side, Color color)
        {
            var icon = new ItemIcon(atlas, 0, 0, 72, hasTimer: true);
            icon.Timer!.color = color;
            UISprite number = Sprite(atlas, "s3", -side * 68, 0, new Vector2(42, 61), Front);
            return new(
                Node(name, side * 284, 140, icon.Object, number, Sprite(atlas, name, 0, -64, depth: Front)).Playing(pops).Hidden(),
                    icon, number);
        }
    }

    static IngameMusicBattleSyncView Countdown(UIAtlas atlas)
    {
        var sync = new IngameMusicBattleSyncView { uIText = Sprite(atlas, "s9", depth: Front) };
        // Only this inner node is animated, so the digit pulses while the disc and the caption
        // stay still.
        sync.ani = Node("Count", 0, 0, sync.uIText).Playing(counts);
        sync.objects = Node("Countdown", 0, 20,
            Sprite(atlas, "sync", depth: Ground), sync.ani.gameObject!, Sprite(atlas, "sync-caption", 0, -118, depth: Face));
        SceneObject holder = Node("Sync", 0, 0, sync.objects).Add(sync).Object;
        // The component is on the holder and not on the inner node. Both stay out of sight until
        // the holder is made active.
        holder.Active = false;
        return sync;
    }

    /// <summary>Makes something that pops up whenever it is played, and disappears after some seconds.</summary>
    static UICache Flash(string name, float x, float y, float seconds, params ReadOnlySpan<SceneObject> parts) =>
        Node(name, x, y, Node("Body", 0, 0, parts)).Playing(new Clip("Flash", seconds)
            .Scale("Body", (0, 0.4f, Easing.Overshoot), (0.2f, 1), (seconds - 0.12f, 1), (seconds, 0.4f))
            .Show("Body", (0, true), (seconds, false))).Hidden();
}
