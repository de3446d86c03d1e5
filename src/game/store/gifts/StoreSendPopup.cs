using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The three steps of a gift: entering a name and a message, confirming the player, and the result.</summary>
public sealed class StoreSendPopup : InputPopup
{
    public enum STATE { Input, Confirm, Result }

    public new sealed class Params : InputPopup.Params
    {
        public required Action<StoreSendPopup> onSendClicked;
        public WWWFile.DownloadPath? productPath;

        /// <summary>The price in diamonds.</summary>
        public int price;
    }

    const float Height = 216, Side = 170;

    SceneObject confirmBase = null!;
    RawImage itemImage = null!;
    Profile profile = null!;
    Label price = null!, nickname = null!, guide = null!, greeting = null!;

    public STATE state { get; private set; }

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)Shown;
        itemImage.ShowFitted(p.productPath, new Vector2(140));
        price.Text = p.price.ToCommaSeparatedStringI(3);
        Enter(STATE.Input, GIFT_POP_BTN1, GIFT_POP_BTN2);
        BtnOkEnable = false;
    }

    protected override InputBox? FirstField => state == STATE.Input ? base.FirstField : null;

    public void RefreshConfirm(WWWFile.DownloadPath? profilePath, string name)
    {
        Enter(STATE.Confirm, CONFIRM_GIFT_POP_BTN1, CONFIRM_GIFT_POP_BTN2);
        profile.UpdateFace(profilePath);
        nickname.Text = name;
        greeting.Text = GetInputString(1);
        guide.Text = Say(CONFIRM_GIFT_POP_MSG1);
    }

    public void RefreshResult(string detailed)
    {
        Enter(STATE.Result, SUCCESS_GIFT_POP_BTN1, cancel: null);
        TitleString = Say(SUCCESS_GIFT_POP_TITLE);
        guide.Text = detailed;
    }

    void Enter(STATE next, int ok, int? cancel)
    {
        Pointer.Main.Rest();
        state = next;
        confirmBase.Active = next != STATE.Input;
        inputBase!.SetActive(next == STATE.Input);
        (BtnOkString, BtnCancelString) = (Say(ok), cancel is { } text ? Say(text) : "");
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        if (state != STATE.Confirm || result.isX)
            return state != STATE.Input || base.OnClickOverride(go);

        if (result.isOk)
            ((Params)Shown).onSendClicked(this);
        else
            Enter(STATE.Input, GIFT_POP_BTN1, GIFT_POP_BTN2);
        return false;
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<StoreSendPopup>("Custom/Popup_Store_Send", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: true);
        float width = frame.InnerWidth - Side - 20;

        popup.itemImage = StoreTiles.Picture("Gift").MiddleAt(0.5f, 1, 0, -88);
        popup.price = StoreTiles.Amount(Palette.Ink, 20);
        SceneObject tile = Tickets.Tile(
            "Goods", Side, Height, popup.itemImage,
            Pieces.Row("Price", 5, Pieces.Good("c-diamond", 24), popup.price).Sized(Side, 30).At(0.5f, 0, 0, 14));

        popup.input = [Tickets.Field(width).Named("Nickname").At(0, 1, 0, -38), Tickets.Field(width).Named("Greeting").At(0, 1, 0, -140)];
        SceneObject fields = Pieces.Box(
            "Input", Text.Small(Say(GIFT_POP_MSG1)).Sized(width, 24).At(0, 1, 0, -12), popup.input[0],
            Text.Small(Say(GIFT_POP_MSG2)).Sized(width, 24).At(0, 1, 0, -114), popup.input[1])
            .Sized(width, Height).At(1, 1);
        popup.inputBase = new UICache(fields);

        popup.profile = Faces.Profile(64).At(0, 1);
        popup.nickname = Text.Button(align: TextAlign.Left).AsName().Sized(width - 80, 64).At(1, 1);
        popup.greeting = Text.Body(color: Palette.InkQuiet, align: TextAlign.Left).Sized(width, 46).At(0, 1, 0, -70);
        popup.greeting.Style = popup.greeting.Style with { Tags = false };
        popup.guide = Text.Body(lines: 4, align: TextAlign.Left).Sized(width, 100).At(0, 0);
        popup.confirmBase = Pieces.Box("Confirm", popup.profile, popup.nickname, popup.greeting, popup.guide).Sized(width, Height).At(1, 1);

        frame.Insert(Pieces.Box("Steps", tile.At(0, 1), fields, popup.confirmBase).Sized(frame.InnerWidth, Height).High(Height));
    });
}
