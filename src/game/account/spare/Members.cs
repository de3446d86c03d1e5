using Glimmerix.Storage;

namespace Glimmerix.Accounts;

// Members that nothing needs yet, of classes that are in use.

public static partial class AppleLoginControl
{
    public static bool IsLogined => false;
}

public sealed partial class EmblemInfo
{
    public string imageVersionPath => WWWFile.MakeVersionPath(imagePath);
}

public sealed partial class LoginPopup
{
    public Label HeaderEmail => headerEmail;
    public Label HeaderPassword => headerPassword;
}

public sealed partial class SNSLoginResult
{
    public LoginType currentLoginType { get; } = type;

    public bool HasQuorvaAccountData => quorvaResult != null;
}

public sealed partial class SequentialLogin
{
    public long Count => raw?.count ?? 0;
}

public static partial class SpecialUserControl
{
    public static bool IsOpened => table.IsOpened;
    public static void Close() => table.Close();
}

public sealed partial class TitleView
{
    public bool IsLoading => loadingBase.Active;

    public void HideIntro() => introBase.Active = false;
    public void OnLogin() => DoEvent(EVENT.Login, Object);

    public void HideVersion() => version.Object.Active = false;
}
