using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Events;

/// <summary>The texts, prices and pictures of the events in which songs bring tickets.</summary>
public static class CollectEventDataControl
{
    public sealed class Data
    {
        readonly CollectEventData row;

        internal Data(CollectEventData data)
        {
            row = data;
            EventItemImagePath = Queued(row.eventItemImage, AssetPathControl.PATH_FOLDER_IMAGE_COLLECT_EVENT_ITEM);
            EventBgImagePath = Queued(row.eventBgImage, AssetPathControl.PATH_FOLDER_IMAGE_COLLECT_EVENT_BG);
        }

        public long Code => row.code64;

        /// <summary>What this event calls its tickets.</summary>
        public string ItemName => Say((int)row.itemLocale);
        public string EventTitle => Say((int)row.titleLocale);
        public string EventDescription => Say((int)row.eventDescLocale);

        public int GeneralBoxOpenItemValue => row.openItemValue1;
        public int PremiumBoxOpenItemValue => row.openItemValue2;
        public int PremiumBoxOpenDiamondValue => row.openItemValue3;

        /// <summary>The hours from opening a premium box until the next one is free.</summary>
        public short PremiumBoxOpenCooltime => row.openItemCooltime2;

        /// <summary>How many premium boxes can be opened in a day, including paid ones.</summary>
        public int PremiunBoxOpenMaxCount => row.openItemMaxcount;

        public WWWFile.DownloadPath EventItemImagePath { get; }
        public WWWFile.DownloadPath EventBgImagePath { get; }

        WWWFile.DownloadPath Queued(string? url, string folder)
        {
            WWWFile.DownloadPath path = AssetPathControl.ToImagePath(url, folder, $"{Code}");
            AssetControl.AddDownloadPath(path);
            return path;
        }
    }

    static readonly ContentTable<long, CollectEventData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static Data? GetData(long code) => table.Find(code);
}
