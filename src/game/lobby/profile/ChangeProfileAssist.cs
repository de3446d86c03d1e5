/*
 * Shows a grid of faces to choose one from, with the initially selected face repeated above it on
 * request. OnBuild fills the grid and gives each face a click handler that sets SelectedIndex.
 * That setter is the one place that updates the highlights and the OK button, so the choice should
 * be changed through it.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The faces of all members. The current one is also shown above them, so that the player can go back to it.</summary>
public sealed class ChangeProfilePopup : Popup<ChangeProfilePopup.Params>
{
    const float Size = 72;

    public new sealed class Params : Popup.Params
    {
        public List<ArtistControl.Data> artists = [];
        public int selectedIndex = -1;
        public bool useRestore;
    }

    public TileGrid itemBase = null!;
    public Profile restore = null!;

    public int SelectedIndex
    {
        get;
        set
        {
            // Limits the value to the grid, with -1 for no choice: among five faces 9 becomes 4
            // and -3 becomes -1. With an empty grid the result is -1.
            field = Math.Clamp(value, -1, itemBase.Items.Length - 1);
            foreach ((int index, SceneObject item) in itemBase.Items.Index())
                item.Get<Profile>()!.UpdateTier(index == field ? Profile.SelectedTier : Profile.NormalTier);
            // The face above lights up together with its twin in the grid, whenever the choice is
            // the initial one.
            restore.UpdateTier(field == Shown.selectedIndex ? Profile.SelectedTier : Profile.NormalTier);
            BtnOkEnable = field >= 0;
        }
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ChangeProfilePopup>(
        "Custom/Popup_Info_ChangeProfile", PopupWidth.Large, static (frame, popup) =>
    {
        popup.restore = Face().Get<Profile>()!;
        popup.itemBase = TileGrid.Make(Face, new Vector2(Size), frame.InnerWidth, mostHeight: 216);
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        frame.Insert(popup.restore.Object.High(Size), popup.itemBase.Object);

        static SceneObject Face()
        {
            Profile face = Faces.Profile(Size);
            face.Object.Add<TouchArea>();
            return face.Object.Add(new Button { TargetGraphic = face.face }).Object;
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        itemBase.Fill(p.artists.Count, (index, item) => Fill(item.Get<Profile>()!, index));
        // With useRestore set, selectedIndex must be below artists.Count, because Fill reads the
        // list at that index.
        restore.Object.Active = p.useRestore && p.selectedIndex >= 0;
        if (restore.Object.Active)
            Fill(restore, p.selectedIndex);
        // Has to follow the filling of the grid, since the setter limits the index to its items
        // and highlights them.
        SelectedIndex = p.selectedIndex;

        void Fill(Profile face, int index)
        {
            face.UpdateFace(p.artists[index].ProfileImagePath);
            face.Get<Button>()!.Clicked = () =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                SelectedIndex = index;
            };
        }
    }
}
