/*
 * Draws one row of the reward list in ArenaHelpPopup. Build lays out the pieces once and attaches
 * the cell to them; Refresh then fills the cell for a band and can be called again for another
 * one.
 */
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>A range of arena places with its reward. If the range is just first, second or third place, a medal shows it.</summary>
public sealed class ArenaRewardInfoItem : ListCell
{
    public sealed record Params(int gradeMin, int gradeMax, string rankLocale, PaymentCategory paymentCategory, int rewardQuantity);

    public required Image img, goods;
    public required Label tx, quantity;

    public static SceneObject Build(float width)
    {
        // The medal and the goods are only first pictures, which Refresh replaces. Medal and text
        // share the left side, so Refresh shows just one of them.
        var row = new ArenaRewardInfoItem
        {
            img = Pieces.Picture("Medal", LeagueArt.Medal(0)).At(0, 0.5f, 16),
            tx = Text.Row().Named("Places").Filling(20, 2, 150, 2),
            goods = Pieces.Good("c-arena").At(1, 0.5f, -104),
            quantity = Text.Number().Named("Quantity").Sized(84, 28).At(1, 0.5f, -16),
        };
        return Pieces.Shape("Band", Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized(width, LeaguePieces.RowHeight).Object
            .With(row.img, row.tx, row.goods, row.quantity).Add(row).Object;
    }

    public void Refresh(Params p)
    {
        // gradeMin counts from 0 and gradeMax is the first place after the range. So 1 and 2 mean
        // second place alone and give Medal(1), while 3 and 10 show the text. The open last range
        // has gradeMax -1 and gets no medal.
        bool hasMedal = p.gradeMin + 1 == p.gradeMax && p.gradeMax is >= 1 and <= LeagueArt.Honoured;
        img.Object.Active = hasMedal;
        tx.Text = hasMedal ? "" : p.rankLocale;
        quantity.Text = $"x {p.rewardQuantity}";
        goods.Sprite = Pieces.GoodSprite(GoodsArt.Of(p.paymentCategory));
        if (hasMedal)
            img.Sprite = LeagueArt.Medal(p.gradeMin);
    }
}
