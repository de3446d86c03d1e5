using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>One player in a battle's result: the score, and a page with either the counts of notes or their skill score.</summary>
public sealed class MusicBattleResultInfoView : View
{
    public enum ViewState { HitScore, SkillScroe }

    public sealed class Params
    {
        public WWWFile.DownloadPath? profile;
        public string nickname = "", hitText = "", skillText = "", scoreText = "", totalText = "", totalSkillScoreText = "";

        /// <summary>What the notes of each judgement add to the skill score, in the order of the judgements.</summary>
        public int[] skillScores = [];

        /// <summary>The number of judged notes. A bar of this many would be full.</summary>
        public int notes;

        public MusicBattleResultState scoreResultState;
    }

    public Profile profile = null!;
    public Label nickname = null!, topScore = null!, totalText = null!, totalSkillText = null!;
    public Label hitText = null!, hitScoreText = null!, skillText = null!, skillScoreText = null!;
    public ClipPlayer topHighlightAnim = null!;
    public SceneObject hitScoreView = null!, skillScoreView = null!;

    /// <summary>The light and the frame, which are shown unless this player is behind.</summary>
    public SceneObject[] winFrame = [];

    public SceneObject crown = null!;

    // For each judgement there is one of these.
    public NoteCount[] noteCounts = [], skillScore = [];
    public FillBar[] noteBars = [];

    public NoteCount totalSkillScore = null!;

    int notes;

    /// <summary>How this player stands. In a draw both players have the frame; only the winner has the crown.</summary>
    public MusicBattleResultState State
    {
        get;
        set
        {
            field = value;
            Array.ForEach(winFrame, part => part.Active = value != MusicBattleResultState.Lose);
            crown.Active = value == MusicBattleResultState.Win;
        }
    }

    public void Refresh(Params p)
    {
        profile.UpdateFace(p.profile);
        nickname.Text = p.nickname;
        totalText.Text = p.totalText;
        totalSkillText.Text = p.totalSkillScoreText;
        hitText.Text = p.hitText;
        skillText.Text = p.skillText;
        hitScoreText.Text = p.scoreText;
        skillScoreText.Text = p.scoreText;
        foreach ((NoteCount row, int worth) in skillScore.Zip(p.skillScores))
            row.RefreshNegative(worth);
        (notes, State) = (p.notes, p.scoreResultState);
    }

    public void SetViewState(ViewState state) =>
        (hitScoreView.Active, skillScoreView.Active) = (state == ViewState.HitScore, state == ViewState.SkillScroe);

    public void SetTopScore(long score) => topScore.Text = score.ToCommaSeparatedStringL();

    public void SetNoteCount(ResultControl.NOTE_TYPE type, int count)
    {
        noteCounts[(int)type].Refresh(count);
        noteBars[(int)type].Part = (float)count / Math.Max(1, notes);
    }
}
