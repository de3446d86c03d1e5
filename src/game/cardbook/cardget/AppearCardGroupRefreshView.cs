using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Shows the card of a first clear. The player can watch an advert to draw another one.</summary>
public sealed class AppearCardGroupRefreshView : AppearCardGroupView
{
    static readonly NoticeTexts
        choice = new(0, 0, CARD_REFRESH_POP_TITLE_TITLE, CARD_REFRESH_POP_BTN_SAVE, CARD_REFRESH_POP_BTN_BACK),
        help = new(0, CARD_REFRESH_HELP_POP_TITLE, CARD_REFRESH_HELP_POP_DESCRIPTION, CARD_REFRESH_HELP_POP_BTN_OK);

    public ButtonCache btnRefresh = null!;
    public Label descriptionText = null!, remainText = null!;

    protected override void WakeUp() => btnRefresh.button!.Clicked += () =>
        ADAssist.Open(ADType.CardRefresh, 0, OnShowAdCompleteCallback, popup: null);

    /// <summary>The record's lines are the description, the button's text and how many draws are left.</summary>
    public override void Open(CardGetPopup.Params p, bool isNext)
    {
        base.Open(p, isNext);
        btnEquip.SetActive(false);
        descriptionText.Text = Line(0);
        btnRefresh.Text = Line(1);
        remainText.Text = Line(2);
        btnRefresh.Interactable = p.RemainCardRefreshCount > 0 && ADControl.IsEnabled(ADType.CardRefresh);

        string Line(int index) => p.messageList?.ElementAtOrDefault(index) ?? "";
    }

    /// <summary>Called after the advert. The popup closes without OK, and its opener shows the new card.</summary>
    void OnShowAdCompleteCallback(bool isSuccess)
    {
        if (!isSuccess)
            return;

        Game.RefreshFirstClearCard(GameControl.SelectedMusicCode, LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            if (!handle.isSucceed)
                return;

            if (WireJson.Read<CardRefreshResult>(handle.response?.result) is not { FirstClearReward: { } card } drawn)
            {
                Log.Warning("FirstClearReward is null");
                return;
            }

            UserControl.CardRefreshControl?.SetFirstClearReward(card, drawn.GotchaCardObjectID);
            UserControl.CardRefreshControl?.RemainRefreshCardCount = drawn.RemainRefreshCount;
            ParentPopup?.Close();
        }));
    }

    /// <summary>Asks whether to keep the card, to equip it, or to go back and draw again.</summary>
    public void OnClickReceive()
    {
        ThreeButtonConfirmPopup.Params p = choice.Into(new ThreeButtonConfirmPopup.Params
        {
            CenterButtonText = Say(CARD_REFRESH_POP_BTN_AUTO), IsEnableCancelButton = btnRefresh.Interactable,
            backBtnIsOk = true, useBtnX = false,
        });
        ThreeButtonConfirmPopup? question = ViewControl.OpenPopup<ThreeButtonConfirmPopup>(p, (_, result) =>
        {
            if (result is not ThreeButtonConfirmPopup.Result { IsClickedLeftButton: false, isUserAction: true } answer)
                return;

            if (answer.IsClickedCenterButton)
                ParentPopup?.OnEquip();
            ParentPopup?.OnOk();
        });
        question?.OnClickHelpCallback = static () => ViewControl.OpenNoticePopup(help.ToParams(), null);
    }
}
