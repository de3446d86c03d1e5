/*
 * Draws a holder's face, name, score and time as one pressable row. Make builds the row and ties
 * the press to it, while Refresh fills it and keeps the Params, from which OnPress later takes the
 * ID and the callback. After another Refresh a press goes to the newest holder.
 */
using Glimmerix.Accounts;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Who holds a record, with its score and time. It leads to their card.</summary>
public sealed class NewWorldRecordItemView : View
{
    public sealed record Params(
        long objectID, WWWFile.DownloadPath? profilePath, short specialUserCode, string nickname, long score, string updateAt,
        Action<long>? showUserInfo);

    readonly Profile profile = Faces.Profile(44);
    readonly Label score = Text.Number(size: 20).Named("Score"), updateAt = Text.Caption(align: TextAlign.Right).Named("Time");
    NickName nickname = null!;
    Params? shown;

    public static NewWorldRecordItemView Make(float width, float height)
    {
        // The name gets the width that is left after 60 in front of it and 160 for the score and
        // time.
        var view = new NewWorldRecordItemView { nickname = Faces.NickName(width - 220, 26, static () => Text.Row()).At(0, 0.5f, 60) };
        SceneObject row = Pieces.Box("Holder", view.profile.At(0, 0.5f, 6), view.nickname, view.score.Sized(140, 26).At(1, 0.5f, -10, 8),
            view.updateAt.Sized(140, 16).At(1, 0.5f, -10, -13)).Sized(width, height);
        LeaguePieces.Pressable(row).Clicked = view.OnPress;
        return row.Add(view);
    }

    public void Refresh(Params p)
    {
        shown = p;
        score.Text = p.score.ToCommaSeparatedStringL();
        updateAt.Text = p.updateAt;
        profile.UpdateFace(p.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(p.nickname, p.specialUserCode));
    }

    void OnPress()
    {
        // A press does nothing before the first Refresh, or for an ID of 0 or below, such as the
        // -1 of an empty place.
        if (shown is { objectID: > 0 })
            shown.showUserInfo?.Invoke(shown.objectID);
    }
}
