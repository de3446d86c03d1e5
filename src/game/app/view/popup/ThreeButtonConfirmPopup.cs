/*
 * Asks a question with three answers and notes in the result which button was pressed. The left,
 * center and right handlers go through Click, which stores the type and then lets Popup.OnClick
 * set the other flags and close. Help only calls its callback and leaves the popup open.
 */
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// A question with three answers: the template's Cancel button is the left one, OK the right one. It can have a help button.
/// </summary>
public class ThreeButtonConfirmPopup : Popup
{
    public enum ClickButtonType { Left, Center, Right, Help }

    public new class Params : Popup.Params
    {
        public string? CenterButtonText;

        /// <summary>Whether the left button can be pressed.</summary>
        public bool IsEnableCancelButton = true;
    }

    public new class Result : Popup.Result
    {
        /// <summary>
        /// Starts as Left, the enum's zero value. An answer by X does not set it, so check isX
        /// before relying on Left.
        /// </summary>
        public ClickButtonType ClickedButtonType { get; set; }
        public bool IsClickedLeftButton => ClickedButtonType == ClickButtonType.Left;
        public bool IsClickedCenterButton => ClickedButtonType == ClickButtonType.Center;
    }

    public override bool HoldsNotices => true;

    public ButtonCache? btnCenter;
    public Button? btnHelp;

    public Action? OnClickHelpCallback { get; set; }

    /// <summary>
    /// The casts to Result in the handlers depend on this, as Popup takes every new result from
    /// here.
    /// </summary>
    protected override Popup.Result AllocResultType() => new Result();

    /// <summary>
    /// Replaces the base wiring instead of extending it, so that OK and Cancel pass through Click
    /// and record their type.
    /// </summary>
    protected override void BindButtons()
    {
        Bind(btnOk?.button, OnClickRight);
        Bind(btnCancel?.button, OnClickLeft);
        Bind(btnCenter?.button, OnClickCenter);
        Bind(btnX?.button, () => OnClick(btnX!.button));
        Bind(btnHelp, OnClickHelp);

        static void Bind(Button? button, Action click)
        {
            if (button != null)
                button.Clicked += click;
        }
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        if (btnCenter != null)
        {
            btnCenter.Interactable = true;
            btnCenter.SetActive(true);
        }

        MessageVisible = true;
        // With a record of another type, what the base build has shown stays as it is.
        if (paramBuffer is not Params p)
            return;

        BtnCancelEnable = p.IsEnableCancelButton;
        if (btnCenter != null)
            btnCenter.Text = p.CenterButtonText ?? "";
        MessageString = p.message ?? "";
    }

    /// <summary>
    /// Runs after the opener has its answer, so a help callback has to be set again for each
    /// opening.
    /// </summary>
    protected override void OnClose() => OnClickHelpCallback = null;

    /// <summary>
    /// The base version would answer without a button type. This one counts the back key as a click
    /// on the right or left button.
    /// </summary>
    public override void OnBack()
    {
        if (paramBuffer is not { backBtnLock: false } p)
            return;

        if (p.backBtnIsOk)
            OnClickRight();
        else
            OnClickLeft();
    }

    public void OnClickRight() => Click(ClickButtonType.Right, btnOk);
    public void OnClickLeft() => Click(ClickButtonType.Left, btnCancel);
    public void OnClickCenter() => Click(ClickButtonType.Center, btnCenter);

    public void OnClickHelp()
    {
        ((Result)result).ClickedButtonType = ClickButtonType.Help;
        OnClickHelpCallback?.Invoke();
    }

    /// <summary>
    /// The type is stored first, because OnClick may close the popup and hand over the result at
    /// once. The center button sets neither isOk nor isX, so only the type identifies it.
    /// </summary>
    void Click(ClickButtonType type, ButtonCache? button)
    {
        ((Result)result).ClickedButtonType = type;
        OnClick(button?.button);
    }
}
