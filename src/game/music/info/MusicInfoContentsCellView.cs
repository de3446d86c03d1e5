/*
 * Fills a fixed row of slots and hides those left over, so that a short last row, or a row reused
 * in scrolling, shows no old items.
 */
namespace Glimmerix.Music;

/// <summary>A row of a song's photos and videos.</summary>
public sealed class MusicInfoContentsCellView : ListCell
{
    public required MusicInfoContentsItemView[] items;

    public void Refresh(MusicInfoContentsItemView.Params[] slots)
    {
        for (int i = 0; i < items.Length; i++)
        {
            items[i].Object.Active = i < slots.Length;
            if (i < slots.Length)
                items[i].Refresh(slots[i]);
        }
    }
}
