using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.CardBooks;

public static partial class CardBookControl
{
    /// <summary>A card book, whoever's it is: a page for each group that is shown.</summary>
    public sealed class Info
    {
        /// <param name="isMe">The device keeps the grades and new marks of the player's own book.</param>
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

        /// <summary>Whose it is, unless it is the player's.</summary>
        public League.Person? Person { get; set; }

        /// <summary>A major group is one entry, which holds its groups' pages.</summary>
        public List<GroupItem> GroupList { get; }

        /// <summary>The pages that count: every entry, or in place of a major group's the pages that it holds.</summary>
        public IEnumerable<GroupItem> Pages => GroupList.SelectMany(static entry => entry.SubGroupList ?? [entry]);

        /// <summary>None while no page has a grade.</summary>
        public GroupItem? BestCardBook { get; private set; }

        public int CardCollectTotalPoint => Pages.Sum(static page => page.MyCardBookGradeInfo.cardCount);
        public int CardCollectCurrentPoint => Pages.Sum(static page => page.Count);

        public void Sort() => GroupList.Sort(static (l, r) => l.Group.Index.CompareTo(r.Group.Index));

        /// <summary>The highest grade wins, then the level, the gauge, and the later card.</summary>
        public void RefreshBestCard(bool isMe)
        {
            BestCardBook = Pages.Prepend(BestCardBook).OfType<GroupItem>()
                .Where(page => page.GetGrade(isMe) is not (CardGrade.EMPTY or CardGrade.NON))
                .MaxBy(page => (page.GetGrade(isMe), page.Level, page.Gauge, page.UpdatedTime));
        }
    }
}
