using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Asks whether to play the day's song once more for a fee. The caller takes the fee.</summary>
public sealed class StarLeagueFeePlayPopup : Popup<StarLeagueFeePlayPopup.Params>
{
    const int RhythmPoints = 3;

    public new sealed class Params : Popup.Params
    {
        /// <summary>3 is rhythm points, anything else diamonds.</summary>
        public int PaymentCat;

        public int price;
    }

    public Image cashTypeImage = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<StarLeagueFeePlayPopup>("Custom/Popup_StarLeague_FeePlay", PopupWidth.Medium, static (frame, popup) =>
        {
            frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 168, Spotlight.Light(112), LeaguePieces.Star(112)));
            popup.WithMessage(frame, remarks: 0).btnOk = LeaguePieces.Priced(frame, "BtnOk", "c-diamond");
            popup.cashTypeImage = popup.btnOk!.transform!.Find("Base/Price/Icon")!.Get<Image>()!;
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        cashTypeImage.Sprite = Pieces.GoodSprite(Shown.PaymentCat == RhythmPoints ? "c-point" : "c-diamond", 28);
        btnOk!.Price = $"{Shown.price}";
    }
}
