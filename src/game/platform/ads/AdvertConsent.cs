using Glimmerix.App;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Platforms;

/// <summary>Whether adverts may be chosen for this player. Where a law requires it, the player is asked once, before the first.</summary>
public static class AdvertConsent
{
    public enum State { Unknown, NotRequired, Denied, Confirmed }

    const string AnswerKey = "advert_consent";

    /// <summary>The countries where the player has to be asked: the European Economic Area, Switzerland and the United Kingdom.</summary>
    const string AskingCountries = "AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK";

    static readonly NoticeTexts question = new(0, ADVERT_CONSENT_TITLE, ADVERT_CONSENT_MESSAGE, ADVERT_CONSENT_ALLOW, ADVERT_CONSENT_DENY);

    public static State Current =>
        AskingCountries.Split(' ').Contains(Device.Country) ? (State)Preferences.GetInt(AnswerKey) : State.NotRequired;

    /// <summary>Asks the player if that is necessary, and then calls back. Closing the question counts as no.</summary>
    public static void Ask(Action done)
    {
        if (Current != State.Unknown)
        {
            done();
            return;
        }

        // The advert is being fetched now, so the busy overlay has to be hidden for the question.
        LoadingIndicator.Complete();
        ViewControl.OpenPopup("System/Popup_Notice_2Btn", question.ToParams(), (_, answer) =>
        {
            Preferences.SetInt(AnswerKey, (int)(answer.isOk ? State.Confirmed : State.Denied));
            LoadingIndicator.Active();
            done();
        });
    }
}
