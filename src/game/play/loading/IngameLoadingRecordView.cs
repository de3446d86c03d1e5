/*
 * Shows one rival score with its header, owner, emblem and card, or a text in place of the score
 * if there is no record. Refresh fills all the widgets from one Params, and IsDone tells a waiting
 * screen whether the emblem still has to appear.
 */
using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Storage;

namespace Glimmerix.Play;

/// <summary>A score that the player can beat, and whose it is.</summary>
public sealed class IngameLoadingRecordView : View, IWaitable
{
    public sealed record Params
    {
        public string header = "", nickname = "", noRecord = "";
        public WWWFile.DownloadPath? emblemPath, profilePath;
        public short specialUserCode;
        public int score;
        public CardSmallView.Params? cardParams;
    }

    public required Label header { get; init; }
    public required Label score { get; init; }
    public required Label noRecord { get; init; }
    public required Emblem emblem { get; init; }
    public required Profile profile { get; init; }
    public required NickName nickname { get; init; }
    public required CardSmallView card { get; init; }

    /// <summary>
    /// A view that is gone, or whose emblem is hidden, counts as done. Otherwise a record without
    /// an emblem would keep the screen waiting.
    /// </summary>
    public bool IsDone => !this.IsAlive() || !emblem.Object.IsActiveInTree || emblem.emblem.Enabled;

    protected override void WakeUp() => AddViews("rank", [profile, card]);

    public void Refresh(Params p)
    {
        // A score of 0 is shown as a number only if there is no text to replace it. With 0 and a
        // text, the text appears; with 0 and an empty text, the 0 does.
        bool hasScore = p.score > 0 || p.noRecord.Length == 0;
        header.Text = p.header;
        score.Text = p.score.ToCommaSeparatedStringI(3);
        noRecord.Text = p.noRecord;
        (score.Object.Active, noRecord.Object.Active) = (hasScore, !hasScore);
        profile.UpdateFace(p.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(p.nickname, p.specialUserCode));
        // Without a path the emblem is hidden, which also makes IsDone true.
        emblem.Object.Active = p.emblemPath != null;
        emblem.UpdateEmblem(p.emblemPath);
        card.Refresh(p.cardParams);
    }
}
