/*
 * Builds the row of share buttons and carries out a chosen way to share. Buttons passes the
 * pressed way to its caller, and Run hands a picture to the matching method of QuorvaShareControl.
 * Run shows the loading indicator first; it ends it itself after a share, but leaves that to Saved
 * when the picture is saved.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Platforms;

/// <summary>The buttons for sharing a picture, and what they do.</summary>
public static class ShareActions
{
    /// <summary>The ways to share, in the order of their buttons.</summary>
    public enum Way { Share, Facebook, Twitter, Instagram, Save }

    public static SceneObject Buttons(Action<Way> pressed)
    {
        SceneObject row = Pieces.Row("Ways", 12);
        foreach (Way way in Enum.GetValues<Way>())
        {
            Button button = way switch
            {
                Way.Share => Ticket(ButtonLook.Secondary, "ContentCopy", LocaleCodes.SHARE_BUTTON_COPY),
                Way.Save => Ticket(ButtonLook.Primary, "Download", LocaleCodes.SHARE_BUTTON_SAVE),
                _ => Ui.Buttons.Round(way.ToString(), 52, Palette.PaperInset),
            };
            button.Clicked += () => pressed(way);
            row.With(button.Named($"Btn{way}"));
        }

        // Room for three round buttons of 52, two labelled ones of 170 and four gaps of 12, which
        // is 544. Another way to share needs another width here.
        return row.Sized(3 * 52 + 2 * 170 + 4 * 12, 56);

        static Button Ticket(ButtonLook look, string icon, int text) => Ui.Buttons.Make(look, Say(text), icon: icon);
    }

    public static void Run(Way way, Texture image)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        LoadingIndicator.Active();
        switch (way)
        {
            case Way.Share:
                QuorvaShareControl.SystemSharingDialog(image, null);
                break;
            case Way.Facebook:
                QuorvaShareControl.ShareToFacebook(image, null);
                break;
            case Way.Twitter:
                QuorvaShareControl.ShareToTwitter(
                    image, $"{ShareHashtagControl.FindCurrentHashtag()}\n{ShareHashtagControl.FindCurrentMarketLink()}", null);
                break;
            case Way.Instagram:
                QuorvaShareControl.ShareToInstagram(image, null);
                break;
            case Way.Save:
                QuorvaShareControl.SaveImage(image, FileName(TimeControl.CurrentTime), Saved);
                // Returns without ending the indicator, since Saved does that when the result
                // comes.
                return;
        }

        LoadingIndicator.Complete();
    }

    /// <summary>
    /// The hours run to 12, so 03:05:09 and 15:05:09 both end in 03_05_09; SharingService.Save
    /// numbers the second file if the first still exists.
    /// </summary>
    internal static string FileName(DateTime time) =>
        string.Create(CultureInfo.InvariantCulture, $"{ProjectInfo.ETCInfo.SHORT_PROJECT_NAME}_{time:yyyyMMdd_hh_mm_ss}");

    static void Saved(ShareResult result)
    {
        // Comes before the check, so that the indicator ends after a failure too.
        // SharingService.Save has then shown its own message.
        LoadingIndicator.Complete();
        if (result.IsSucceeded)
            Toast.Tell(LocaleCodes.NEW_INFO_POP_CAPTURE_SAVE);
    }
}
