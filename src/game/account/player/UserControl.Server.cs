using System.Collections;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>
/// The player's changes on the game server, and questions about other players. Callbacks get 1000 for success, -1000 without a player, or
/// the failed call's code. A failed call changes nothing here.
/// </summary>
public static partial class UserControl
{
    public enum UPDATE_MY_EFFECT_RESULT { Ok, Except }

    public delegate void UserDataUpdateCallback(bool isUpdated);

    /// <summary>Loads the player's data again, with everything that has changed elsewhere.</summary>
    public static void UpdatePlayerInfo(UserDataUpdateCallback? callback)
    {
        if (!IsOpened)
        {
            callback?.Invoke(false);
            return;
        }

        Account.getUserData((handle, player) =>
        {
            bool isUpdated = handle.isSucceed && player != null && IsOpened;
            if (isUpdated)
            {
                Me = player;
                NotifyUserData();
            }

            callback?.Invoke(isUpdated);
        });
    }

    public static void ValidNickname(string nickname, Action<int>? callback)
    {
        if (IsAnswered(callback))
            return;

        Account.isValidNickname(handle => callback?.Invoke(handle.outcome), nickname);
    }

    /// <summary>Changes the nickname. The player pays with an item, or with diamonds if there is none.</summary>
    public static void ChangeNickname(string nickname, Action<int>? callback)
    {
        if (IsAnswered(callback))
            return;

        Account.changeNickname(handle =>
        {
            if (handle.isSucceed)
                TakeNickname(nickname);
            callback?.Invoke(handle.outcome);
        }, nickname);
    }

    static void TakeNickname(string nickname)
    {
        Nickname = nickname;
        if (NicknameChanger > 0)
        {
            NicknameChanger--;
            return;
        }

        int cost = NicknameChangeDiamondCost;
        DecreaseDiamond(cost);
        TrackingControl.TrackEvent("01_economy", "useDia", "normal", null, "quantity", cost, "buyNicknameChanger", cost, null, 0);
    }

    public static void ChangeLanguage(short language, Action<int>? callback = null)
    {
        if (IsAnswered(callback))
            return;

        Account.changeLanguage(handle =>
        {
            if (handle.isSucceed)
            {
                Language = (Language)language;
                TrackingControl.SetCustomCohort(4, $"{LocaleControl.LanguageBuiltInType}");
                Notify(BroadcastKey.TopViewText);
            }

            callback?.Invoke(handle.outcome);
        }, language);
    }

    public static void ChangeProfileImage(ProfileControl.Data profile, Action<int>? callback) => ChangeProfile(profile.Code, callback, () =>
    {
        string name = profile.artistData?.ArtistName ?? "";
        TrackingControl.TrackEvent("02_information", "accountInfomation", null, null, "changeProfileImage", 1, null, 0, null, 0);
        TrackingControl.TrackEvent("02_information", "profileImage", profile.AnalyticsData, name, "quantity", 1, name, 1, null, 0);
    });

    static void ChangeProfile(int code, Action<int>? callback, Action? changed)
    {
        if (IsAnswered(callback))
            return;

        Account.changeProfileImage(handle =>
        {
            if (handle.isSucceed)
            {
                ProfileCode = code;
                changed?.Invoke();
            }

            callback?.Invoke(handle.outcome);
        }, code);
    }

    public static void GetUserInfo(string name, Action<int, User?>? callback) =>
        Account.getUserDataWithNickname((handle, user) => callback?.Invoke(handle.outcome, user), name);

    /// <summary>Finds players by a part of their names. One of exactly that name comes first.</summary>
    public static void SearchUser(string nickname, Action<int, List<SearchUserInfo>?>? callback) =>
        Account.searchUser((handle, found) =>
        {
            int exact = found?.FindIndex(user => user.nickname == nickname) ?? -1;
            if (exact > 0)
            {
                SearchUserInfo user = found![exact];
                found.RemoveAt(exact);
                found.Insert(0, user);
            }

            callback?.Invoke(handle.outcome, found);
        }, nickname);

    /// <summary>Deletes the account, and all data on this device that belongs to it.</summary>
    public static void Leave(string password, Action<int>? callback)
    {
        LoginControl.IsLeaving = true;
        Account.leave(handle =>
        {
            if (handle.isSucceed)
            {
                Close();
                LoginControl.ClearDeletedAccount();
                TrackingControl.TrackEvent("02_information", "accountInfomation", null, null, "deleteAccount", 1, null, 0, null, 0);
            }
            else
            {
                LoginControl.IsLeaving = false;
            }

            callback?.Invoke(handle.outcome);
        }, LoginControl.Provider, LoginControl.AccountCode, password);
    }

    /// <summary>On phones, this would tell the server the device's advertising id. Here it only calls back.</summary>
    public static void ChangeADID(Action? completeCallback) => completeCallback?.Invoke();

    /// <summary>Calls back with a success. There are no effects on the player to load at present.</summary>
    public static void UpdateMyEffects(Action<UPDATE_MY_EFFECT_RESULT, List<ProvideControl.Data>?>? callback)
    {
        AvaliableBeginnerProducts = [];
        CoroutineTaskManager.AddTask(Answer());

        IEnumerator Answer()
        {
            yield return null;
            callback?.Invoke(UPDATE_MY_EFFECT_RESULT.Ok, null);
        }
    }

    static bool IsAnswered(Action<int>? callback)
    {
        if (!IsOpened)
            callback?.Invoke((int)ResponseCode.EXCEPT);

        return !IsOpened;
    }

    // The card that the player gets for clearing a song for the first time. It can be exchanged a few times.

    public static CardRefreshControl? CardRefreshControl { get; private set; }
    public static bool HasFirstClearReward => CardRefreshControl is { HasFirstClearReward: true };

    public static void InitFirstClearReward(Game.FirstClearReward reward, long gotchaCardObjectID)
    {
        CardRefreshControl ??= new CardRefreshControl(ConfigControl.GetSafe(0, GameConfig.CARD_REFRESH_MAX_COUNT));
        CardRefreshControl.Reset();
        CardRefreshControl.SetFirstClearReward(reward, gotchaCardObjectID);
    }

    public static void SetEmpty() => CardRefreshControl?.Reset();
}
