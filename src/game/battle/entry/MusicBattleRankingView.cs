/*
 * Puts a title above the scrolling list of ranking rows. Build gives the list all the height below
 * the head, and SetData sets the title and lets the list refresh each row from the entry at its
 * index.
 */
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>The season's hundred best players. The first row is higher than the others.</summary>
public sealed class MusicBattleRankingView : View
{
    const float HeadHeight = 48;

    public sealed record Params(string globalTitle, List<MusicBattleRankingItemView.Params> paramsList);

    public required Label globalTitle;
    public required FilledList list;

    public static MusicBattleRankingView Build(float width, float height)
    {
        var view = new MusicBattleRankingView
        {
            globalTitle = Text.Button(align: TextAlign.Left).Named("ListHeader").Sized(width - 180, 40).At(0, 1, 4),
            list = FilledList.Make(
                "Places", width, height - HeadHeight, () => MusicBattleRankingItemView.Build(width - FilledList.BarRoom).Object).At(0, 0),
        };
        return Pieces.Box("Ranking", view.globalTitle, view.list).Sized(width, height).Add(view);
    }

    public void SetData(Params p)
    {
        globalTitle.Text = p.globalTitle;
        // The last argument gives the extra height of a row: 84 - 56 = 28 for index 0, and 0 for
        // the others. The first entry should therefore be the one with isFirst set.
        list.Show<MusicBattleRankingItemView>(
            p.paramsList.Count, (row, index) => row.Refresh(p.paramsList[index]),
            static index => index == 0 ? MusicBattleRankingItemView.FirstHeight - MusicBattleRankingItemView.Height : 0);
    }
}
