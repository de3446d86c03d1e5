using Glimmerix.App;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A card pack. One that an advert pays for counts down to the next.</summary>
public sealed class CardPackStoreItem : StoreItem
{
    public new sealed class Param : StoreItem.Param
    {
        public WWWFile.DownloadPath? iconPath;

        public bool isAD;
        public string OpenText = "";
        public DateTime nextOpenTime;
        public Action? timeEnd;
    }

    bool isWaiting;

    protected override void OnRefresh()
    {
        var p = (Param)paramBuffer!;
        isWaiting = false;
        textPrice.Color = storebutton.Look.Text;
        if (p.iconPath != null)
            rawImageBox.ShowFitted(p.iconPath, pictureRoom);
        if (p.isAD)
            ShowPrice(Say(FREE_CARD_PACK_FREE_TEXT), -1);
    }

    protected override void Tick()
    {
        base.Tick();
        if (paramBuffer is not Param { isAD: true } p)
            return;

        TimeSpan left = p.nextOpenTime - TimeControl.CurrentTime, shown = left + TimeSpan.FromMinutes(1);
        bool wasWaiting = isWaiting;
        isWaiting = left > TimeSpan.Zero;
        storebutton.Interactable = !isWaiting;
        textPrice.Color = isWaiting ? storebutton.Look.DisabledText : storebutton.Look.Text;
        RemainTxt.Text = isWaiting ? LocaleText.Fill(FREE_CARD_PACK_REMAINING_TEXT, $"{(int)shown.TotalHours:D2}:{shown.Minutes:D2}") : p.OpenText;
        if (wasWaiting && !isWaiting)
            p.timeEnd?.Invoke();
    }
}
