/*
 * Takes the screen from LoadingData through Wait to WaitDone or Error. OnOpen hides the view and
 * queues SetStateWait, which finds the selected card and gives the view OnLoaded as its callback.
 * OnLoaded ends the busy overlay, then shows the card or a popup that leaves the scene.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>Shows <see cref="InventoryControl.SelectedSpecialTypeCard"/> in 3D. The opener has shown the busy overlay.</summary>
public sealed class CardDetailScene : Scene
{
    public enum STATE { LoadingData, Wait, WaitDone, Error = 4 }

    CardDetailView sceneView = null!;

    protected override void OnOpen()
    {
        sceneView = (CardDetailView)SceneViewComponent!;
        sceneView.Hide();
        SetState(STATE.LoadingData);
        AddStateTask(SetStateWait);
    }

    protected override void OnClose() => sceneView.ClearResources();

    protected override void OnBack()
    {
        // Back is ignored while loading and after an error, where the popup's callback leaves
        // instead.
        if ((STATE)State != STATE.WaitDone)
            return;

        SoundFx.Play(AssetControl.SOUND_CLOSE);
        Leave();
    }

    void SetStateWait()
    {
        SetState(STATE.Wait);
        (int code, Net.CardGrade grade) = InventoryControl.SelectedSpecialTypeCard;
        // An unknown code and a theme without a special type both fail this pattern and count as a
        // failed load.
        if (CardControl.Find(code) is { Theme.SpecialType: { } type } card)
            sceneView.Load(card, type, grade, OnLoaded);
        else
            OnLoaded(isWhole: false);
    }

    void OnLoaded(bool isWhole)
    {
        LoadingIndicator.Complete();
        SetState(isWhole ? STATE.WaitDone : STATE.Error);
        if (isWhole)
            sceneView.Show();
        else
            ViewControl.OpenLocalePopup(PopupCodes.CARD_RESOURCE_LOAD_FAIL_POPUP, _ => Leave());
    }

    void Leave()
    {
        LoadingIndicator.Active();
        SetStateOpenScene(SceneControl.PrevSceneId);
    }
}
