namespace Glimmerix.Ui;

/// <summary>A button with the parts that <see cref="Buttons"/> builds into it.</summary>
public partial class ButtonCache : UICache
{
    public Button? button;
    public Image? box, disabled;
    public Label? label;
    public Image? priceBox;
    public Label? priceLabel;
    public ClipPlayer? sweep;

    public ButtonCache() { }
    public ButtonCache(SceneObject? gameObject) : base(gameObject) { }
    public ButtonCache(Transform? transform) : base(transform) { }

    public Button? Button => button.Live();
    public Image? Box => box.Live();
    public Image? Disabled => disabled.Live();
    public Label? Label => label.Live();
    public Label? PriceLabel => priceLabel.Live();

    public bool Interactable
    {
        get => Button is { Interactable: true };
        set
        {
            if (Button is { } switched)
                switched.Interactable = value;
            if (Box is { } normal)
                normal.Object.Active = value;
            if (Disabled is { } flat)
                flat.Object.Active = !value;
        }
    }

    public string Text
    {
        get => Label?.Text ?? "";
        set
        {
            if (Label is { } caption)
                caption.Text = value;
        }
    }

    public string Price
    {
        get => PriceLabel?.Text ?? "";
        set
        {
            if (PriceLabel is { } caption)
                caption.Text = value;
        }
    }

    /// <summary>Whether a light passes over the button now and then.</summary>
    public bool IsSweep
    {
        get => sweep.Live() is { Object.Active: true };
        set
        {
            if (sweep.IsAlive())
                sweep.Object.Active = value;
        }
    }

    public override void Assign(SceneObject? gameObject)
    {
        base.Assign(gameObject);
        string below = this.gameObject.FindObject("Base") == null ? "" : "Base/";
        button = this.gameObject?.Get<Button>();
        box = this.gameObject.FindComponent<Image>(below + "Box");
        disabled = this.gameObject.FindComponent<Image>(below + "Disabled");
        label = this.gameObject.FindComponent<Label>(below + "Text");
        priceBox = this.gameObject.FindComponent<Image>(below + "Price");
        priceLabel = this.gameObject.FindComponent<Label>(below + "Price/Text");
        sweep = this.gameObject.FindComponent<ClipPlayer>(below + "Sweep");
        IsSweep = false;
    }

    public override string ToString()
    {
        string clicked = Button is { } pressed ? pressed.Clicked?.ToString() ?? "Empty" : "null";
        return $"{{BUTTON:{clicked}, TEXT:{Label?.Text ?? "null"}, BASE:{base.ToString()}}}";
    }
}
