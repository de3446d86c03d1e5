using System.Globalization;
using System.Numerics;
using Glimmerix.Accounts;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.League;

/// <summary>The row of every ranking. <see cref="LeaguePieces.Row"/> builds one.</summary>
public class RankingItem : View
{
    public enum PLACE { LOBBY_RANK, LOBBY_RANK_GLIM, MUSIC_RANKING, RANKING_RESULT, CHANGE_RANK, LOBBY_RANK_ARENA, WORLD_RECORD }

    public enum TYPE { None, My, Promote, Degrade }

    public class Params
    {
        public PLACE place;
        public TYPE type;
        public LeaguePopup.TYPE leagueType;

        /// <summary>Whether to move the row back to the position in which it was made.</summary>
        public bool isTransformRefresh;

        public LeagueWeeklyRewardControl.Data? rewardInfo;
        public ArenaRewardControl.Data? rewardArenaInfo;

        /// <summary>The place, from 0. Negative if there is none.</summary>
        public int rank;

        /// <summary>In the star league, the percentage that is shown instead of a place far down.</summary>
        public double rate;

        public WWWFile.DownloadPath? emblemPath, profilePath;
        public short specialUserCode;
        public string nickname = "";
        public long score;

        /// <summary>Shown instead of a score of 0.</summary>
        public string noRecord = "";

        public CardSmallView.Params? cardParams;
        public Color? color;
        public bool is1stEffect;

        /// <summary>Resets the data, so that the list can use it for another player.</summary>
        public void Dispose()
        {
            type = TYPE.None;
            rank = 0;
            emblemPath = null;
            profilePath = null;
            specialUserCode = 0;
            nickname = "";
            score = 0;
            noRecord = "";
            cardParams = null;
            color = null;
            is1stEffect = false;
        }
    }

    /// <summary>What a place earns.</summary>
    /// <param name="rewardObj">The icons of diamonds, rhythm points, headphones and coins.</param>
    public sealed record RewardObj(SceneObject root, SceneObject[] rewardObj, Label quantity)
    {
        public void SetReward(PaymentCategory category, int amount) =>
            SetReward(PaymentCategoryControl.PaymentCash.GetPaymentCashType(category), amount);

        public void SetReward(CashType kind, int amount)
        {
            foreach ((int index, SceneObject icon) in rewardObj.Index())
                icon.Active = index == (int)kind;
            quantity.Text = amount < 1 ? "" : $"X {amount.ToCommaSeparatedStringI()}";
        }
    }

    /// <summary>The backgrounds of the four types. One of them is visible.</summary>
    public SceneObject[] typeList = [];

    public Label noRanking = null!, count = null!, score = null!, noRecord = null!;
    public Image laurel = null!;
    public SceneObject effect1stObj = null!;
    public Emblem emblem = null!;
    public NickName nickname = null!;
    public Profile profile = null!;
    public CardSmallView? card;
    public RewardObj? reward;

    readonly Params paramBuffer = new();
    (Vector2 Position, Vector2 Size)? madeAt;

    /// <summary>Returns the row's own data object, which was reset for the list to fill it.</summary>
    public Params GetParam()
    {
        paramBuffer.Dispose();
        return paramBuffer;
    }

    public void Refresh(Params? p)
    {
        if (p == null)
            return;

        foreach ((int index, SceneObject ground) in typeList.Index())
            ground.Active = index == (int)p.type;
        ShowPlace(p);
        emblem.UpdateEmblem(p.emblemPath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(p.nickname, p.specialUserCode));
        score.Object.Active = p.score > 0 || p.noRecord.Length == 0;
        noRecord.Object.Active = !score.Object.Active;
        (score.Text, noRecord.Text) = (p.score.ToCommaSeparatedStringL(), p.noRecord);
        profile.UpdateFace(p.profilePath);
        card?.Refresh(p.cardParams);
        ShowReward(p);

        RectTransform rect = Object.Rect!;
        madeAt ??= (rect.AnchoredPosition, rect.SizeDelta);
        if (p.isTransformRefresh)
            (rect.AnchoredPosition, rect.SizeDelta) = madeAt.Value;
    }

    void ShowPlace(Params p)
    {
        bool hasLaurel = p.rank is >= 0 and < LeagueArt.Honoured;
        noRanking.Object.Active = p.rank < 0;
        laurel.Object.Active = hasLaurel;
        count.Object.Active = p.rank >= 0 && (!hasLaurel || p.place == PLACE.WORLD_RECORD);
        effect1stObj.Active = p is { rank: 0, is1stEffect: true };
        if (hasLaurel)
            laurel.Sprite = count.Object.Active ? LeagueArt.Laurel(p.rank, hasNumber: false) : LeagueArt.Medal(p.rank);
        count.Text = !hasLaurel && p.rate > 0 && p.rank > GlimmerixLeagueControl.RankingSeparate
            ? string.Format(CultureInfo.InvariantCulture, "{0:F1}<size=12>%</size>", p.rate)
            : (p.rank + 1).ToCommaSeparatedStringI();
    }

    void ShowReward(Params p)
    {
        if (reward == null || p.place == PLACE.WORLD_RECORD)
            return;

        reward.root.Active =
            p is { place: PLACE.LOBBY_RANK, rewardInfo: not null } or { place: PLACE.LOBBY_RANK_ARENA, rewardArenaInfo: not null };
        if (p is { place: PLACE.LOBBY_RANK, rewardInfo: { } weekly })
            reward.SetReward(ProvidableItemControl.ProvidableCash.GetProvidableCashType(weekly.ItemType), weekly.Quantity);
        else if (p is { place: PLACE.LOBBY_RANK_ARENA, rewardArenaInfo: { } arena })
            reward.SetReward(arena.ItemCategory, arena.RewardValue);
    }
}
