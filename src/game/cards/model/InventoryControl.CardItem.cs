using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

public static partial class InventoryControl
{
    /// <summary>A card that somebody owns: the server's record joined with its master card.</summary>
    public sealed partial class CardItem
    {
        public CardItem(Card account)
            : this(account, CardControl.Find(account.cardID) ?? throw new ArgumentException($"There is no card {account.cardID}"))
        {
        }

        /// <summary>Makes a card that is only lent or shown. It has no id and no stats.</summary>
        public CardItem(CardControl.Data data, CardGrade grade, short level)
            : this(new Card { cardID = data.Code, grade = grade, level = level }, data)
        {
        }

        CardItem(Card account, CardControl.Data data)
        {
            (Raw, Card) = (account, data);
            SortCardIndex = data.GroupIndex * 10000 + (data.Theme?.Index ?? 0) * 100 + (data.Artist?.Index ?? 0);
        }

        /// <summary>The server's record. It is the same object as in the table of the player's cards.</summary>
        public Card Raw { get; private set; }
        public CardControl.Data Card { get; }

        public long ObjectID => Raw.objectID;
        public int CardID => Raw.cardID;
        public short Energy { get => Raw.energy; set => Raw.energy = value; }
        public short Score { get => Raw.score; set => Raw.score = value; }
        public short Level { get => Raw.level; set => Raw.level = value; }
        public CardGrade Grade { get => Raw.grade; set => Raw.grade = value; }
        public bool IsEquip { get => Raw.isEquip; set => Raw.isEquip = value; }
        public bool IsLock { get => Raw.isLock; set => Raw.isLock = value; }

        /// <summary>Whether it is chosen to be spent on an upgrade.</summary>
        public bool IsMaterial { get; set; }

        /// <summary>Whether the player has not yet seen it in the inventory.</summary>
        public bool IsNew { get; set; }

        /// <summary>The level of its theme in its deck; 0 if it isn't in a deck.</summary>
        public int ThemeLevel { get; set; }

        /// <summary>By group, theme and member; 0 for a material.</summary>
        public int SortCardIndex { get; }

        public short IntensifyCode => CardIntensifyControl.GetCode(Grade, Level);

        /// <summary>How much it adds to its deck's grade.</summary>
        public float CardGradeBonusValue => Storage<short, CardGradeBonusData>.Find((short)Grade)?.gradeValue ?? 0;

        public int SellPrice => Storage<short, CardSellData>.Find((short)Grade)?.price ?? 0;
        public int StatSummary => Score + Energy;

        public bool IsReflection => Grade > CardGrade.B;
        public bool IsRCard => Grade == CardGrade.R;
        public bool IsMaxLevel => Level >= (IsRCard ? MaxRCardLevel : MaxCardLevel);
        public bool IsMaterialCard => Card.IsMaterial;
        public bool IsViewCard => Card.IsViewCard;

        /// <summary>Whether it is shown on the player's info card. It can then be neither sold nor spent.</summary>
        public bool IsLeader => ObjectID == UserControl.LeaderCard;

        /// <summary>Whether it can't be put into a deck.</summary>
        public bool IsUnAvailableCard => !Card.IsEquipCard || Card.GroupCode == NotAvailableGroupCode;

        /// <summary>Replaces the record after an upgrade. Decks and lists with this card then have the new values.</summary>
        public void SetAccount(Card account) => Raw = account;

        public CardBalanceData? FindBalanceData() => Storage<short, CardBalanceData>.Find((short)((int)Grade * 5 + Level - 1));

        public void ExtractLargeImagePath(List<WWWFile.DownloadPath> pathList)
        {
            if (!IsMaterialCard)
                ViewControl.ExtractLargeImagePath(pathList, Card, Grade);
        }

        public void ExtractSmallImagePath(List<WWWFile.DownloadPath> pathList) => ViewControl.ExtractSmallImagePath(pathList, Card, Grade);

        /// <summary>Sorts better cards first, and of equal ones the older.</summary>
        public static int Compare(CardItem l, CardItem r) =>
            (r.Grade, r.Level, r.Score, r.Energy, l.ObjectID).CompareTo((l.Grade, l.Level, l.Score, l.Energy, r.ObjectID));

        public override string ToString() =>
            $"[CardItem: ObjectID={ObjectID}, CardID={CardID}, Energy={Energy}, Score={Score}, Grade={Grade}, Level={Level}, "
            + $"ThemeLevel={ThemeLevel}]";
    }

    /// <summary>Copies a card's record for another master card. The copy is not locked.</summary>
    public static Card ToCard(CardItem item, int code) => new()
    {
        objectID = item.ObjectID, energy = item.Energy, score = item.Score, level = item.Level, cardID = code, grade = item.Grade,
        isEquip = item.IsEquip,
    };
}
