using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

public static partial class InventoryControl
{
    /// <summary>The bonus that a deck adds to each play: more for high grades, and for many cards of the same theme.</summary>
    public sealed partial class GroupItem
    {
        /// <summary>A <see cref="CardGrade"/>; -1 while the deck has gaps.</summary>
        public short GradeCode { get; private set; } = -1;

        public int GradeBonusValue { get; private set; }

        /// <summary>The theme that most members wear; -1 for none.</summary>
        public int ThemeCode { get; private set; } = -1;

        public int ThemeLevel { get; private set; }
        public int ThemeAility { get; private set; }

        /// <summary>An additional bonus for large groups whose cards have the same theme.</summary>
        public int ThemeMemberCountBonusValue { get; private set; }

        /// <param name="themeCode">The theme of the card that was added, removed or upgraded. It wins if two themes have equally many
        /// cards.</param>
        public void BonusCheck(int themeCode)
        {
            int active = Math.Max(1, Group.MemberCount - Group.inactiveArtistCount);
            List<CardItem> cards = [.. CardItemList.OfType<CardItem>()];
            Dictionary<int, int> wearers = new(cards.Where(static card => card.IsViewCard).CountBy(static card => card.Card.ThemeCode)
                .Where(static theme => CardControl.IsEnableTheme(theme.Key)));
            GradeCode = GradeOf(cards, active);
            ThemeCode = ThemeOf(wearers, themeCode);
            int count = wearers.GetValueOrDefault(ThemeCode);

            // Members who don't have a card in every theme always count for the deck's theme.
            if (count > 0 && ArtistControl.HasIssueArtistGroup(Group.Code))
            {
                count += cards.Count(
                    card => !card.IsViewCard || card.Card.Artist!.IssueThemeCode.Count > 0 && card.Card.ThemeCode != ThemeCode);
                wearers[ThemeCode] = count;
            }

            ThemeLevel = Math.Min(MaxThemeLevel, (int)MathF.Floor((float)MaxThemeLevel / active * count));
            if (ThemeLevel > 0)
                ThemeAility = ThemeAbility(ThemeLevel);
            GradeBonusValue = GetGradeThemeBonus((GradeCode + 1) * (MaxThemeLevel + 1) + ThemeLevel);
            ThemeMemberCountBonusValue = (int)(ExtraThemePercent(count) * 0.01f * GradeBonusValue + 0.5f);

            foreach (CardItem card in cards)
            {
                if (wearers.TryGetValue(card.Card.ThemeCode, out int members))
                    card.ThemeLevel = Enumerable.Range(1, MaxThemeLevel).Count(level => MembersFor(level, active) <= members);
            }
        }

        static int MembersFor(int themeLevel, int active) => (int)MathF.Ceiling((float)active / MaxThemeLevel * themeLevel);

        /// <summary>The theme with the most cards; -1 for none. If two have equally many, <paramref name="preferred"/> wins.</summary>
        static int ThemeOf(Dictionary<int, int> wearers, int preferred) =>
            wearers.Count == 0 ? -1 : wearers.MaxBy(theme => (theme.Value, theme.Key == preferred)).Key;

        short GradeOf(List<CardItem> cards, int active)
        {
            bool isFull = cards.Count == active || cards.Count == CardItemList.Count;
            if (!isFull || cards.Count(static card => !card.IsViewCard) >= CardItemList.Count)
                return -1;

            const float Unbounded = -1;
            float average = cards.Sum(static card => card.CardGradeBonusValue) / active;
            return Storage<short, CardGradeBonusData>.Values.LastOrDefault(row => row is { minGradeValue: { } min, maxGradeValue: { } max }
                && (min == Unbounded || min < average) && (max == Unbounded || average <= max))?.code ?? -1;
        }
    }
}
