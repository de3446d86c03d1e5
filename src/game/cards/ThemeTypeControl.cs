/*
 * Describes how a kind of card theme looks: its background, still or animated, the places of its
 * labels, and its frames, which GetGradeImagePath picks by grade and size.
 */
using Glimmerix.Net;
using Glimmerix.Storage;
using System.Numerics;

namespace Glimmerix.Cards;

/// <summary>The kinds of card themes.</summary>
[Unbuilt]
public static class ThemeTypeControl
{
    public static void Open() { }
    public static void Close() { }

    public enum GradeImage { Large, Small }

    public sealed class Data
    {
        public WWWFile.DownloadPath? BackgroundImagePath { get; init; }
        public List<WWWFile.DownloadPath>? BackgroundAnimImagePath { get; init; }
        public double AnimationTime { get; init; }
        public Vector2 EmblemPosition { get; init; }
        public Vector2 NamePosition { get; init; }
        public Vector2 ThemePosition { get; init; }

        /// <summary>The frames by grade and size.</summary>
        public WWWFile.DownloadPath?[,]? GradeImagePaths { get; init; }

        /// <summary>
        /// Without a table, the comparison with a null length is false, so the result is null. Only
        /// the grade is checked: the second dimension must have room for both sizes.
        /// </summary>
        public WWWFile.DownloadPath? GetGradeImagePath(CardGrade grade, GradeImage kind) =>
            (int)grade >= 0 && (int)grade < GradeImagePaths?.GetLength(0) ? GradeImagePaths[(int)grade, (int)kind] : null;
    }
}
