/*
 * Turns each row of the content table into the grade, level, picture and list of cards that a
 * ticket can buy. Open and Close pass straight to the table, and Find takes the first product
 * whose ticket kind and grade match a payment category and a grade code. The card list is built
 * once, while the row is read, so CardControl.Map must hold the cards by then.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The products that tickets buy. There is one for each kind of ticket and grade.</summary>
public static class SelectCardControl
{
    public sealed class Data
    {
        readonly SelectCardData model;

        /// <summary>Reads a row, and adds its picture to the content update.</summary>
        internal Data(SelectCardData model)
        {
            this.model = model;
            List<int> groups = WireJson.ReadCodes<int>(model.groupData);
            // If the row names no groups, every card with IsGetCard set is offered. Otherwise the
            // card's group code must be in the list and above 0, so a 0 in the list matches
            // nothing.
            CardList =
            [
                .. CardControl.Map.Values
                    .Where(card => card.IsGetCard && (groups is [] || (card.GroupCode > 0 && groups.Contains(card.GroupCode)))),
            ];
            ProductImagePath =
                AssetPathControl.ToImagePath(model.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_CARD, $"{model.code32}");
            AssetControl.AddDownloadPath(ProductImagePath);
        }

        public CardGrade Grade => (CardGrade)model.grade;
        public short Level => model.level;

        /// <summary>The kind of ticket.</summary>
        public string? CardData => model.cardData;

        public WWWFile.DownloadPath ProductImagePath { get; }
        public List<CardControl.Data> CardList { get; }

        /// <summary>
        /// With no end time, or 0, the start time is ignored too. Otherwise both ends are
        /// exclusive, and a missing start counts as 0.
        /// </summary>
        public bool WithinPeriod => model.timeEndAt is null or 0
            || ((model.timeStartAt ?? 0) < TimeControl.CurrentTimeMs && TimeControl.CurrentTimeMs < model.timeEndAt);
    }

    static readonly ContentTable<int, SelectCardData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();

    /// <param name="code">The ticket's grade, counted from the best one down.</param>
    public static Data? Find(PaymentCategory category, int code) => table.All.FirstOrDefault(
        product => product.CardData == ConvertetCardDataName(category) && product.Grade == ConverterCodeToGrade(code));

    /// <summary>
    /// A category other than the two named here falls through to the artist ticket.
    /// </summary>
    static string ConvertetCardDataName(PaymentCategory category) => category switch
    {
        PaymentCategory.SELECT_CARD => "selectTicket",
        PaymentCategory.SELECT_GROUP => "groupTicket",
        _ => "artistTicket",
    };

    /// <summary>
    /// Codes 0 to 4 count down from R: 0 gives R and 1 the grade just below it. Code 13 gives B,
    /// and the rest, negative codes included, give C.
    /// </summary>
    static CardGrade ConverterCodeToGrade(int code) =>
        code switch { >= 0 and <= 4 => CardGrade.R - code, 13 => CardGrade.B, _ => CardGrade.C };
}
