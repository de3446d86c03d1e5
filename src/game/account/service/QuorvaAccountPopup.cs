using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>The pages of <see cref="QuorvaAccountAssist"/>. It shows one and reports all input; the assist decides what follows.</summary>
public sealed partial class QuorvaAccountPopup : Popup<QuorvaAccountPopup.PopupParams>
{
    public enum STATE { SELECT_LOGIN_TYPE, CONVERSION_QUORVA_ACCOUNT, NOTICE, EMAIL_RECEIVED_CHECK, CREATE_ID_PW, INPUT_EMAIL, CERTIFICATE }
    public enum RESULT_STATE { SUCCESS, FAILED }

    /// <summary>Raised with a box's state or a field's text. For passwords and addresses that is a <see cref="StringWrapper"/>.</summary>
    public enum EVENT
    {
        CREATE_ACCOUNT, JOIN, CONVERSION, CONTINUE, CONVERSION_ID, CONVERSION_PW, EMAIL_RECEIVE, PRIVACY_POLICY, PRIVACY_POLICY_INFO,
        CHECK_AGE, ID_INPUT, PASSWARD_INPUT, PASSWARD_CONFIRM_INPUT, EMAIL_INPUT, EMAIL_CONFIRM_INPUT, CERTIFICATE_INPUT,
        REFRESH_CERTIFICATE_CODE,
    }

    /// <summary>The fields with a mark that shows whether the text is valid.</summary>
    public enum INPUT_TYPE { CONVERSION_ID, CONVERSION_PW, ID, PW, PW_CONFIRM, EMAIL, EMAIL_CONFIRM }

    /// <summary>The text of a field, and of the second field in which it is repeated.</summary>
    public sealed record StringWrapper(string str1, string str2);

    public sealed class PopupParams : Params
    {
        public STATE startState;
        public int id_Max_Length, password_Max_Length;
    }

    sealed record MarkedField(InputBox Box, SceneObject Check, SceneObject Caution);

    readonly Dictionary<INPUT_TYPE, MarkedField> fields = [];

    /// <summary>The pages, one for each <see cref="STATE"/>.</summary>
    SceneObject[] innerContents = [];
    ButtonCache btnContinue = null!;
    Toggle emailReceivedCheck = null!, privacyPolicyCheck = null!, ageCheck = null!;
    Label certificateEmail = null!;
    JoinSteps steps = null!;
    STATE state;

    InputBox[] FieldsShown => [.. innerContents[(int)state].GetAllInTree<InputBox>()];

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach ((INPUT_TYPE type, MarkedField field) in fields)
        {
            field.Box.CharacterLimit = field.Box.Kind == TextKind.Password ? Shown.password_Max_Length
                : type is INPUT_TYPE.ID or INPUT_TYPE.CONVERSION_ID ? Shown.id_Max_Length
                : 0;
        }

        SetContent(Shown.startState, "");
    }

    protected override InputBox? FirstField => FieldsShown.FirstOrDefault();

    /// <summary>Shows a page, with all its fields empty.</summary>
    /// <param name="email">The address to which the code was sent.</param>
    public void SetContent(STATE next, string email)
    {
        Pointer.Main.Rest();
        state = next;
        for (int i = 0; i < innerContents.Length; i++)
            innerContents[i].Active = i == (int)state;

        TitleString = state == STATE.CONVERSION_QUORVA_ACCOUNT
            ? Say(LocaleCodes.QUORVA_ACCOUNT_CONVERSION_TITLE)
            : Shown.title ?? "";
        BtnXVisible = state == STATE.SELECT_LOGIN_TYPE;
        BtnCancelVisible = !BtnXVisible;
        btnContinue.SetActive(!BtnXVisible);

        steps.Root.Active = state >= STATE.EMAIL_RECEIVED_CHECK;
        steps.Reach(state >= STATE.INPUT_EMAIL ? 1 : 0);
        certificateEmail.Text = email;
        if (state == STATE.EMAIL_RECEIVED_CHECK)
        {
            emailReceivedCheck.SetQuietly(true);
            privacyPolicyCheck.SetQuietly(false);
            ageCheck.SetQuietly(true);
        }

        foreach (InputBox field in FieldsShown)
            field.Text = "";
        SetContinueButton(state is STATE.CONVERSION_QUORVA_ACCOUNT or STATE.NOTICE);
    }

    public void SetCheckMarker(INPUT_TYPE type, bool isActive, bool isEmpty) =>
        (fields[type].Check.Active, fields[type].Caution.Active) = (!isEmpty && isActive, !isEmpty && !isActive);

    public void SetContinueButton(bool isEnableState) => btnContinue.Interactable = isEnableState;

    // The enter key moves to the next field, and from the last one to the next page.
    void Submit(InputBox field)
    {
        if (FieldsShown.SkipWhile(other => other != field).ElementAtOrDefault(1) is { } next)
            next.Focus();
        else
            btnContinue.Button?.Click();

        TakeKeys();
    }
}
