using System.Numerics;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The kinds of card themes. A kind says how cards are drawn: frames, background, and where the captions stand.</summary>
public static class ThemeTypeControl
{
    /// <summary>The sizes of a frame. Their names are part of the pictures' addresses.</summary>
    public enum TYPE { Large, Small, Collection, Zoom }

    public sealed class Data
    {
        // By grade and size. The irregular names can't change, since files on players' devices have them.
        static readonly string[][] frameSuffixes =
        [
            ["c_l", "_c_s", "_c_c", "_c_z"], ["b_l", "b_s", "b_c", "_b_z"], ["_a_l", "_a_s", "_a_c", "_a_z"],
            ["_s_l", "_s_s", "_s_c", "_s_z"], ["_r_l", "_r_s", "_r_c", "_r_z"],
        ];

        readonly ThemeTypeData model;
        readonly WWWFile.DownloadPath[][] gradeImagePathList;

        /// <summary>Reads a row, and adds its pictures to the content update, except for the zoom frames, which few players see.</summary>
        internal Data(ThemeTypeData model)
        {
            this.model = model;
            EmblemPosition = Offset(model.emblemPosition);
            NamePosition = Offset(model.namePosition);
            ThemePosition = Offset(model.themePosition);

            string?[] urls = [model.gradeC, model.gradeB, model.gradeA, model.gradeS, model.gradeR];
            gradeImagePathList = [.. urls.Select(FramesOf)];
            foreach (WWWFile.DownloadPath frame in gradeImagePathList.SelectMany(static sizes => sizes[..(int)TYPE.Zoom]))
                AssetControl.AddDownloadPath(frame);

            if (!string.IsNullOrEmpty(model.backgroundImage))
                BackgroundImagePath = Picture(model.backgroundImage, AssetPathControl.PATH_FOLDER_IMAGE_THEME_TYPE_BG, suffix: null);
            AssetControl.AddDownloadPath(BackgroundImagePath);

            if (model.backgroundAnimation is { Length: > 0 } animation)
            {
                BackgroundAnimImagePath = [.. Enumerable.Range(0, AnimationCount).Select(frame => Picture(
                    AssetPathControl.ConvertImageURL(animation, $"{frame}"), AssetPathControl.PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM,
                    $"_{frame}"))];
                BackgroundAnimImagePath.ForEach(AssetControl.AddDownloadPath);
            }
        }

        public short Code => model.code;
        public short AnimationCount => model.animationCount ?? 0;

        /// <summary>Seconds for one pass through all frames.</summary>
        public double AnimationTime => model.animationTime ?? 0;

        // How far each caption of the large card is moved from its usual place.
        public Vector2 EmblemPosition { get; }
        public Vector2 NamePosition { get; }
        public Vector2 ThemePosition { get; }

        public WWWFile.DownloadPath? BackgroundImagePath { get; }
        public List<WWWFile.DownloadPath>? BackgroundAnimImagePath { get; }

        /// <summary>The frame for a grade; null if no card can have that grade.</summary>
        public WWWFile.DownloadPath? GetGradeImagePath(CardGrade grade, TYPE type) =>
            gradeImagePathList.ElementAtOrDefault((int)grade)?.ElementAtOrDefault((int)type);

        WWWFile.DownloadPath[] FramesOf(string? url, int grade) =>
        [
            .. Enum.GetValues<TYPE>().Select(size => Picture(
                AssetPathControl.ConvertImageURL(url ?? throw new FormatException($"Theme type {Code} lacks a frame"), $"{size}"),
                AssetPathControl.PATH_FOLDER_IMAGE_THEME_TYPE_GRADE, frameSuffixes[grade][(int)size])),
        ];

        WWWFile.DownloadPath Picture(string url, string folder, string? suffix) =>
            AssetPathControl.ToImagePath(url, folder, $"{Code}", suffix);

        static Vector2 Offset(string? json) => string.IsNullOrEmpty(json) ? default : WireJson.Parse<Vector2>(json);
    }

    static readonly ContentTable<short, ThemeTypeData, Data> table = new(static row => new Data(row));

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(int code) => table.Find((short)code);
}
