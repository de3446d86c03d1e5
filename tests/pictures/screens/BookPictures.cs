/*
 * Registers roads through the card book, card portraits, videos and the 3D card when the module
 * loads. The roads play the game up to a card and take pictures as they go. The spun cards are the
 * exception: Spun draws them itself on the popup root, without a running game.
 */
using System.Runtime.CompilerServices;
using Glimmerix.CardBooks;
using Glimmerix.Engine;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

static class BookPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("book", static game =>
        {
            game.OpenBook();
            game.Touch("BtnAllCard");
            Pictures.AtRest(game, "book-all");
            game.Back();
            game.Touch("TabGroups");
            Pictures.AtRest(game, "book-groups");
            // FindIndex gives the position of the first sub-group in the list, which is also the
            // number in the button's name: position 4 gives Group4. MyInfo has to be loaded by
            // then, which is why the book is opened first.
            game.Touch($"Group{CardBookControl.MyInfo!.GroupList.FindIndex(static entry => entry.IsSubGroup)}");
            Pictures.AtRest(game, "book-sub-groups");
            game.Back();
            foreach (int group in (int[])[5, 1])
            {
                game.OpenBookPage(group);
                Pictures.AtRest(game, $"book-page-{group}");
                // Touched after the picture, so the page is shown as it was before the favorite
                // changed.
                game.Touch("BtnFavorite");
                game.Wait(4);
                game.Back();
            }

            game.Touch("TabMain");
        });

        Pictures.Add("book-of-another", static game =>
        {
            game.OpenOthersBook();
            game.Wait(1);
        });

        Pictures.Add("card-portrait", static game =>
        {
            game.Give("SpecialCard R #10014");
            game.TakeRewards();
            game.OpenCloserLook(10014);
            game.AgreeToDownload();
            Pictures.AtRest(game, "card-portrait-zoom");
            game.Back();
            game.Touch("BtnOk");
            game.TouchBookCard(10021);
            game.Touch("Info/Card");
            game.AgreeToDownload();
            game.Touch("BtnPlayVideo");
            game.Wait(1);
            Pictures.OnTheWay("card-portrait-video");
            // BtnPlayVideo can be touched again once the video is over, so this also works for
            // videos of other lengths.
            game.WaitUntil(() => game.CanTouch("BtnPlayVideo"), "The video's end");
        });

        Pictures.Add("card-video-locked", static game =>
        {
            game.Give("SpecialCard S #20011");
            game.TakeRewards();
            game.OpenCloserLook(20011);
            game.AgreeToDownload();
            game.Touch("BtnPlayVideo");
        });

        Pictures.Add("card-3d", static game =>
        {
            // Begins before dawn, and WaitForDaylight closes the road, so the card is seen in both
            // kinds of light.
            game.ComeBackBeforeDawn();
            game.OpenCloserLook(60011);
            game.AgreeToDownload();
            game.WaitFor(App.SceneControl.SCENE_TYPE.CardDetail);
            Pictures.AtRest(game, "card-3d-front");
            game.Drag("Stage", 480, 0);
            Pictures.AtRest(game, "card-3d-tilted");
            // After 480 to the right, two drags of 500 to the left add up to 520 left of where the
            // card began.
            game.Drag("Stage", -500, 0);
            game.Drag("Stage", -500, 0);
            game.WaitForDaylight();
        });

        PictureStage.Add("card-spun", Spun);
    }

    static void Spun()
    {
        SceneObject sheet = App.PopupRoot.Instance!.Object;
        // Index pairs each angle with its place: 0 with 0, 1 with 55, 2 with 160.
        foreach ((int place, int angle) in ((int[])[0, 55, 160]).Index())
        {
            // The offset is 300 * (place - 1), so the cards stand at -300, 0 and 300 around the
            // middle.
            RawImage picture = SceneObject.WithRect("Card").Add<RawImage>().MiddleAt(0.5f, 0.5f, 300 * (place - 1));
            sheet.With(picture);
            picture.Object.Add(new SampleCardRotate
            {
                rotateTarget = picture.Object.Rect!, mainImage = picture, isEscalating = true, Angle = angle,
                frontTexture = Paint("""<rect width="226" height="318" rx="16" fill="#FFC53D"/><use href="#card-rays" x="113" y="159"/>"""),
                backTexture = Paint("""<use href="#card-back"/>"""), frontScale = CardPieces.LargeSize, backScale = CardPieces.LargeSize,
            });
        }

        // The size matches the front's rectangle of 226 by 318, and the rays are placed at half of
        // each, 113 and 159.
        static Texture Paint(string markup) => VectorArt.PaintTexture(markup, 226, 318, "Card");
    }
}
