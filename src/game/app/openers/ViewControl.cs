using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>
/// Opens popups: any template by its name, and popups that all features share. All methods return the popup. If there is none to open, they
/// return null and call back at once, as if the player had closed it without OK.
/// </summary>
public static partial class ViewControl
{
    const string
        N1 = "System/Popup_Notice_1Btn", N2 = "System/Popup_Notice_2Btn",
        E1 = "System/Popup_Exception_1Btn", E2 = "System/Popup_Exception_2Btn";

    /// <summary>Opens a popup by its class. Classes with several templates are opened by the template's name.</summary>
    public static T? OpenPopup<T>(
        Popup.Params p, Action<T?, Popup.Result>? resultCallback = null, Action<T>? loadedCallback = null,
        bool forceRemoveUnusedAndGC = false) where T : Popup =>
        (T?)OpenPopup(Popup.TemplateOf<T>(), p, (closed, result) => resultCallback?.Invoke((T?)closed, result),
            loaded => loadedCallback?.Invoke((T)loaded), resizeUICallback: null, forceRemoveUnusedAndGC);

    /// <param name="resizeUICallback">Called once the popup has its final size.</param>
    /// <param name="forceRemoveUnusedAndGC">Whether much memory can be freed after the popup has closed.</param>
    public static Popup? OpenPopup(
        string name, Popup.Params p, Popup.OnResultCallback? resultCallback = null, Popup.OnLoadedCallback? loadedCallback = null,
        Popup.OnResultEndFrameCallback? resizeUICallback = null, bool forceRemoveUnusedAndGC = false)
    {
        if (Popup.Load(name, p.foremost) is not { } popup)
        {
            resultCallback?.Invoke(null, new Popup.Result());
            return null;
        }

        popup.Open(p, resultCallback, loadedCallback, resizeUICallback, forceRemoveUnusedAndGC);
        return popup;
    }

    /// <summary>Opens a popup, and waits until it is closed.</summary>
    public static Task<Popup.Result> Ask<T>(Popup.Params p) where T : Popup =>
        Callback.Of<Popup.Result>(done => OpenPopup<T>(p, (_, result) => done(result)));

    /// <inheritdoc cref="Ask{T}"/>
    /// <returns>Whether the player has agreed.</returns>
    public static Task<bool> Ask(int popupCode) => Callback.Of<bool>(done => OpenLocalePopup(popupCode, done));

    /// <inheritdoc cref="Ask(int)"/>
    public static Task<bool> Ask(Popup.Params notice) => Callback.Of<bool>(done => OpenNoticePopup(notice, done));

    /// <inheritdoc cref="Ask(int)"/>
    public static Task<bool> Ask(string template, Popup.Params p) =>
        Callback.Of<bool>(done => OpenPopup(template, p, (_, result) => done(result.isOk)));

    /// <summary>A notice with one button, or two when there is a text for the second.</summary>
    public static Popup? OpenNoticePopup(Popup.Params? param, Action<bool>? callback) =>
        param == null ? null : OpenPopup(string.IsNullOrEmpty(param.btnCancelText) ? N1 : N2, param, Answer(callback));

    /// <summary>A narrow notice, for screens that show something tall.</summary>
    public static Popup? OpenNoticePopup_Portrait(Popup.Params? param, Action<bool>? callback) =>
        param == null ? null : OpenPopup("System/Popup_Notice_1Btn_Portrait", param, Answer(callback));

    /// <summary>Opens a message of the popup table by its code. If it doesn't exist, the callback gets false.</summary>
    public static Popup? OpenLocalePopup(int popupCode, Action<bool>? callback) =>
        OpenLocalePopup(popupCode, static row => row.GetMessage(0), callback);

    /// <summary>Opens a message of the popup table with another text.</summary>
    public static Popup? OpenLocalePopup(int popupCode, string message, Action<bool>? callback) =>
        OpenLocalePopup(popupCode, _ => message, callback);

    /// <summary>Opens a message of the popup table with a value in its text.</summary>
    public static Popup? OpenLocalePopupMessageFormat(int popupCode, string message, Action<bool>? callback) =>
        OpenLocalePopup(popupCode, row => LocaleText.Fill(row.GetMessage(0), message), callback);

    static Popup? OpenLocalePopup(int popupCode, Func<LocalePopupControl.Data, string> message, Action<bool>? callback)
    {
        if (LocalePopupControl.Find(popupCode) is not { } row)
        {
            callback?.Invoke(false);
            return null;
        }

        var p = row.Texts.ToParams();
        p.message = message(row);
        return OpenNoticePopup(p, callback);
    }

    /// <summary>Makes the record for a message of the popup table, with one button and up to two values in its text.</summary>
    public static Popup.Params MakeSimplePopupParam(int code, string messageParam1 = "", string messageParam2 = "")
    {
        if (LocalePopupControl.Find(code) is not { } row)
        {
            DebugX.LogWarning("LOCALE_POPUP_MISSING:{0}", code);
            return new Popup.Params();
        }

        string message = row.GetMessage(0);
        return new Popup.Params
        {
            icon = row.Icon,
            title = row.Title,
            message = messageParam1.Length == 0 ? message : LocaleText.Fill(message, messageParam1, messageParam2),
            btnOkText = row.GetButton(0),
        };
    }

    /// <summary>For errors that have no notice of their own.</summary>
    public static Popup? OpenUnknownPopup(string message, Action? callback)
    {
        var p = Notices.Unknown.ToParams();
        p.message += "\n\n" + message;
        return OpenNoticePopup(p, _ => callback?.Invoke());
    }

    // What callbacks get to know: only that the popup has closed, whether with OK, or the whole result.

    static Popup.OnResultCallback Plain(Action? callback) => (_, _) => callback?.Invoke();
    static Popup.OnResultCallback Answer(Action<bool>? callback) => (_, result) => callback?.Invoke(result.isOk);
    static Popup.OnResultCallback Whole(Action<Popup.Result>? callback) => (_, result) => callback?.Invoke(result);

    static string Detail(int code, string? comment) => string.IsNullOrEmpty(comment) ? $"{code}" : $"{code}\n{comment}";
}
