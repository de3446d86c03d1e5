using Glimmerix.App;

namespace Glimmerix.Storage;

/// <summary>The texts of the stock popups.</summary>
public static partial class LocalePopupControl
{
    public sealed partial class Data(LocalePopupData model)
    {
        public string Icon => LocaleControl.GetString(model.icon);
        public string Title => LocaleControl.GetString(model.title);
        public string GetMessage(int index) => At(model.messages, index);
        public string GetButton(int index) => At(model.buttons, index);

        /// <summary>
        /// The codes of the texts. Of two buttons, the first one closes the popup and the second one agrees, but for
        /// <see cref="PopupCodes.MUSIC_BATTLE_RESOURCE_DOWNLOAD_POPUP"/>, which has them the other way round.
        /// </summary>
        public NoticeTexts Texts
        {
            get
            {
                int first = CodeAt(model.buttons, 0), message = CodeAt(model.messages, 0);
                return GetButton(1).Length == 0
                    ? new(model.icon, model.title, message, first)
                    : new(model.icon, model.title, message, CodeAt(model.buttons, 1), first);
            }
        }

        static int CodeAt(int[]? codes, int index) => codes?.ElementAtOrDefault(index) ?? 0;
        static string At(int[]? codes, int index) => index >= 0 && index < codes?.Length ? LocaleControl.GetString(codes[index]) : "";
    }

    static readonly Dictionary<int, Data> map = [];

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        foreach ((int code, LocalePopupData row) in Storage<int, LocalePopupData>.KeyValues)
            map.Add(code, new Data(row));
    }

    public static void Close()
    {
        IsOpened = false;
        map.Clear();
    }

    /// <summary>The texts of a popup. Null if there is no such popup, or before <see cref="Open"/>.</summary>
    public static Data? Find(int code) => IsOpened ? Missing.Row(map.GetValueOrDefault(code), typeof(LocalePopupData), code) : null;
}
