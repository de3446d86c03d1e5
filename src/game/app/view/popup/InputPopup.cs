using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Asks for one or more texts. Below the fields there is room to say what is wrong with them.</summary>
public partial class InputPopup : Popup<InputPopup.Params>
{
    public delegate bool ValidCheckCallback(InputPopup thiz);

    /// <summary>How a field begins: its limit in characters, its text, and the hint that is shown while it is empty.</summary>
    public readonly record struct DefaultInput(int characterLimit, string? text = null, string? placeHolder = null);

    /// <summary>In each list, an entry belongs to the field with the same index.</summary>
    public new class Params : Popup.Params
    {
        /// <summary>Whether OK waits until every field holds something.</summary>
        public bool isAutoDisableIfEmpty;
        public DefaultInput[]? defaultInputValues;
        public Action<InputPopup, string>?[]? updateCallback, endEditCallback;
        public string? verify;

        /// <summary>Asked when OK is clicked: whether the popup may close.</summary>
        public ValidCheckCallback? tryConfirmCallback;
    }

    string?[] hints = [];
    Action? unbind;
    bool wasOkEnabled;

    public UICache? inputBase, verifyBase;
    public InputBox[] input = [];
    public Label? verify;

    public InputBox? Input => GetInputField(0);
    public string InputString { get => GetInputString(0); set => SetInputString(0, value); }

    /// <summary>What is wrong with the texts, or an empty text.</summary>
    public string VerifyString
    {
        get => verify.Live()?.Text ?? "";
        set
        {
            if (verify.IsAlive())
                verify.Text = value ?? "";
            VerifyVisible = !string.IsNullOrEmpty(value);
        }
    }

    public bool VerifyVisible { get => verifyBase is { IsActive: true }; set => verifyBase?.SetActive(value); }

    public InputBox? GetInputField(int index) => index >= 0 && index < input.Length ? input[index].Live() : null;
    public string GetInputString(int index) => GetInputField(index)?.Text ?? "";

    public void SetInputString(int index, string? value)
    {
        if (GetInputField(index) is { } field)
            field.Text = value ?? "";
    }

    // The template's own hints are used if the opener passes none.
    protected override void OnAwake() => hints = Array.ConvertAll(input, static field => (field.Placeholder as Label)?.Text);

    protected override void OnBuild()
    {
        base.OnBuild();
        VerifyString = Shown.verify ?? "";
        if (Shown.isAutoDisableIfEmpty)
            OnCheckEmpty("");

        Unbind();
        for (int i = 0; i < input.Length; i++)
            Prepare(i);
    }

    void Prepare(int index)
    {
        InputBox field = input[index];
        Action<string>? changed = Shown.isAutoDisableIfEmpty ? OnCheckEmpty : null;
        if (Shown.updateCallback?.ElementAtOrDefault(index) is { } update)
            changed += text => update(this, text);

        // The end handler may correct the text and thereby enable OK. Enter must not accept a text that the player hasn't seen.
        Action<string> ended = _ => wasOkEnabled = BtnOkEnable, submitted = _ => Submit(index);
        if (Shown.endEditCallback?.ElementAtOrDefault(index) is { } end)
            ended += text => end(this, text);

        field.Changed += changed;
        field.Ended += ended;
        field.Submitted += submitted;
        unbind += () =>
        {
            field.Changed -= changed;
            field.Ended -= ended;
            field.Submitted -= submitted;
        };

        field.Object.Active = true;
        if (Shown.defaultInputValues is not { } starts || index >= starts.Length)
            return;

        field.CharacterLimit = starts[index].characterLimit;
        field.Text = starts[index].text ?? "";
        if (field.Placeholder is Label hint)
            hint.Text = starts[index].placeHolder ?? hints[index] ?? "";
    }

    /// <summary>Removes the handlers of this opening from the fields. Those of the template stay.</summary>
    void Unbind()
    {
        unbind?.Invoke();
        unbind = null;
    }

    // Enter goes to the next field. In the last one it presses OK. If the popup stays open, the player can continue typing.
    void Submit(int index)
    {
        if (GetInputField(index + 1) is { } next)
        {
            next.Focus();
            return;
        }

        if (wasOkEnabled)
            btnOk?.Button?.Click();

        TakeKeys();
    }

    protected override InputBox? FirstField => Input;

    /// <summary>Lets OK be pressed when every field holds something.</summary>
    protected virtual void OnCheckEmpty(string text) => BtnOkEnable = Array.TrueForAll(input, static field => field.Text.Length > 0);

    protected override bool OnClickOverride(SceneObject? go) =>
        !result.isOk || Shown.tryConfirmCallback is not { } mayClose || mayClose(this);

    // The opener has read the texts by now.
    protected override void OnClose()
    {
        Unbind();
        foreach (InputBox field in input)
            field.SetQuietly("");
    }
}
