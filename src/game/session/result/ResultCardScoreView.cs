using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>What each member has scored, the best first.</summary>
public sealed class ResultCardScoreView : View, IListSource
{
    /// <summary>Returns what a row shows at this moment.</summary>
    public delegate ResultCardScoreItem.Params OnEventListener(ResultCardScoreItem item, int dataIndex);

    /// <summary>Five rows and half of the sixth fit into the list, so that one sees that there are more.</summary>
    public const float itemHeight = 53;

    public required RecyclingList list;
    public required ResultCardScoreItem template;

    /// <summary>The group's emblem. It is shown below the rows if the group is small.</summary>
    public required Emblem emblem;

    List<ResultCardScoreItem.StaticParams> staticList = [];
    OnEventListener? listener;

    public void SetData(List<ResultCardScoreItem.StaticParams> staticList, OnEventListener listener)
    {
        this.staticList = staticList;
        this.listener = listener;
        list.Source = this;
        list.Reload(0);
    }

    public void ShowEmblem(WWWFile.DownloadPath? path)
    {
        float room = Object.Rect!.Size.Y - staticList.Count * itemHeight;
        emblem.Object.Active = room > emblem.Object.Rect!.Size.Y;
        emblem.MiddleAt(0.5f, 0, 0, room / 2);
        if (emblem.Object.Active)
            emblem.UpdateEmblem(path);
    }

    public override void Refresh() => list.Refresh();

    public int GetNumberOfCells(RecyclingList scroller) => staticList.Count;
    public float GetCellViewSize(RecyclingList scroller, int dataIndex) => itemHeight;

    public ListCell GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        ResultCardScoreItem row = scroller.Take(template).Named($"{dataIndex}");
        row.DataIndex = dataIndex;
        row.SetItem(listener!, staticList[dataIndex]);
        return row;
    }
}

public sealed class ResultCardScoreItem : ListCell
{
    public sealed record StaticParams(bool isLeader, string artistName, string themeName, CardSmallView.Params cardParams);

    public sealed class Params
    {
        public int score;

        /// <summary>The length of the bar, from 0 to 1.</summary>
        public float rate;
        public Color? color;
    }

    public required SceneObject objLeaderIcon;
    public required CardSmallView card;
    public required Label textArtistName, textThemeName;
    public required NumberLabel textScore;
    public required FillBar imageGaugeBar;

    readonly Params param = new();
    ResultCardScoreView.OnEventListener? listener;

    /// <summary>Returns the row's parameters with empty values. They are filled in each frame, so the object is reused.</summary>
    public Params GetParam()
    {
        param.score = 0;
        param.rate = 0;
        param.color = null;
        return param;
    }

    public void SetItem(ResultCardScoreView.OnEventListener listener, StaticParams p)
    {
        this.listener = listener;
        objLeaderIcon.Active = p.isLeader;
        textArtistName.Text = p.artistName;
        textThemeName.Text = p.themeName;
        card.Refresh(p.cardParams);
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        if (listener?.Invoke(this, DataIndex) is not { } p)
            return;

        textScore.Show(p.score, "N0");
        imageGaugeBar.Part = p.rate;
        if (p.color is { } color)
            imageGaugeBar.Fill.Color = color;
    }
}
