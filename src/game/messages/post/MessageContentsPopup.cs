using System.Numerics;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>One message: its picture or its gift, with the text below. If they are too high, they can be scrolled together.</summary>
public sealed class MessageContentsPopup : Popup<MessageContentsPopup.Params>, ILateFrame
{
    const float LeastHeight = 84, MostHeight = 290, MostPictureHeight = 220, Spacing = 16;

    public enum GiftType { RhythmPoint, Headphone, CardPackPremium }

    public new sealed class Params : Popup.Params
    {
        public long objectID;
        public WWWFile.DownloadPath? imageDownloadPath;

        /// <summary>The link that the picture opens.</summary>
        public string? imageURI;
        public bool isReceipt, isGift;

        /// <summary>Whether a player has written the text. Then nothing in it is a tag.</summary>
        public bool isFromPlayer;
        public string receiptText = "";
        public GiftType giftType;
        public int quantity;
        public required Action<long, MessageContentsPopup> OnClickedReceiptHandler;
        public required Action<string, MessageContentsPopup> OnClickedImageHandler;
    }

    float height;

    public ButtonCache btnReceipt = null!;
    public SceneObject objReceiptBtn = null!, imageGiftParent = null!;
    public Image imageGift = null!;

    /// <summary>In the order of <see cref="GiftType"/>, then the packs of 10 and of 30.</summary>
    public SpritesComponent giftSprites = null!;
    public RawImage picture = null!;
    public Button btnPicture = null!;
    public Label body = null!;
    public ScrollBox sheet = null!;

    /// <summary>The height of the sheet within the popup.</summary>
    public LayoutElement room = null!;

    protected override void OnAwake()
    {
        btnReceipt.button!.Clicked = () => Shown.OnClickedReceiptHandler(Shown.objectID, this);
        btnPicture.Clicked = () => Shown.OnClickedImageHandler(Shown.imageURI!, this);
    }

    protected override void OnBuild()
    {
        body.Style = body.Style with { Tags = !Shown.isFromPlayer };
        base.OnBuild();
        objReceiptBtn.Active = Shown.isReceipt;
        btnReceipt.Interactable = true;
        btnPicture.Enabled = Shown.imageURI != null;
        if (Shown.receiptText.Length > 0)
            btnReceipt.Text = Shown.receiptText;

        imageGiftParent.Active = Shown is { isGift: true, imageDownloadPath: null };
        if (imageGiftParent.Active)
            imageGift.Sprite = giftSprites.GetSprite(Shown switch
            {
                { giftType: GiftType.CardPackPremium, quantity: 30 } => 4,
                { giftType: GiftType.CardPackPremium, quantity: 10 } => 3,
                _ => (int)Shown.giftType,
            });

        picture.ShowFitted(Shown.imageDownloadPath, new Vector2(sheet.Object.Rect!.Size.X, MostPictureHeight));
        height = -1;
        LateFrame();
    }

    public void ReceiptComplete() => btnReceipt.Interactable = false;

    /// <summary>Places the parts one below the other. If their height has changed, the sheet scrolls back to its top.</summary>
    public void LateFrame()
    {
        float width = sheet.Object.Rect!.Size.X, total = 0;
        body.Object.Rect!.Resize(width, body.Object.Active ? body.HeightAt(width) : 0);
        foreach (SceneObject block in (ReadOnlySpan<SceneObject>)[picture.Object, imageGiftParent, body.Object])
        {
            if (!block.Active)
                continue;

            total += total > 0 ? Spacing : 0;
            block.At(0.5f, 1, 0, -total);
            total += block.Rect!.Size.Y;
        }

        if (total == height)
            return;

        height = total;
        room.Height = Math.Clamp(total, LeastHeight, MostHeight);
        sheet.Content!.Place(new Vector2(0.5f, 1), new Vector2(0, -Math.Max(0, LeastHeight - total) / 2), new Vector2(width, total));
        sheet.Stop();
        sheet.Enabled = sheet.VerticalBar!.Object.Active = total > MostHeight;
    }

    protected override void Destroying()
    {
        picture.Texture = null;
        base.Destroying();
    }
}
