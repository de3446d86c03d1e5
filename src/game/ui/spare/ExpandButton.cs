namespace Glimmerix.Ui;

/// <summary>A button with a coloured background, an icon and a text side by side, and a price if it costs something.</summary>
public partial class ExpandButton : Button
{
    public enum ButtonType { Blue, Gray, Pink, Purple, Cyan, Sky, None }
    public enum LayoutType { None, Icon, Text, Both }
    public enum AlignmentType { IconAndLabel, LabelAndIcon }
    public enum PriceType { Headphone, RhythmPoint, Diamond, Ruby, None }

    /// <summary>How a disabled or a pressed button looks.</summary>
    public enum DisabledType
    {
        /// <summary>The background fades.</summary>
        Normal,

        /// <summary>Another background is shown instead.</summary>
        Cover,
    }

    public enum PressedType
    {
        Normal,

        /// <summary>The <see cref="followers"/> keep their colours.</summary>
        Cover,
    }

    /// <summary>The background, and its sprites in the order of <see cref="ButtonType"/>.</summary>
    public Image? basics;
    public SpritesComponent? basicsSprites;
    public ButtonType buttonType;

    public Image? icon;
    public Label? label;
    public LayoutType layoutType;

    /// <summary>The text's colour while the button is enabled. It is only used with <see cref="DisabledType.Cover"/>.</summary>
    public Color32 labelNormalColor = Color32.White;

    /// <summary>Whether icon and text are placed side by side. Below are their order and their distance.</summary>
    public bool isAlignment;
    public AlignmentType alignmentType;
    public float padding;

    public PressedType pressedType;
    public DisabledType disabledType;

    /// <summary>The background of a disabled button.</summary>
    public Image? disabled;

    /// <summary>The price's background, icon and amount, and the icons in the order of <see cref="PriceType"/>.</summary>
    public Image? priceBase, priceIcon;
    public Label? priceLabel;
    public SpritesComponent? priceIconSprites;
    public PriceType priceType = PriceType.None;
    public Color32 priceBaseColor = Color32.White;

    /// <summary>An effect that only cyan buttons show.</summary>
    public Transform? selectEffect;

    /// <summary>Other graphics that get the same tint as the button.</summary>
    public Graphic[] followers = [];

    public RectTransform? CachedRectTransform => Object.Rect;

    public bool BasicsVisible { get => IsSeen(basics); set => Show(basics, value); }

    public Sprite? BasicsSprite
    {
        set
        {
            if (!basics.IsAlive())
                return;

            basics.Sprite = value;
            basics.TakeNativeSize();
        }
    }

    public bool IsIcon => layoutType is LayoutType.Icon or LayoutType.Both;
    public bool IsText => layoutType is LayoutType.Text or LayoutType.Both;
    public bool UsePriceTag => priceType != PriceType.None;
    public Image? Icon => IsIcon ? icon.Live() : null;
    public Label? Label => IsText ? label.Live() : null;
    public Label? PriceLabel => IsText ? priceLabel.Live() : null;

    public bool IconVisible { get => Icon is { Object.Active: true }; set => Show(Icon, value); }
    public Color32 IconColor { get => Icon?.Color ?? Color.White; set => Paint(Icon, value); }
    public Color32 TextColor { get => Label?.Color ?? Color.White; set => Paint(Label, value); }

    public Sprite? IconSprite
    {
        get => Icon?.Sprite;
        set
        {
            if (Icon is not { } image)
                return;

            image.Sprite = value;
            image.MakePixelPerfect();
            ResetPosition();
        }
    }

    public string Text
    {
        get => Label?.Text ?? "";
        set
        {
            if (Label is not { } caption || caption.Text == value)
                return;

            caption.Text = value;
            ResetPosition();
        }
    }

    public string Price
    {
        get => UsePriceTag ? priceLabel.Live()?.Text ?? "" : "";
        set
        {
            if (UsePriceTag && priceLabel.IsAlive())
                priceLabel.Text = value;
        }
    }

    public void ActiveButtonImage() => Show(basics, true);
    public void InActiveButtonImage() => Show(basics, false);

    public void SetLayoutType(LayoutType type, bool forceUpdate)
    {
        // If there is no layout, the last one is kept, so that it can be restored.
        if (type != LayoutType.None)
        {
            if (type == layoutType && !forceUpdate)
                return;

            layoutType = type;
        }

        Show(icon, type is LayoutType.Icon or LayoutType.Both);
        Show(label, type is LayoutType.Text or LayoutType.Both);
    }

    public void SetButtonType(ButtonType type, bool forceUpdate)
    {
        if (type == ButtonType.None || (type == buttonType && !forceUpdate))
            return;

        buttonType = type;
        if (basics.IsAlive() && basicsSprites.IsAlive())
            basics.Sprite = basicsSprites.GetSprite((int)type);

        if (selectEffect.IsAlive())
            selectEffect.Object.Active = type == ButtonType.Cyan;
    }

    public void SetPriceType(PriceType type, bool forceUpdate)
    {
        if (buttonType == ButtonType.None || type == PriceType.None)
        {
            Show(priceBase, false);
            return;
        }

        if (type == priceType && !forceUpdate)
            return;

        priceType = type;
        Show(priceBase, true);
        Paint(priceBase, priceBaseColor);
        if (!priceIcon.IsAlive() || !priceIconSprites.IsAlive())
            return;

        priceIcon.Sprite = priceIconSprites.GetSprite((int)type);
        priceIcon.TakeNativeSize();
    }

    // Both settings apply from the next change of the state on.
    public void SetDisabledType(DisabledType type) => disabledType = type;
    public void SetPressedType(PressedType type) => pressedType = type;

    static bool IsSeen(Graphic? part) => part is { IsDestroyed: false, IsLive: true };

    static void Show(Graphic? part, bool isShown)
    {
        if (part.IsAlive())
            part.Object.Active = isShown;
    }

    static void Paint(Graphic? part, Color32 color)
    {
        if (part.IsAlive())
            part.Color = color;
    }
}
