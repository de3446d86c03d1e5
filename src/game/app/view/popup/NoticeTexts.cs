using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>
/// The texts that make one notice, as <see cref="LocaleCodes"/>; 0 leaves one out. Shared ones are named in <see cref="Notices"/>.
/// </summary>
public readonly record struct NoticeTexts(int Icon, int Title, int Message, int Ok, int Cancel = 0)
{
    public NoticeTexts WithoutIcon() => this with { Icon = 0 };

    /// <summary>Without a message and buttons.</summary>
    public NoticeTexts OnlyHeader() => new(Icon, Title, 0, 0);

    public NoticeTexts Saying(int message) => this with { Message = message };
    public NoticeTexts WithOk(int ok) => this with { Ok = ok };
    public NoticeTexts WithCancel(int cancel) => this with { Cancel = cancel };

    public Popup.Params ToParams() => Into(new Popup.Params());

    /// <summary>With a second line of details under the message.</summary>
    public Popup.Params WithDetail(string detail)
    {
        var p = Saying(0).ToParams();
        p.messageList = [Text(Message), detail];
        return p;
    }

    /// <summary>Writes the texts into the record of any popup. Texts that this notice doesn't have stay unchanged there.</summary>
    public T Into<T>(T p) where T : Popup.Params
    {
        p.icon = Text(Icon) ?? p.icon;
        p.title = Text(Title) ?? p.title;
        p.message = Text(Message) ?? p.message;
        p.btnOkText = Text(Ok) ?? p.btnOkText;
        p.btnCancelText = Text(Cancel) ?? p.btnCancelText;
        return p;
    }

    static string? Text(int code) => code == 0 ? null : Say(code);
}
