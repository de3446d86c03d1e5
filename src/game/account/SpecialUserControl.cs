using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>Players whose name has an icon and an effect: staff and artists.</summary>
public static partial class SpecialUserControl
{
    public sealed class Data(SpecialUserData model)
    {
        public string NicknameColor => model.nicknameColor ?? "";
        public short EffectCode => model.effectCode;

        public WWWFile.DownloadPath? ImageURL
        {
            get
            {
                WWWFile.DownloadPath? path = ExtraResourceControl.FindPath(model.imageCode);
                if (path == null)
                    DebugX.LogError("SpecialUser ImageCode Check > " + model.imageCode);
                return path;
            }
        }
    }

    static readonly ContentTable<short, SpecialUserData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static Data? Find(short code) => table.Find(code);

    /// <summary>How the signed-in player's name is shown.</summary>
    public static NickName.Params GetNickNameParam() => GetNickNameParam(UserControl.Nickname, UserControl.MySpecialUserType);

    public static NickName.Params GetNickNameParam(string? nickName, int mType)
    {
        var p = new NickName.Params { nickName = nickName ?? "", specialUserType = (SPECIAL_USER_TYPE)mType };
        if (p.specialUserType == SPECIAL_USER_TYPE.NORMAL)
            return p;

        if (Find((short)mType) is { } kind)
        {
            p.effectCode = kind.EffectCode;
            p.iconPath = kind.ImageURL;
            p.nickNameColor = kind.NicknameColor;
        }
        else
        {
            DebugX.LogError("assetData 데이터가 없습니다. 확인해주세요.");
        }
        return p;
    }
}
