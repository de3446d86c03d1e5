using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>Shows the languages. It only reports the player's choice, and shows the language with which its opener refreshes it.</summary>
public sealed class LanguagePopup : Popup<LanguagePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The present language. If there is none, the player can't close the popup without choosing one.</summary>
        public short language = None;
        public Action<LanguagePopup, short>? updateCallback;
    }

    public new sealed class Result : Popup.Result
    {
        public bool isChanged;
        public short language;

        public override void Clear()
        {
            base.Clear();
            (isChanged, language) = (false, None);
        }
    }

    public sealed record LanguageButton(SceneObject button, SceneObject normalObj, SceneObject selectedObj);

    const short None = -1;

    /// <summary>Each language's name in that language. Where its letters can't be shown, the English one replaces it.</summary>
    static readonly (Language Language, string Name)[] names =
    [
        (Language.koKR, "한국어"), (Language.enUS, "English"), (Language.esES, "Español"), (Language.ptPT, "Português"),
        (Language.arAR, "العربية"), (Language.idID, "Bahasa Indonesia"), (Language.zhCN, "简体中文"), (Language.zhTW, "繁體中文"),
        (Language.thTH, "ไทย"), (Language.jpJP, "日本語"),
    ];

    short prevLanguage, nextLanguage;

    public Dictionary<Language, LanguageButton> languageButtons = [];

    [ModuleInitializer]
    internal static void Register() => AddTemplate<LanguagePopup>("Custom/Popup_Language", PopupWidth.Medium, static (frame, popup) =>
    {
        const float Gap = 8, Height = 48;
        popup.WithButtons(frame, hasCancel: false);
        SceneObject grid = Pieces.Box("Languages").Sized(frame.InnerWidth, 0);
        grid.Add(new Grid { Columns = 2, CellSize = new Vector2((frame.InnerWidth - Gap) / 2, Height), Spacing = new Vector2(Gap, Gap) });
        foreach ((Language language, string ownName) in names)
        {
            bool canRead = Letters.CanRead(language);
            string name = canRead ? ownName : Letters.EnglishNameOf(language);
            SceneObject normal = Look("Normal", name, Palette.PaperInset, canRead ? Palette.Ink : Palette.InkQuiet);
            SceneObject selected = Look("Selected", name, Palette.Ink, Palette.Paper)
                .With(Pieces.Icon("i-check", Palette.Marigold).At(1, 0.5f, -16));
            Image light = MenuLook.Light();
            SceneObject button = Pieces.Box($"{language}", normal, selected, light);
            button.Add(new Button
            {
                TargetGraphic = light, Tints = MenuLook.Lights,
                Clicked = canRead ? () => popup.OnSelect(language) : () => popup.MessageString = Letters.HintFor(language),
            });
            popup.languageButtons[language] = new(button, normal, selected);
            grid.With(button);
        }

        // The line is as high in every script, so nothing moves while the player taps on languages.
        popup.messageText = [Text.Body(lines: 1).Named("Message").Filling()];
        frame.MessageBase.With(Pieces.Box("Line", popup.messageText[0]).Sized(frame.InnerWidth, 36).High(36));
        frame.InsertFirst(grid);

        static SceneObject Look(string name, string text, Color ground, Color ink) =>
            Pieces.Shape(name, Shapes.Ticket(Bite.Medium), ground).Filling().Object
                .With(Text.Row(text, ink, TextAlign.Center).Filling(40, 2, 40, 2));
    });

    protected override Popup.Result AllocResultType() => new Result();

    protected override void OnBuild()
    {
        base.OnBuild();
        languageButtons[Language.jpJP].button.Active = LocaleControl.IsOnJapanese;
        Refresh(prevLanguage = Shown.language, "");
    }

    public void Refresh(short language, string message)
    {
        nextLanguage = language;
        foreach ((Language shown, LanguageButton button) in languageButtons)
            (button.normalObj.Active, button.selectedObj.Active) = ((short)shown != language, (short)shown == language);

        BtnOkEnable = language != None;
        if (language == None)
            BtnXVisible = false;
        else if (message.Length > 0)
            MessageString = message;
    }

    void OnSelect(Language language) => Shown.updateCallback?.Invoke(this, (short)language);

    protected override bool OnClickOverride(SceneObject? go)
    {
        if (result is Result { isOk: true } chosen)
            (chosen.isChanged, chosen.language) = (nextLanguage != prevLanguage, nextLanguage);
        return true;
    }
}
