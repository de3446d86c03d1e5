namespace Glimmerix.Music;

/// <summary>A song's tile in the star league, with its score and the bonus of its day.</summary>
public sealed class AlbumStarItemView : AlbumView
{
    public new sealed class Params : AlbumView.Params
    {
        public long score;

        /// <summary>The day of the league's week, from 0, and its bonus in percent.</summary>
        public int index, addScore;
        public int changeCount;
    }

    public Label? score;
    public BonusTag? tag;

    public void Refresh(Params p)
    {
        ShowAlbum(p);
        score?.Text = p.score.ToCommaSeparatedStringL();
        tag?.Show(p.index, p.addScore, isLively: true);
    }
}
