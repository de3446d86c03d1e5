using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Ui;
using Chosen = System.Action<Glimmerix.Settings.SettingPopup, int>;
using Pressed = System.Action<Glimmerix.Settings.SettingPopup>;

namespace Glimmerix.Settings;

/// <summary>The account and four sections of options, one below the other. It asks its opener what they show, and tells what is chosen.</summary>
public sealed class SettingPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string accountTitle = "", joinQuorvaAccountHeader = "", joinQuorvaAccountContext = "";

        public Pressed? onEventLogin, onEventLogout, onEventLeave, onEventChangeEmail, onEventChangePassword;
        public Pressed? onEventQuorvaAccountMyGame, onEventQuorvaAccountInfo, onEventQuorvaAccountJoin, onEventQuorvaAccountSignout;
        public Pressed? onEventGoogleSignout, onEventFacebookSignout, onEventAppleSignout;
        public Pressed? onEventLanguage, onEventClearData, onBluetoothEarphonesConfig, onEventTouchSync, onEventSupport, onEventTermAndCondition;
        public Chosen? onMusicInfo, onSimpleNotice, onInventorySort;
        public Chosen? onEventBgm, onEventEffect, onBluetoothEarphones, onEventBgmSync, onEventArtistVoice;
        public Chosen? onEventGraphic, onEventLiveTheme, onEventArtistLettering, onEventNoteSize;

        public required Func<InfoAccountView.Params> settingAccountFunc;
        public required Func<SettingDefaultView.Params> settingDefaultFunc;
        public required Func<SettingSoundView.Params> settingSoundFunc;
        public required Func<SettingDisplayView.Params> settingDisplayFunc;
        public required Func<SettingSupportView.Params> settingSupportFunc;
    }

    const float Height = 476;

    public required Label accountTitle;
    public required InfoAccountView settingAccount;
    public required SettingDefaultView settingDefault;
    public required SettingSoundView settingSound;
    public required SettingDisplayView settingDisplay;
    public required SettingSupportView settingSupport;
    public required Button btnHelp;

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/Custom/Popup_Setting", static () =>
    {
        var frame = new PopupFrame("Popup_Setting", PopupWidth.Large);
        var account = InfoAccountView.Make(SettingPieces.Width);
        SceneObject accountSection = SettingPieces.Section("Account", "AccountOutline", Palette.Coral, out Label accountTitle, account.Object);
        var popup = new SettingPopup
        {
            accountTitle = accountTitle, settingAccount = account, settingDefault = SettingDefaultView.Make(),
            settingSound = SettingSoundView.Make(), settingDisplay = SettingDisplayView.Make(), settingSupport = SettingSupportView.Make(),
            btnHelp = frame.AddHelp(),
        };
        popup.btnHelp.Clicked = popup.OnClickGuide;

        SceneObject sections = Pieces.Column(
            "Sections", 16, accountSection, popup.settingDefault, popup.settingSound, popup.settingDisplay, popup.settingSupport);
        sections.Get<Column>()!.Sizes = Axes.Y;
        sections.Add<FitContent>().Axes = Axes.Y;
        sections.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(SettingPieces.Width, Height));
        Scrolling.Upright("Settings", frame.InnerWidth, Height, sections, out SceneObject window).WheelStep = 80;
        frame.Body.Get<Column>()!.Padding = new Margins(28, 20, 28, 20);
        frame.Insert(window.High(Height)).Buttons.Active = false;
        return frame.Serve(popup).Object;
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        btnHelp.Object.Active = HelpControl.IsEnableHelp;
        accountTitle.Text = p.accountTitle;
        settingAccount.ShowInvitation(p.joinQuorvaAccountHeader, p.joinQuorvaAccountContext);

        Bind(settingAccount, InfoAccountView.EVENT.Login, p.onEventLogin);
        Bind(settingAccount, InfoAccountView.EVENT.Logout, p.onEventLogout);
        Bind(settingAccount, InfoAccountView.EVENT.Leave, p.onEventLeave);
        Bind(settingAccount, InfoAccountView.EVENT.QuorvaAccountMyGame, p.onEventQuorvaAccountMyGame);
        Bind(settingAccount, InfoAccountView.EVENT.QuorvaAccountUpdateInfo, p.onEventQuorvaAccountInfo);
        Bind(settingAccount, InfoAccountView.EVENT.QuorvaAccountJoin, p.onEventQuorvaAccountJoin);
        Bind(settingAccount, InfoAccountView.EVENT.QuorvaAccountSignout, p.onEventQuorvaAccountSignout);
        Bind(settingAccount, InfoAccountView.EVENT.RegularGoogleSignout, p.onEventGoogleSignout);
        Bind(settingAccount, InfoAccountView.EVENT.RegularFacebookSignout, p.onEventFacebookSignout);
        Bind(settingAccount, InfoAccountView.EVENT.RegularAppleSignout, p.onEventAppleSignout);
        Bind(settingAccount, InfoAccountView.EVENT.ChangeEmail, p.onEventChangeEmail);
        Bind(settingAccount, InfoAccountView.EVENT.ChangePassword, p.onEventChangePassword);

        Bind(settingDefault, SettingDefaultView.EVENT.MusicInfo, p.onMusicInfo);
        Bind(settingDefault, SettingDefaultView.EVENT.SimpleNotice, p.onSimpleNotice);
        Bind(settingDefault, SettingDefaultView.EVENT.InventorySort, p.onInventorySort);
        Bind(settingDefault, SettingDefaultView.EVENT.Language, p.onEventLanguage);
        Bind(settingDefault, SettingDefaultView.EVENT.ClearData, p.onEventClearData);

        Bind(settingSound, SettingSoundView.EVENT.Bgm, p.onEventBgm);
        Bind(settingSound, SettingSoundView.EVENT.Effect, p.onEventEffect);
        Bind(settingSound, SettingSoundView.EVENT.BluetoothEarphones_Tog, p.onBluetoothEarphones);
        Bind(settingSound, SettingSoundView.EVENT.BluetoothEarphones_Btn, p.onBluetoothEarphonesConfig);
        Bind(settingSound, SettingSoundView.EVENT.Select_BGM, p.onEventBgmSync);
        Bind(settingSound, SettingSoundView.EVENT.ArtistVoice, p.onEventArtistVoice);

        Bind(settingDisplay, SettingDisplayView.EVENT.Select_Graphic, p.onEventGraphic);
        Bind(settingDisplay, SettingDisplayView.EVENT.LiveTheme, p.onEventLiveTheme);
        Bind(settingDisplay, SettingDisplayView.EVENT.ArtistAutograph, p.onEventArtistLettering);
        Bind(settingDisplay, SettingDisplayView.EVENT.NoteScale, p.onEventNoteSize);
        Bind(settingDisplay, SettingDisplayView.EVENT.TouchSync, p.onEventTouchSync);

        Bind(settingSupport, SettingSupportView.EVENT.Support, p.onEventSupport);
        Bind(settingSupport, SettingSupportView.EVENT.TermsAndConditions, p.onEventTermAndCondition);
    }

    void Bind<T>(View section, T key, Pressed? handler) where T : struct => section.BindEvent(key, (_, _) => handler?.Invoke(this));

    void Bind<T>(View section, T key, Chosen? handler) where T : struct =>
        section.BindEvent(key, (_, index) => handler?.Invoke(this, (int)index!));

    protected override void OnRefresh()
    {
        if (paramBuffer is not Params p)
            return;

        settingAccount.Refresh(p.settingAccountFunc());
        settingDefault.Refresh(p.settingDefaultFunc());
        settingSound.Refresh(p.settingSoundFunc());
        settingDisplay.Refresh(p.settingDisplayFunc());
        settingSupport.Refresh(p.settingSupportFunc());
    }

    // The guide has no OK: however it ends, the settings come back.
    void OnClickGuide()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Hide();
        GuideAssist.Open(GuideType.GeneralSetting, _ => Show());
    }
}
