using Glimmerix.Accounts;
using Glimmerix.Lobby;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A song's best score and who holds it: in the world, or the player's own.</summary>
public sealed class SelectMusicRecordView : View, IEachFrame
{
    /// <param name="noRecord">The text that replaces a score of 0.</param>
    public sealed record Params(WWWFile.DownloadPath? profilePath, short specialUserCode, string nickname, long score, string noRecord);

    const float DegreesPerFrame = 10;

    public required Profile profile;
    public required NickName nickname;
    public required Label score, noRecord;

    /// <summary>The spinner, and the record that it replaces while that is loading.</summary>
    public required SceneObject loading, record;

    public void Refresh(Params p)
    {
        (loading.Active, record.Active) = (false, true);
        profile.UpdateFace(p.profilePath, isAllTexture: false);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(p.nickname, p.specialUserCode));
        (score.Text, noRecord.Text) = (p.score.ToCommaSeparatedStringL(), p.noRecord);
        score.Object.Active = p.score > 0 || p.noRecord.Length == 0;
        noRecord.Object.Active = !score.Object.Active;
    }

    public void ShowLoading()
    {
        (loading.Active, record.Active) = (true, false);
        loading.Transform.LocalAngle = 0;
    }

    public void EachFrame()
    {
        if (loading.Active)
            loading.Transform.LocalAngle -= DegreesPerFrame;
    }

    protected override void WakeUp() => AddView("profile", profile);
}
