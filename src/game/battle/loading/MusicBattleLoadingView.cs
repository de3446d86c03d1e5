/*
 * Holds the widgets of the loading screen and treats the two players' views as one, so that the
 * scene can start and poll their cards together.
 */
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>The screen while a battle loads: its song above the two players.</summary>
public sealed class MusicBattleLoadingView : SceneView
{
    public RawImage albumImage = null!;
    public Label musicName = null!, artistName = null!, musicBattleTitle = null!;
    public MusicBattleLoadingUserInfoView myInfo = null!, enemyInfo = null!;

    public void SetTopCenter(WWWFile.DownloadPath? albumPath, string musicName, string artistName, string musicBattleTitle)
    {
        URLsControl.SetCdnTexture(albumImage, albumPath, autoEnabled: true);
        this.musicName.Text = musicName;
        this.artistName.Text = artistName;
        this.musicBattleTitle.Text = musicBattleTitle;
    }

    public void PlayAnimation_CardListSlideIn()
    {
        // Both rewind, so a repeated call starts them together from the beginning.
        myInfo.cardSlideInAnim.ForcePlay(rewind: true);
        enemyInfo.cardSlideInAnim.ForcePlay(rewind: true);
    }

    /// <summary>
    /// The slide counts as ended when neither side is playing any more.
    /// </summary>
    public bool IsPlayingAnimation_CardListSlideIn() => myInfo.cardSlideInAnim.IsPlaying || enemyInfo.cardSlideInAnim.IsPlaying;

    public bool CheckAllCardVisible() => myInfo.CheckCardVisible() && enemyInfo.CheckCardVisible();
}
