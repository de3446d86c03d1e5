/*
 * Runs the paid exchange of today's song, from showing the price to revealing the new song.
 * OnBuild resets the popup to a question mark and a price button. OnClickMusicChange checks the
 * day and the diamonds, then asks GlimmerixLeagueControl, which updates its own Music before the
 * callback here runs. On success the diamonds are deducted and ShowChanged swaps the question mark
 * for the song.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Offers another song for today, drawn by the server for diamonds. It can be changed once while the popup is open.</summary>
public sealed class ChangeMusicPopup : Popup<ChangeMusicPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public AlbumStarItemView.Params? itemParams;
        public MusicPreviewAssist? preview;
    }

    static readonly Clip appear = new Clip("Appear", 0.5f).Scale("", (0, 0.6f, Easing.Overshoot), (0.5f, 1));

    public ButtonCache btnChange = null!;
    public AlbumStarItemView prevAlbumItem = null!, lastAlbumItem = null!;
    public SceneObject randomImage = null!;

    /// <summary>
    /// Read when the popup is built, and the upper bound of the clamp in Cost, so it must not be
    /// negative. With 3 price steps, counts of 0, 1 and 2 pick those steps, and a count of 5 still
    /// picks step 2.
    /// </summary>
    int changeCount;

    /// <summary>The price. It rises with each change on the same day, until it has reached its last step.</summary>
    int Cost => CommonControl.GetValue(CommonCodes.STARLEAGUE_MUSIC_CHANGE_COST,
        Math.Clamp(CommonControl.GetValue(CommonCodes.STARLEAGUE_MUSIC_CHANGE_COST_NUMBER, 0) - 1, 0, changeCount));

    /// <summary>
    /// Runs when the assembly's module is initialised, so the template is registered without a call
    /// from elsewhere.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<ChangeMusicPopup>("Custom/Popup_Change_Music", PopupWidth.Medium, static (frame, popup) =>
        {
            const float Width = 476, Apart = 62;
            popup.prevAlbumItem = Albums.StarTile(Width).Named("Before").MiddleAt(0.5f, 0.5f, 0, Apart);
            // Takes the same spot as randomImage below, so just one of the two may be active at a
            // time.
            popup.lastAlbumItem = Albums.StarTile(Width).Named("After").MiddleAt(0.5f, 0.5f, 0, -Apart);
            popup.lastAlbumItem.Object.Plays(appear);
            popup.randomImage = Shape("Random", Shapes.TicketRing(Bite.Medium), Palette.PaperQuiet).Sized(Width, Albums.TileHeight).Object
                .With(Text.Number("?", 46, Palette.Paper, TextAlign.Center).Filling()).MiddleAt(0.5f, 0.5f, 0, -Apart);
            Image arrow = LeaguePieces.Onwards(28);
            arrow.Transform.LocalAngle = 180;
            frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 248,
                Spotlight.Light(130).MiddleAt(0.5f, 0.5f, 0, -Apart), popup.prevAlbumItem, arrow, popup.randomImage, popup.lastAlbumItem));

            popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false)
                .btnChange = LeaguePieces.Priced(frame, "BtnDraw", "c-diamond");
            popup.btnChange.button!.Clicked = popup.OnClickMusicChange;
        });

    public void OnClickMusicChange()
    {
        // A new day has begun, so this would change another song at another price. The popup's opener then shows that day.
        if (GlimmerixLeagueControl.Music?.IsExpired() != false)
        {
            // Also reached when Music is null, since null != false is true.
            Close();
            return;
        }

        // Kept in a local, so that the sum checked, tracked and deducted is the same even if
        // changeCount differs by the time the reply comes.
        int cost = Cost;
        if (UserControl.Diamond < cost)
        {
            // Hidden rather than closed, as ShowIfOpen is handed on to bring the popup back after
            // the store.
            Hide();
            ViewControl.OpenDiamondShortagePopup(() => StoreAssist.Open(StorePopup.TYPE.Diamond, ShowIfOpen));
            return;
        }

        SoundFx.Play(AssetControl.SOUND_SELECT);
        GlimmerixLeagueControl.ChangeMusic(LoadingIndicator.Until((int _, ChangeMusic? changed) =>
        {
            if (changed == null)
            {
                // The popup may be gone by the time the reply comes. No diamonds are deducted on
                // this path.
                this.Live()?.Hide();
                ViewControl.OpenBuyFailedByExceptPopup(ShowIfOpen);
                return;
            }

            TrackingControl.TrackEvent(TrackingControl.Economy, "useDia", "normal", null, "quantity", cost, "gxl_change_music", cost);
            // Comes before the check of the popup, because the change has been made and must be
            // paid for even if the popup was closed meanwhile.
            UserControl.DecreaseDiamond(cost);
            if (this.IsAlive() && IsOpened)
                ShowChanged(changed);
        }));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        BtnOkVisible = false;
        lastAlbumItem.Object.Active = false;
        randomImage.Active = true;
        changeCount = Shown.itemParams?.changeCount ?? 0;
        btnChange.Text = Say(LocaleCodes.STARLEAGUE_CHANGE_MUSIC_BUTTON);
        btnChange.Price = Cost.ToCommaSeparatedStringI();
        // ShowChanged hides this button, so a popup that is built again has to turn it back on.
        btnChange.SetActive(true);
        if (Shown.itemParams != null)
            prevAlbumItem.Refresh(Shown.itemParams);
    }

    void ShowChanged(ChangeMusic changed)
    {
        // Done before the song is looked up. For a song this game doesn't know, the question mark
        // stays, but the player can't pay again and has the OK button.
        btnChange.SetActive(false);
        BtnOkVisible = true;
        if (MusicControl.GetData(changed.music) is not { } song)
            return;

        (randomImage.Active, lastAlbumItem.Object.Active) = (false, true);
        // The server counts days from 1 and the view data from 0, so day 3 is passed as 2.
        lastAlbumItem.Refresh(
            ViewControl.GetAlbumStarItemViewData(changed.day - 1, song, changed.score, changed.changeCount, shared: null));
        Shown.preview?.PlayPreview(song);
    }
}
