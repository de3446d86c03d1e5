namespace Glimmerix.Engine;

/// <summary>What a <see cref="RecyclingList"/> shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(RecyclingList scroller);

    /// <summary>How long a cell is in the list's direction.</summary>
    float GetCellViewSize(RecyclingList scroller, int dataIndex);

    /// <summary>Takes a cell with <see cref="RecyclingList.Take{T}(T)"/> and fills it for an index.</summary>
    ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex);
}
