using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>One player in a battle: the score, whether they lead, their misses, and the items that act on them.</summary>
public sealed class IngameMusicBattleStatusView : View, IEachFrame
{
    /// <summary>An item that acts on this player, and how much longer it does.</summary>
    public sealed class ItemFillInfo(ITEM_TYPE type, int level, float seconds)
    {
        public ITEM_TYPE Type => type;
        public int Level => level;
        public float MaxSeconds { get; } = seconds;
        public float ShowSeconds { get; private set; } = seconds;
        public float FillAmount => ShowSeconds / MaxSeconds;
        public bool IsOver => ShowSeconds < 0;

        /// <summary>Counts down, and returns whether the item's time was over before.</summary>
        public bool Update(float delta)
        {
            if (IsOver)
                return true;

            ShowSeconds -= delta;
            return false;
        }
    }

    public readonly List<ItemFillInfo> fillInfos = new(8);
    public ItemIcon[] slots = [];
    public UINumber uiNumberScore = null!;
    public UISprite uiSpriteWinBg = null!;
    public UITexture face = null!;
    public SceneObject crown = null!, gone = null!;
    public UICache aniOnMiss = null!;

    /// <summary>The background while this player is behind, and while they lead.</summary>
    public Color[] bgColors = [];

    /// <summary>Shows a player at the start of the battle.</summary>
    public void ShowPlayer(PVPPlayerInfo? player)
    {
        face.SetTexture(
            new TexturePath(ViewControl.ToProfilePath(player?.profileImage ?? -1)), isMakePixelPerfect: false,
            isAutoVisible: true, callback: null);
        SetWinBGSet(false);
        SetGone(false);
    }

    /// <summary>Adds an item. An attack ends a shield, and has no effect then. Otherwise it replaces all items but bombs.</summary>
    public void OnStatusStart(ITEM_TYPE type, int level, float seconds)
    {
        if (type < ITEM_TYPE.Shield)
        {
            if (fillInfos.Find(static info => info.Type == ITEM_TYPE.Shield) is { } shield)
            {
                fillInfos.Remove(shield);
                return;
            }

            fillInfos.RemoveAll(static info => info.Type != ITEM_TYPE.Bomb);
        }

        fillInfos.Add(new ItemFillInfo(type, level, seconds));
    }

    public void SetScore(int score) => uiNumberScore.Value = (uint)score;

    public void SetWinBGSet(bool isWin)
    {
        uiSpriteWinBg.color = bgColors[isWin ? 1 : 0];
        crown.Active = isWin;
    }

    /// <summary>Marks a player who has left the battle.</summary>
    public void SetGone(bool hasLeft) => gone.Active = hasLeft;

    public void OnMiss() => aniOnMiss.AnimationPlayAndShow(play: true, isRewind: true);

    public void EachFrame()
    {
        fillInfos.RemoveAll(static info => info.Update(Clock.Delta));
        for (int i = 0; i < slots.Length; i++)
        {
            ItemFillInfo? info = i < fillInfos.Count ? fillInfos[i] : null;
            slots[i].Show(info?.Type ?? ITEM_TYPE.None, info?.Level ?? 0);
            slots[i].Timer!.fillAmount = info?.FillAmount ?? 0;
        }
    }
}
