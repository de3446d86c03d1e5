using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>A player's name; a special player's has a colour, an icon and an effect. <see cref="Faces.NickName"/> builds one.</summary>
public sealed partial class NickName : View
{
    const int SpecialLabel = 1;

    public sealed partial class Params
    {
        public string nickName = "";
        public SPECIAL_USER_TYPE specialUserType;

        /// <summary>Six hexadecimal digits.</summary>
        public string nickNameColor = "";
        public WWWFile.DownloadPath? iconPath;
        public short effectCode;
    }

    public sealed record NickNameInfo(SceneObject normal, SceneObject special, Label[] nickname, SpecialUser specialUser);

    public required NickNameInfo nickNameInfo;

    /// <summary>Names that are too long are cut.</summary>
    public void SetNickName(Params p)
    {
        foreach (Label label in nickNameInfo.nickname)
            label.Text = p.nickName;

        bool isSpecial = p.specialUserType != SPECIAL_USER_TYPE.NORMAL;
        (nickNameInfo.normal.Active, nickNameInfo.special.Active) = (!isSpecial, isSpecial);
        if (!isSpecial)
            return;

        // Players choose their names, so one can contain a tag by accident. It is then shown without its colour.
        Label special = nickNameInfo.nickname[SpecialLabel];
        bool isColored = p.nickNameColor.Length > 0 && !p.nickName.Contains('<');
        special.Style = special.Style with { Tags = isColored };
        if (isColored)
            special.Text = $"<color=#{p.nickNameColor}>{p.nickName}</color>";
        nickNameInfo.specialUser.UpdateIcon(p.iconPath, p.effectCode);
    }
}
