using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using System.Numerics;

namespace Glimmerix.CardBooks;

/// <summary>A card as every screen shows it.</summary>
[Unbuilt]
public class CardView : View
{
    public class Params
    {
        public WWWFile.DownloadPath? photoPath, tierPath;
        public CardGrade tier;
        public bool isRCard, useReflection, isMaterialCard;
        public int maxLevel, level;
    }
}

/// <summary>With everything that is drawn on it.</summary>
[Unbuilt]
public sealed class CardLargeView : CardView
{
    public new sealed class Params : CardView.Params
    {
        public WWWFile.DownloadPath? emblemPath, themePath, artistPath, backgroundPath;
        public List<WWWFile.DownloadPath>? backgroundAnimPathList;
        public double backgroundAnimTime;
        public Vector2 emblemPosition, namePosition, themePosition;
    }
}

/// <summary>With marks, for lists.</summary>
[Unbuilt]
public sealed class CardSmallView : CardView
{
    public new sealed class Params : CardView.Params
    {
        public bool isEquip, isMaterial, isNew, isLock, isStencil, isGray, isUnExpose;
    }
}
