using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

public static partial class CardBookControl
{
    /// <summary>
    /// A group's page, with a row for each theme. The entry of a major group has the rows of its first group, but they don't count.
    /// </summary>
    public sealed partial class GroupItem
    {
        CardGrade grade = CardGrade.EMPTY;

        public GroupItem(bool isMe, InventoryControl.GroupItem invenGroup, Dictionary<int, CardBookCardData> modelMap)
        {
            (Group, majorGroup) = (invenGroup.Group, invenGroup.majorGroup);
            SubGroupList = invenGroup.SubGroupList?.ConvertAll(sub => new GroupItem(isMe, sub, modelMap));

            foreach (CardControl.Data card in CardControl.GetCardCount(Group.Code) ?? [])
            {
                if (card is not { IsViewCard: true, Theme: { } theme } || Group.PlaceOf(card.ArtistCode) is null)
                    continue;

                if (FindTheme(theme.Code) is not { } row)
                    ThemeList.Add(row = new ThemeItem(theme, Group));
                if (row.SetCard(card, modelMap.GetValueOrDefault(card.Code)) is { IsVaild: true } slot && isMe)
                    IsNew = IsNew || slot.GetNewMark(isMe: true);
            }

            ThemeList.Sort(static (l, r) => r.Data.Index.CompareTo(l.Data.Index));
            RefreshCardBookGradeInfo(isMe, ignoreGradeup: false);
        }

        public GroupControl.Data Group { get; }
        public List<GroupItem>? SubGroupList { get; }
        public MajorGroupControl.Data? majorGroup { get; }

        /// <summary>Whether this is the entry of a major group, which only contains other pages.</summary>
        public bool IsSubGroup => SubGroupList != null;

        public string GroupName => majorGroup?.Name ?? Group.CardGroupName;
        public WWWFile.DownloadPath? GroupEmblemImagePath => majorGroup?.EmblemImagePath ?? Group.EmblemImagePath;

        /// <summary>The rows, the newest theme first.</summary>
        public List<ThemeItem> ThemeList { get; } = [];

        public bool IsView => ThemeList.Count > 0;

        /// <summary>Whether the page has a card that the player has not seen in the book yet.</summary>
        public bool IsNew { get; private set; }

        /// <summary>Whether the group has reached a new grade that the player has not seen yet.</summary>
        public bool IsGradeup { get; set; }

        /// <summary>How many of its cards are collected, and when the last one was.</summary>
        public int Count => ThemeList.Sum(static row => row.Count);
        public DateTime UpdatedTime => Slots.Select(static slot => slot.CreatedTime).DefaultIfEmpty().Max();

        public CardbookGradeInfo MyCardBookGradeInfo { get; private set; }
        public int Point => MyCardBookGradeInfo.currentPoint;
        public int NextPoint => MyCardBookGradeInfo.nextPoint;

        /// <summary>The level from 1, if the grade is R. Otherwise 0.</summary>
        public int Level => MyCardBookGradeInfo.currentLevel;

        public CardGrade GradeNext =>
            MyCardBookGradeInfo.grade == CardGrade.R ? CardGrade.R : Point < 1 ? CardGrade.C : MyCardBookGradeInfo.grade + 1;

        /// <summary>The progress to the next grade or level. A long gauge that is almost full shows a visible gap.</summary>
        public float Gauge => (Point < 1 ? 0 : (float)Point / NextPoint) is var part
            && MyCardBookGradeInfo.grade != CardGrade.R && part is > 0.95f and < 1 && NextPoint >= 60 ? part - 0.015f : part;

        public IEnumerable<CardItem> Slots => ThemeList.SelectMany(static row => row.CardList).OfType<CardItem>();

        string GradeKey => $"cardbook_new_group_{Group.Code}";

        public CardGrade GetGrade(bool isMe) => isMe ? grade = (CardGrade)UserControl.Prefs.GetInt(GradeKey, (int)CardGrade.EMPTY) : grade;

        public void SetGrade(CardGrade value, bool isMe)
        {
            if (value == grade)
                return;

            grade = value;
            if (isMe)
                UserControl.Prefs.SetInt(GradeKey, (int)value, forceSave: true);
        }

        public void RefreshCardBookGradeInfo(bool isMe, bool ignoreGradeup)
        {
            MyCardBookGradeInfo = GetCardbookGradeInfo(ThemeList, Group);
            CardGrade before = GetGrade(isMe);
            SetGrade(MyCardBookGradeInfo.grade, isMe);
            IsGradeup |= !ignoreGradeup && grade != CardGrade.NON && (before == CardGrade.NON || before < grade);
        }

        /// <summary>Adds one of the player's cards and marks it as new, unless the page has an equally good one.</summary>
        public void AddCard(InventoryControl.CardItem invenCardItem)
        {
            var model = new CardBookCardData
            {
                cardID = invenCardItem.CardID, grade = invenCardItem.Grade, createdAt = App.TimeControl.CurrentTimeMs,
            };
            if (FindTheme(invenCardItem.Card.ThemeCode)?.SetCard(invenCardItem.Card, model) is not { } slot)
                return;

            slot.SetNewMark(true, isMe: true);
            IsNew = true;
        }

        public void HideNew()
        {
            IsNew = false;
            foreach (CardItem slot in Slots)
                slot.SetNewMark(false, isMe: true);
        }

        public ThemeItem? FindTheme(int code) => ThemeList.Find(row => row.Data.Code == code);
        public GroupItem? FindSubGroupItem(int groupCode) => SubGroupList?.Find(page => page.Group.Code == groupCode);

        /// <param name="getTotal">Whether to return the most points that are possible, not those that the player has.</param>
        public int GetThemePoint(bool getTotal = false) => SubGroupList?.Sum(page => page.GetThemePoint(getTotal)) ?? ThemeList
            .Where(static row => IsAddLimitedThemePoint || !row.Data.IsLimitedTheme)
            .Sum(row => !getTotal ? row.themeGradePoint
                : CardControl.IsEnableCardbookTheme(row.Data.Code) ? CollectionPointDataControl.ThemeTotalPoint : 0);

        public int GetThemeTotalPoint() => GetThemePoint(getTotal: true);

        /// <summary>Adds the files of the pictures that show the page.</summary>
        public void ExtractTexturePath(List<WWWFile.DownloadPath> pathList)
        {
            AssetControl.AddPathSafe(pathList, Group.EmblemImagePath);
            foreach (ThemeItem row in ThemeList)
                row.ExtractTexturePath(pathList);
        }
    }
}
