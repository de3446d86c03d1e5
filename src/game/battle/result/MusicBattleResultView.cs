using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Storage;
using ViewState = Glimmerix.Battle.MusicBattleResultInfoView.ViewState;

namespace Glimmerix.Battle;

/// <summary>The player on the left, the opponent on the right, and their song between them.</summary>
public sealed class MusicBattleResultView : SceneView
{
    public enum EVENT { Lobby = 2, MusicBattle, HitScore, SkillScore, SkipA, SkipB }

    /// <summary>How long the scores, the skill totals and the bonus take to count up.</summary>
    public float topAnimTime = 3, totalSkillAnimTime = 3, sumAnimTime = 3;

    public MusicBattleResultInfoView leftInfoView = null!, rightInfoView = null!;
    public RawImage album = null!;
    public Label music = null!, group = null!, musicBattle = null!;
    public SceneObject hitScoreButton = null!, skillScoreButton = null!, btnSkipSectionA = null!, btnSkipSectionB = null!;
    public SceneObject layout = null!, touchLock = null!;

    public override void Show() => layout.Active = true;

    public override void Hide() => layout.Active = false;

    public void SetTouchLock(bool on) => touchLock.Active = on;

    public void RefreshMusic(MusicControl.Data? song, string heading)
    {
        URLsControl.SetCdnTexture(album, song?.AlbumImagePath, autoEnabled: true);
        music.Text = song?.MusicName ?? "";
        group.Text = song?.DisplayGroupName ?? "";
        musicBattle.Text = heading;
    }

    /// <summary>Shows the same page for both players, and the button that leads to the other one.</summary>
    public void SetViewState(ViewState state)
    {
        (skillScoreButton.Active, hitScoreButton.Active) = (state == ViewState.HitScore, state == ViewState.SkillScroe);
        leftInfoView.SetViewState(state);
        rightInfoView.SetViewState(state);
    }
}
