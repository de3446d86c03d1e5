using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>
/// Loads the player's data after the sign-in, one step after the other. The last step calls the callback. If a step fails, the others are
/// left out, and the callback gets -1000.
/// </summary>
public static partial class LoginControl
{
    const float StoreRest = 0.5f;

    /// <summary>Whether the payment for a premium pass was approved late, and the player doesn't know yet that the pass is there.</summary>
    static bool hasPassArrived;

    static void LoginStep1_DeleteNewsOld(LoginCallback callback)
    {
        AssetControl.DeleteNewsOld();
        LoginStep2_GetCardList(callback);
    }

    static void LoginStep2_GetCardList(LoginCallback callback) =>
        InventoryControl.GetCardList(GoOn(callback, () =>
        {
            InventoryControl.Open();
            LoginStep2_2_LiveThemeGetList(callback);
        }));

    static void LoginStep2_2_LiveThemeGetList(LoginCallback callback) =>
        LiveThemeControl.GetList(GoOn(callback, () =>
        {
            LiveThemeControl.Open();
            LoginStep3(callback);
        }));

    static void LoginStep3(LoginCallback callback) =>
        GameControl.GetStageStatus(GoOn(callback, () => LoginStep4_CardBookGetList(callback)));

    static void LoginStep4_CardBookGetList(LoginCallback callback)
    {
        Action<int> goOn = GoOn(callback, () => LoginStep5(callback));
        CardBookControl.GetList(isMe: true, UserControl.ObjectID, (result, _) => goOn(result));
    }

    static void LoginStep5(LoginCallback callback) =>
        StoreControl.InAppInitialize(
            StoreControl.ReadProductTimeout, _ => Wait.Active(StoreRest, isUsingLock: false, _ => LoginStep6(callback)));

    static void LoginStep6(LoginCallback callback)
    {
        StoreControl.Open();
        if (!StoreControl.IapEnabled || !GXP.IsUncompletedProduct)
        {
            LoginStep7(callback);
            return;
        }

        // Something was paid, but the player hasn't received it yet.
        StoreControl.UpdateIncompleteTransaction(purchases =>
        {
            // If this sign-in fails, the player is told at the next one, even after a restart.
            hasPassArrived |= purchases.HasPass;
            if (purchases.Result is StoreControl.IAP_RESULT.Ok or StoreControl.IAP_RESULT.AlreadyReceived
                or StoreControl.IAP_RESULT.InvalidPurchaseExcept
                or StoreControl.IAP_RESULT.IapUnavailableExcept or StoreControl.IAP_RESULT.ExceededNumberOfPurchases)
            {
                AddProvideList(purchases.Goods);
                LoginStep7(callback);
            }
            else
            {
                LoginStepFinal((int)IapExcept, callback);
            }
        }, forceFinish: false);
    }

    static void LoginStep7(LoginCallback callback) =>
        UserControl.UpdateMyEffects((result, granted) =>
        {
            AddProvideList(granted);
            if (result == UserControl.UPDATE_MY_EFFECT_RESULT.Ok)
                LoginStep8(callback);
            else
                LoginStepFinal((int)EXCEPT, callback);
        });

    static void LoginStep8(LoginCallback callback) => LeagueControl.GetRank(GoOn(callback, () => LoginStep9(callback)));
    static void LoginStep9(LoginCallback callback) => GlimmerixLeagueControl.GetRank(GoOn(callback, () => LoginStep10(callback)));
    static void LoginStep10(LoginCallback callback) => StoreControl.GetPurchaseEvent(GoOn(callback, () => LoginStep11(callback)));

    static void LoginStep11(LoginCallback callback) =>
        CardBookControl.RegistWithCardItemMap(InventoryControl.CardMap, GoOn(callback, () => LoginStep12(callback)), ignoreGradeup: true);

    static void LoginStep12(LoginCallback callback) => StoreControl.GetBuyCount(GoOn(callback, () => LoginStep13(callback)));
    static void LoginStep13(LoginCallback callback) => StoreControl.GetConsumableItemCount(GoOn(callback, () => LoginStep14(callback)));
    static void LoginStep14(LoginCallback callback) => UserControl.GetBuyProfileImage(GoOn(callback, () => LoginStep15(callback)));
    static void LoginStep15(LoginCallback callback) => CollectEventControl.GetCollectEventInfo(GoOn(callback, () => LoginStep16(callback)));
    static void LoginStep16(LoginCallback callback) => EventMissionControl.GetEventMissionList(GoOn(callback, () => LoginStep17(callback)));
    static void LoginStep17(LoginCallback callback) => MissionControl.GetMissionList(GoOn(callback, () => LoginStep18(callback)));

    // These two get an error if their event isn't running. That doesn't end the sign-in.

    static void LoginStep18(LoginCallback callback) =>
        StarPassControl.GetStarPassState(GoOn(callback, () => LoginStep19(callback), NOT_STARPASS_PERIOD, NOT_EXISTS_MISSION));

    static void LoginStep19(LoginCallback callback)
    {
        Action<int> goOn = GoOn(callback, () => LoginStep20(callback), ARENA_IS_NOT_PROGRESS);
        ArenaControl.GetRank(result =>
        {
            if (result == (int)ARENA_IS_NOT_PROGRESS)
                DebugX.LogWarning("LoginStep19 > ResponseCode.ARENA_IS_NOT_PROGRESS");
            goOn(result);
        });
    }

    static void LoginStep20(LoginCallback callback) => UserControl.ChangeADID(() => LoginStep21(callback));
    static void LoginStep21(LoginCallback callback) => StoreControl.GetPointRewardInfo(_ => LoginStep22(callback), loginState: true);

    static void LoginStep22(LoginCallback callback) =>
        MyStoreInfoControl.GetMyStoreInfo(GoOn(callback, () =>
        {
            if (ArtistPackDataControl.IsOnArtistPack)
                LoginStep23(callback);
            else
                LoginStep24(callback);
        }, NOT_AVAILABLE_MYSTORE));

    static void LoginStep23(LoginCallback callback) =>
        ArtistPackDataControl.GetMyArtistPack(GoOn(callback, () =>
        {
            if (ArtistPackDataControl.Find(UserControl.ArtistPackCode) is not { IsInstalledAll: false } pack)
            {
                LoginStep24(callback);
                return;
            }

            // If this fails, the artist pack has no sound, but the sign-in goes on.
            AssetControl.DownloadArtistPack(pack, (_, isDone, _) =>
            {
                if (isDone)
                    LoginStep24(callback);
            });
        }));

    static void LoginStep24(LoginCallback callback) => UserControl.GetMyInfo(GoOn(callback, () => LoginStep25(callback)));
    static void LoginStep25(LoginCallback callback) => UserControl.GetUserMusicContentsStatus(GoOn(callback, () => LoginStep26(callback)));

    static void LoginStep26(LoginCallback callback) =>
        MusicContentsMissionControl.GetContentMissionList_AllTabCheck(GoOn(callback, () => LoginStepFinal((int)OK, callback)));

    /// <summary>Makes the callback of a step. It goes on with the next step if the result is good.</summary>
    static Action<int> GoOn(LoginCallback callback, Action next, params ResponseCode[] alsoWell) => result =>
    {
        if (result.IsOk || alsoWell.Contains((ResponseCode)result))
            next();
        else
            LoginStepFinal((int)EXCEPT, callback);
    };

    static void AddProvideList(List<ProvideControl.Data>? provideList)
    {
        if (provideList == null)
            return;

        provideList.ForEach(static item => item.IsLoaded = true);
        (LoginProvideList ??= []).AddRange(provideList);
    }

    static void LoginStepFinal(int result, LoginCallback callback)
    {
        List<ProvideControl.Data>? list = LoginProvideList;
        LoginProvideList = null;
        if (result.IsOk)
            TrackLogin();

        callback(result, list);
    }

    /// <summary>Shows what the player got at the sign-in, such as a purchase that was left unfinished. Only this adds it.</summary>
    internal static void ShowRewards(List<ProvideControl.Data>? list, Action next)
    {
        if (list == null)
            TellOfPass(next);
        else
            ProvideControl.Show(list, ProvideControl.Param.Standard, _ => TellOfPass(next));
    }

    static void TellOfPass(Action next)
    {
        if (!hasPassArrived)
        {
            next();
            return;
        }

        hasPassArrived = false;
        ViewControl.OpenNoticePopup(Notices.StoreBuySucceeded.Saying(LocaleCodes.PREMIUM_PASS_ARRIVED).ToParams(), _ => next());
    }

    static void TrackLogin()
    {
        TrackingControl.SetUserLevel((int)LeagueControl.LeagueClass);
        TrackingControl.SetCustomCohort(4, $"{LocaleControl.LanguageBuiltInType}");

        // A new account signs in by itself, but the player has just chosen how, so this counts as a choice.
        if (isCreatedNow)
            isAutoLogin = false;
        if (isAutoLogin)
            return;

        if (strChangeLogin.Length > 0)
            TrackLoginChange();
        else if (isTitleLogin && (IsMembership ? "membership" : Provider == AuthProvider.GUEST ? NameOf(SNSPlatform) : null) is { } type)
            TrackLoginType("SelectLoginType", type);
    }

    internal static void TrackConnecting(string name) =>
        TrackingControl.TrackEvent("08_connecting", name, name, null, name, 1, null, 0, null, 0);

    internal static void TrackLoginChange()
    {
        if (strChangeLogin.Length == 0)
            return;

        TrackLoginType("ChangeLoginType", strChangeLogin);
        strChangeLogin = "";
    }

    static void TrackLoginType(string name, string type) =>
        TrackingControl.TrackEvent("08_connecting", name, type, null, "total_quantity", 1, type, 1, null, 0);
}
