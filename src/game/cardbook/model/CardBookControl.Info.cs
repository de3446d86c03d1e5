using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.CardBooks;

public static partial class CardBookControl
{
    /// <summary>The card book of a player. It has a page for each visible group.</summary>
    public sealed class Info
    {
        /// <param name="isMe">Whether this is the player's own book, whose grades and new marks are stored on the device.</param>
        public Info(bool isMe, List<CardBookCardData> modelList)
        {
            Dictionary<int, CardBookCardData> modelMap = new(modelList.Count);
            foreach (CardBookCardData model in modelList)
                modelMap.TryAdd(model.cardID, model);

            InventoryControl.OpenGroup();
            GroupList = [.. InventoryControl.DisplayGroupList.Select(entry => new GroupItem(isMe, entry, modelMap))
                .Where(static page => page.IsView)];
            Sort();
            RefreshBestCard(isMe);
        }

        /// <summary>The owner of the book. Null for the player's own.</summary>
        public League.Person? Person { get; set; }

        /// <summary>The entries. A major group is one entry, which contains the pages of its groups.</summary>
        public List<GroupItem> GroupList { get; }

        /// <summary>The pages that count: all entries, except that a major group is replaced by its pages.</summary>
        public IEnumerable<GroupItem> Pages => GroupList.SelectMany(static entry => entry.SubGroupList ?? [entry]);

        /// <summary>The best page. Null if no page has a grade.</summary>
        public GroupItem? BestCardBook { get; private set; }

        public int CardCollectTotalPoint => Pages.Sum(static page => page.MyCardBookGradeInfo.cardCount);
        public int CardCollectCurrentPoint => Pages.Sum(static page => page.Count);

        public void Sort() => GroupList.Sort(static (l, r) => l.Group.Index.CompareTo(r.Group.Index));

        /// <summary>Finds the best page: by grade, then by level, by gauge, and by the newest card.</summary>
        public void RefreshBestCard(bool isMe)
        {
            BestCardBook = Pages.Prepend(BestCardBook).OfType<GroupItem>()
                .Where(page => page.GetGrade(isMe) is not (CardGrade.EMPTY or CardGrade.NON))
                .MaxBy(page => (page.GetGrade(isMe), page.Level, page.Gauge, page.UpdatedTime));
        }
    }
}
