using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Play;

/// <summary>The steps that load the cards and other pictures.</summary>
public abstract partial class PlayLoadingScene
{
    /// <summary>A picture that is being loaded, and its slot in the atlas of the cards. The background has no slot.</summary>
    sealed record PictureRequest(WWWFile.Result Load, string? Slot, CardGrade Grade = CardGrade.C);

    readonly List<PictureRequest> pictures = new(32);

    /// <summary>Begins to load one picture in each frame, without waiting for it.</summary>
    /// <param name="isBackgroundKept">Whether a copy of the background may be stored on the device.</param>
    protected IEnumerable<float> OnLoading_0_CardTexture_Request(
        PlayMember[] members, WWWFile.DownloadPath? background, bool isBackgroundKept = true)
    {
        IEnumerable<(WWWFile.DownloadPath? Path, string Slot, CardGrade Grade)> wanted =
        [
            .. members.Select(static (member, slot) =>
                (member.Picture, CardAtlas.CardSlot(slot), (CardGrade)(member.Card?.Grade ?? (int)CardGrade.C))),
            .. members.Select(static (member, slot) => (member.Frame, CardAtlas.FrameSlot(slot), CardGrade.C)),
            .. members.Select(static (member, slot) => (member.Signature, CardAtlas.SignatureSlot(slot), CardGrade.C)),
            (IngameView.EnableCollectEvent ? CollectEventControl.IconPath : null, CardAtlas.CollectIcon, CardGrade.C),
        ];
        foreach ((WWWFile.DownloadPath? path, string slot, CardGrade grade) in wanted)
        {
            if (path is null)
                continue;

            pictures.Add(new PictureRequest(Request(path, WWWFile.OPTION_AUTO_DELETE), slot, grade));
            yield return 0;
        }

        if (background != null)
        {
            pictures.Add(new PictureRequest(isBackgroundKept ? Request(background, 0)
                : URLsControl.LoadFrom_Location(WWWFile.TYPE.Texture, background.Locations, 0, WWWFile.ORDER.Default, null), Slot: null));
        }

        static WWWFile.Result Request(WWWFile.DownloadPath path, uint options) => URLsControl.LoadFrom_File_or_Location(
            path.Type == WWWFile.TYPE.ReverseTexture ? path.Type : WWWFile.TYPE.Texture,
            path.FilePath, path.Version, path.Locations, options,
            WWWFile.ORDER.Default, null);
    }

    /// <summary>Copies one picture into the atlas in each frame, as they arrive. If one can't be loaded, its slot stays as it is.</summary>
    /// <param name="needsAll">Whether loading the play fails if a picture can't be loaded.</param>
    protected IEnumerable<float> OnLoading_2_CardTexture_WaitAndBind(bool needsAll = false)
    {
        CardAtlas atlas = Datas.LoadedIngameResources!.Cards;
        for (float all = pictures.Count; pictures.Count > 0;)
        {
            if (pictures.Find(static request => request.Load.Value!.IsDone) is { } arrived)
            {
                WWWFile.Data data = arrived.Load.Value!;
                pictures.Remove(arrived);
                if (data is { IsSucceed: true, Texture: { } picture })
                    Bind(picture, arrived);
                arrived.Load.Close();
                if (needsAll && data is { IsSucceed: false, Location: not null })
                    throw new PictureMissingException(data.Url);
            }

            yield return 1 - pictures.Count / all;
        }

        atlas.Apply();
        Datas.LoadedIngameResources.Upload();
        OrvelExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);

        void Bind(Texture picture, PictureRequest request)
        {
            if (request.Slot is null)
            {
                EarlyUpload.Of(Datas.LoadedBG = picture);
                return;
            }

            atlas.Stamp(request.Slot, picture, CardArt.PoseOf(request.Grade, picture));
            picture.Unload();
        }
    }

    protected sealed class PictureMissingException(string? url) : Exception($"The picture {url} didn't load");

    protected static IEnumerable<float> OnLoading_3_CardTexture_RandomSorting(PlayMember[] members, int themeLevel) => Once(() =>
    {
        Datas.LoadedRaveBonus = themeLevel;
        foreach (PlayMember member in members)
            Datas.LoadedCardList.Add(member.Card);
        Datas.DealCards(members.Length, Datas.LoadedIngameResources!.Cards.Atlas);
    });

    protected override void OnClose()
    {
        foreach (PictureRequest request in pictures)
            request.Load.Close();
        pictures.Clear();
        SceneControl.IsUpdateGC = true;
    }
}
