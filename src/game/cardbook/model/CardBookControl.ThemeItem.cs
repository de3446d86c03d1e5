using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

public static partial class CardBookControl
{
    /// <summary>A row of a page: one theme, with a place for each member.</summary>
    public sealed class ThemeItem(ThemeControl.Data data, GroupControl.Data group)
    {
        /// <summary>The points as counted by the server.</summary>
        public int themeGradePoint;

        public ThemeControl.Data Data => data;

        /// <summary>The places by the members' indexes. Null if a member has no card in this theme.</summary>
        public FastArray<CardItem?> CardList { get; } = new(group.MemberCount, group.MemberCount);

        /// <summary>How many cards are collected.</summary>
        public int Count => CardList.Count(static slot => slot is { IsVaild: true });

        public bool IsUpdated => Data.Code == UpdateNotice;

        /// <summary>The place of a card. Null if the row has none for it.</summary>
        public CardItem? SlotOf(CardControl.Data card) =>
            group.PlaceOf(card.ArtistCode) is { } place ? CardList[place] : null;

        /// <summary>Puts a card into its place and returns that. Null if there is none, or already an equally good card in it.</summary>
        /// <param name="model">Null for a card that isn't collected.</param>
        public CardItem? SetCard(CardControl.Data cardData, CardBookCardData? model)
        {
            if (group.PlaceOf(cardData.ArtistCode) is not { } place
                || model != null && CardList[place] is { IsVaild: true } held && held.Grade >= model.grade)
                return null;

            if (model == null || CardList[place] is not { } slot)
                slot = CardList[place] = new CardItem(cardData);
            if (model != null)
                slot.Set(model);
            return slot;
        }

        public void ExtractTexturePath(List<WWWFile.DownloadPath> pathList)
        {
            pathList.Add(Data.LargeNameImagePath);
            foreach (CardItem slot in CardList.OfType<CardItem>())
            {
                pathList.Add(slot.Data.SmallImagePath);
                AssetControl.AddPathSafe(pathList, slot.Data.ThemeType?.GetGradeImagePath(slot.Grade, ThemeTypeControl.TYPE.Collection));
            }
        }
    }

    /// <summary>A place in the book: a master card, and the best grade in which the player has had it.</summary>
    public sealed class CardItem(CardControl.Data data)
    {
        CardBookCardData? model;
        bool isNewMark;

        public CardControl.Data Data { get; private set; } = data;

        /// <summary>Whether the card is collected.</summary>
        public bool IsVaild => model != null;

        public CardGrade Grade => model?.grade ?? CardGrade.NON;
        public bool IsRCard => Grade == CardGrade.R;
        public DateTime CreatedTime => model == null ? SystemExtension.DateNone : TimeExtension.MsToDateTime(model.createdAt);

        string NewKey => $"card_book_new_{Data.Code}";

        public void Set(CardBookCardData collected)
        {
            model = collected;
            Data = CardControl.Find(collected.cardID) ?? Data;
        }

        public bool GetNewMark(bool isMe) => isMe ? isNewMark = UserControl.Prefs.GetBool(NewKey) : isNewMark;

        public void SetNewMark(bool value, bool isMe)
        {
            isNewMark = value;
            if (isMe && value)
                UserControl.Prefs.SetBool(NewKey, true);
            else if (isMe)
                UserControl.Prefs.DeleteKey(NewKey);
        }
    }
}
