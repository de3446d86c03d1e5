using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static System.FormattableString;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>Offers to delete the sounds and pictures of songs that weren't opened for long. The very oldest and the newest stay.</summary>
public static class ClearDataAssist
{
    static readonly NoticeTexts texts = new(CLEARDATA_ICON, CLEARDATA_TITLE, CLEARDATA_MSG, CLEARDATA_OK);

    /// <param name="callback">Gets true if all of these files were deleted.</param>
    public static void Open(Action<bool> callback)
    {
        FileInfo[]? sounds = OldFiles(AssetControl.PATH_FOLDER_SOUND), images = OldFiles(AssetPathControl.PATH_FOLDER_IMAGE_MUSIC);
        ViewControl.OpenPopup<ClearDataPopup>(texts.Into(new ClearDataPopup.Params
        {
            clearMemorySize = AssetControl.GetFileSize(sounds) + AssetControl.GetFileSize(images),
            clearText = Say(CLEARDATA_CLEAR_TEXT),
        }), (_, result) =>
        {
            if (!result.isOk)
            {
                callback(false);
                return;
            }

            CoroutineTaskManager.AddTask(AssetControl.DeleteFile(sounds, images, LoadingIndicator.Until((bool areGone) =>
            {
                if (areGone)
                    callback(true);
                else
                    ViewControl.OpenNoticePopup(texts.Saying(CLEARDATA_FAILED_MSG).WithOk(COMMON_OK).ToParams(), _ => callback(false));
            })));
        });
    }

    static FileInfo[]? OldFiles(string folder) =>
        AssetControl.GetFileInfoOld(folder, 2 * SystemControl.BaseSoundFile, 2 * SystemControl.SaveSoundFile);
}

/// <summary>Asks the player, and shows how much space this would free.</summary>
public sealed class ClearDataPopup : Popup<ClearDataPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public long clearMemorySize;
        public string clearText = "";
    }

    public Label clearMemoryText = null!, clearText = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ClearDataPopup>("Custom/Popup_Clear_Data", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.clearText = Text.Row().Filling(76, 4, 180, 4);
        popup.clearMemoryText = Text.Number(size: 26).Filling(frame.InnerWidth - 180, 4, 24, 4);
        SceneObject disc = Pieces.Shape("Disc", Shapes.Pill, Palette.Mint).Sized(44, 44).At(0, 0.5f, 20).Object.With(Pieces.Icon("Broom"));
        frame.Insert(Tickets.Tile("Size", frame.InnerWidth, 72, disc, popup.clearText, popup.clearMemoryText).High(72));
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
    });

    public static string GetMemorySize(long size) => size switch
    {
        > 1 << 30 => Invariant($"{size / (double)(1 << 30):F2} GB"),
        > 1 << 20 => Invariant($"{size / (double)(1 << 20):F0} MB"),
        > 1 << 10 => Invariant($"{size / (double)(1 << 10):F0} KB"),
        _ => Invariant($"{size} B"),
    };

    protected override void OnBuild()
    {
        base.OnBuild();
        clearText.Text = Shown.clearText;
        clearMemoryText.Text = GetMemorySize(Shown.clearMemorySize);
        BtnOkEnable = Shown.clearMemorySize > 0;
    }
}
