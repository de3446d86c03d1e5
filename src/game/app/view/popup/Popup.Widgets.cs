using System.Collections;
using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The parts that a popup's template can have. Missing parts are skipped.</summary>
public partial class Popup
{
    const double FarAway = 100_000;
    const float IconSize = 28;

    /// <summary>The whole popup; its own object unless the template names another one.</summary>
    public UICache popupBase = null!;

    /// <summary>Dims what lies behind.</summary>
    public UICache? blindBase;

    public UICache? contentsBase, titleBase, messageBase, imageBase;
    public Label? title;

    /// <summary>Says at a glance what the popup is about.</summary>
    public Image? icon;

    /// <summary>The lines of the message; the first is the main one.</summary>
    public Label[] messageText = [];
    public RawImage? image;
    public ButtonCache? btnOk, btnCancel, btnX;
    public ScrollBox? scroller;

    /// <summary>Free space after the contents, if they scroll.</summary>
    public float scrollAreaEndPadding;

    /// <summary>If above 0, messages that are higher than this scroll.</summary>
    public float fixedHeight;

    public RectTransform? ContentsBaseTransform => contentsBase?.rectTransform;
    public float ContentsDefaultWidth { get; private set; }
    public float ContentsDefaultHeight { get; private set; }

    public float ContentsWidth
    {
        get => ContentsBaseTransform?.Size.X ?? 0;
        set => ContentsBaseTransform?.Resize(value, ContentsHeight);
    }

    public float ContentsHeight
    {
        get => ContentsBaseTransform?.Size.Y ?? 0;
        set => ContentsBaseTransform?.Resize(ContentsWidth, value);
    }

    public string TitleString
    {
        get => title.Live()?.Text ?? "";
        set
        {
            if (title.IsAlive())
                title.Text = value;
            TitleVisible = !string.IsNullOrEmpty(value);
        }
    }

    public bool TitleVisible { get => IsVisible(titleBase); set => titleBase?.SetActive(value); }

    public string MessageString { get => GetMessageString(0); set => SetMessageString(0, value); }
    public bool MessageVisible { get => IsVisible(messageBase); set => messageBase?.SetActive(value); }

    public Label? GetMessageText(int index) => index >= 0 && index < messageText.Length ? messageText[index].Live() : null;
    public string GetMessageString(int index) => GetMessageText(index)?.Text ?? "";

    public void SetMessageString(int index, string? value)
    {
        if (GetMessageText(index) is not { } line)
            return;

        line.Text = value ?? "";
        line.Object.Active = !string.IsNullOrEmpty(value);
    }

    public void ClearMessages()
    {
        foreach (Label line in messageText)
            if (line.IsAlive())
                line.Object.Active = false;
    }

    /// <summary>Whether title and message are visible. Otherwise, their places stay empty.</summary>
    public bool VisibleMessage
    {
        set
        {
            if (GetMessageText(0) is not { } line || !title.IsAlive())
                return;

            line.Color = line.Color.WithAlpha(value ? 1 : 0);
            title.Color = title.Color.WithAlpha(value ? 1 : 0);
        }
    }

    public Texture? ImageTexture
    {
        get => image.Live()?.Texture;
        set
        {
            if (image.IsAlive())
                image.Texture = value;
        }
    }

    public Vector2 ImageScale
    {
        get => image.Live()?.Transform.LocalScale is { } scale ? new Vector2(scale.X, scale.Y) : Vector2.One;
        set
        {
            if (image.IsAlive())
                image.Transform.LocalScale = new Vector3(value, 1);
        }
    }

    public bool ImageVisible { get => IsVisible(imageBase); set => imageBase?.SetActive(value); }

    public ButtonCache? BtnOK => btnOk;

    /// <summary>The button for Enter if there is no main button. In some popups, a touch anywhere means OK.</summary>
    public virtual Button? TouchedAnywhere => btnOk?.button;

    /// <summary>Whether the popup is only an offer on the player's way to something else. Enter then closes it.</summary>
    public virtual bool IsOffer => false;

    /// <summary>Handles Enter and the space bar.</summary>
    public void PressMain()
    {
        if (!IsOffer)
            Buttons.PressMain(Object, TouchedAnywhere);
        else if (btnX?.button is { } way && Pointer.Reaches(way))
            way.OnSubmit();
    }

    public string BtnOkString { get => btnOk?.Text ?? ""; set => SetCaption(btnOk, value); }
    public bool BtnOkVisible { get => IsVisible(btnOk); set => btnOk?.SetActive(value); }
    public bool BtnOkEnable { get => btnOk?.Interactable ?? false; set => SetEnable(btnOk, value); }
    public string BtnCancelString { get => btnCancel?.Text ?? ""; set => SetCaption(btnCancel, value); }
    public bool BtnCancelVisible { get => IsVisible(btnCancel); set => btnCancel?.SetActive(value); }
    public bool BtnCancelEnable { get => btnCancel?.Interactable ?? false; set => SetEnable(btnCancel, value); }
    public bool BtnXVisible { get => IsVisible(btnX); set => btnX?.SetActive(value); }
    public bool Blind { get => IsVisible(blindBase); set => blindBase?.SetActive(value); }

    public static Sprite? GetCashSprite(int cashType) => PopupRoot.Instance.Live()?.CashSprites?.GetSprite(cashType);

    /// <summary>Moves the popup off the screen, where it continues to work.</summary>
    public void HidePopupBase() => MovePopupBase(FarAway);
    public void ShowPopupBase() => MovePopupBase(0);

    public override void Show()
    {
        StepAside(false);
        ClearResult();
        ComeForward();
    }

    public override void Hide() => StepAside(true);

    void MovePopupBase(double x)
    {
        if (popupBase.transform.IsAlive())
            popupBase.transform.LocalPosition = new Vec3(x, 0);
    }

    /// <summary>For popups without the usual frame. They fill the screen, and open and close like a screen.</summary>
    void BindScreen()
    {
        if (Object.Get<CanvasGroup>() is null)
            Object.Add<CanvasGroup>();
        if (Object.Get<ClipPlayer>() is null)
            Object.Add<ClipPlayer>().Add(Moves.ScreenOpens).Add(Moves.ScreenCloses);
        popupBase = new UICache(Object);
    }

    /// <summary>What a click on the template's shared buttons does.</summary>
    protected virtual void BindButtons()
    {
        foreach (ButtonCache? cache in (ReadOnlySpan<ButtonCache?>)[btnOk, btnCancel, btnX])
            if (cache?.button is { } button)
                button.Clicked += () => OnClick(button);
    }

    void BindWidgets()
    {
        if (popupBase is null)
            BindScreen();
        shade.Live()?.FadeAlpha(0, 0);
        (ContentsDefaultWidth, ContentsDefaultHeight) = (ContentsWidth, ContentsHeight);
        BindButtons();
    }

    void ShowParams()
    {
        Params p = paramBuffer!;
        TitleString = p.title ?? "";
        ShowIcon(p.icon ?? "");
        ClearMessages();
        if (p.messageList is { Length: > 0 } lines)
        {
            for (int i = 0; i < lines.Length; i++)
                SetMessageString(i, lines[i]);

            MessageVisible = true;
        }
        else
        {
            MessageString = p.message ?? "";
            MessageVisible = MessageString.Length > 0;
        }

        ImageTexture = p.imageTexture;
        ImageScale = p.imageTextureScale;
        ImageVisible = ImageTexture != null;
        if (p is { imageTexture: not null, imageTextureNativeSize: true })
            image.Live()?.TakeNativeSize();

        ShowButton(btnOk, p.btnOkText, p.btnOkIsImage);
        ShowButton(btnCancel, p.btnCancelText, p.btnCancelIsImage);
        BtnXVisible = p.useBtnX;
        Blind = p.useBlind;
        CoroutineTaskManager.AddTask(ResizeBackground());
    }

    void ShowIcon(string name)
    {
        if (!icon.IsAlive())
            return;

        icon.Object.Active = VectorArt.Has(name);
        if (icon.Object.Active)
            icon.Sprite = name.StartsWith("c-", StringComparison.Ordinal)
                ? Pieces.GoodSprite(name, IconSize) : VectorArt.Icon(name, IconSize);
    }

    static void ShowButton(ButtonCache? button, string? caption, bool isImage)
    {
        // The last opener may have disabled the button.
        SetEnable(button, true);
        if (isImage)
            button?.SetActive(true);
        else
            SetCaption(button, caption);
    }

    static void SetCaption(ButtonCache? button, string? caption)
    {
        if (button == null)
            return;

        button.Text = caption ?? "";
        button.SetActive(!string.IsNullOrEmpty(caption));
    }

    static void SetEnable(ButtonCache? button, bool enable)
    {
        if (button != null)
            button.Interactable = enable;
    }

    static bool IsVisible(UICache? part) => part is { IsActive: true };

    /// <summary>Adapts the scrolling area to the contents.</summary>
    protected virtual void UpdateDragArea()
    {
        if (scroller is not { Content: { } content } box || ContentsBaseTransform is null)
            return;

        content.Resize(
            ContentsWidth + (box.Horizontal ? scrollAreaEndPadding : 0),
            ContentsHeight + (box.Vertical ? scrollAreaEndPadding : 0));
    }

    /// <summary>Lets a long message scroll, once its lines are laid out.</summary>
    protected virtual IEnumerator ResizeBackground()
    {
        if (fixedHeight <= 0 || messageText.Length == 0 || !scroller.IsAlive())
            yield break;

        yield return After.FrameEnd;
        if (IsDestroyed)
            yield break;

        OnResultEndFrameCallback? callback = ResultEndFrameCallback;
        ResultEndFrameCallback = null;
        callback?.Invoke(this);

        // Even for a short message, since the last one may have been scrolled.
        scroller.VerticalPosition = 1;
        scroller.Enabled = scroller.Content is { } lines && lines.Size.Y > fixedHeight;

        // A disabled scroller doesn't hide its bar.
        if (!scroller.Enabled)
            scroller.VerticalBar?.Object.Active = false;
    }
}
