using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>One emblem of the strip.</summary>
public sealed class TitleEmblemCellView : ListCell
{
    const float Scale = 0.7f;

    public RawImage image = null!;

    public void Show(WWWFile.DownloadPath path)
    {
        Transform.LocalScale = new(Scale, Scale, 1);
        URLsControl.SetCdnTexture(image, path, autoEnabled: true);
    }

    protected override void Destroying() => image.Texture = null;
}

/// <summary>A strip on which the groups' emblems move past.</summary>
public sealed class TitleEmblemView : View, IListSource, IEachFrame
{
    WWWFile.DownloadPath[] dataList = [];
    float posX, waitTime;

    public RecyclingList scroller = null!;
    public TitleEmblemCellView cellViewPrefab = null!;

    /// <summary>How many units the strip moves in each frame.</summary>
    public float scrollX = 1.5f;

    /// <summary>The room for each emblem.</summary>
    public float space;

    public bool IsSetup { get; private set; }

    protected override void WakeUp()
    {
        cellViewPrefab.Object.Active = false;
        scroller.Source = this;
    }

    /// <summary>Loads the pictures, and then starts the strip.</summary>
    public void SetEmblem(IReadOnlyList<WWWFile.DownloadPath>? paths)
    {
        if (paths is not { Count: > 0 })
            return;

        dataList = [.. paths];
        scroller.Object.Active = false;
        AssetControl.PreloadBusy(dataList, () =>
        {
            if (IsDestroyed)
                return;

            scroller.Object.Active = true;
            scroller.Reload(0);
            Hide();
            waitTime = 0;
            IsSetup = true;
            posX = scroller.ScrollPosition;
        });
    }

    // The strip is shown a frame later, since the list needs one for its layout.
    public void EachFrame()
    {
        if (IsSetup && waitTime >= 1)
        {
            if (!IsShown)
                Show();

            scroller.ScrollPosition += posX;
            posX = scrollX;
        }

        waitTime++;
    }

    public int GetNumberOfCells(RecyclingList list) => dataList.Length;
    public float GetCellViewSize(RecyclingList list, int dataIndex) => space;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        TitleEmblemCellView cell = list.Take(cellViewPrefab);
        cell.Object.Name = $"{dataIndex}";
        cell.Show(dataList[dataIndex]);
        return cell;
    }
}
