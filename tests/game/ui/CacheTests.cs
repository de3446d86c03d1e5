/*
 * Tests the caches and components that let interface code handle buttons, clips, sprites, colours
 * and pooled pictures without searching the object tree itself. The tests build small scenes,
 * change a property on the cache or component, and check the objects behind it. Components that
 * follow a value, such as SpriteAnimation and ColorAnimation, act when a frame runs, so Step comes
 * between the change and the check. Much of what is tested is the answer for missing, destroyed or
 * out-of-range things, which is null, an empty text or no change rather than an exception.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui;

namespace Glimmerix.Tests.Interface;

public sealed class CacheTests : Stage
{
    [Fact]
    public void AButtonShowsItsCaptionPriceAndWhetherItReacts()
    {
        SceneObject made = Templates.Make(() => Buttons.Make(ButtonLook.Primary, "Refill", 300, 64, currency: "c-diamond"));
        // The sweep is switched on beforehand, and the new cache must still report it as off.
        made.Transform.Find("Base/Sweep")!.Object.Active = true;
        var button = new ButtonCache(made);
        Assert.Equal(("Refill", "", false, true), (button.Text, button.Price, button.IsSweep, button.Interactable));
        button.Text = "Take";
        button.Price = "30";
        button.Interactable = false;
        button.IsSweep = true;
        Assert.Equal(("Take", "30", true), (button.Text, button.Price, button.IsSweep));
        // A button that doesn't react hides its normal box and shows the disabled one instead.
        Assert.Equal((false, true), (button.Box!.Object.Active, button.Disabled!.Object.Active));

        // Parts of a button that has a base are only looked for there.
        SceneObject plain = SceneObject.WithRect("Plain").With(SceneObject.WithRect("Text").Add<Label>());
        // Without a base, the label is found directly below the button.
        Assert.NotNull(new ButtonCache(plain).Label);
        plain.With(new SceneObject("Base"));
        var based = new ButtonCache(plain);
        // The new base is empty, so there is no label to write to. The text is dropped and reads
        // back as empty, though the cache stays valid.
        based.Text = "nowhere";
        Assert.Equal(("", true), (based.Text, UICache.IsValid(based)));
        Assert.Equal(
            "{BUTTON:null, TEXT:null, BASE:{GO:Plain, TRANS:Plain (RectTransform), G:null, RT:Plain (RectTransform), ANIM:null, A_S:null}}",
            based.ToString());

        made.DestroyNow();
        // Setting a property after the object is destroyed has no effect, and reading gives false
        // or an empty text.
        button.Interactable = true;
        Assert.Equal((false, "", false), (UICache.IsValid(button), button.Text, button.Interactable));
        Assert.False(UICache.IsValid(new UICache((Transform?)null)));
    }

    [Fact]
    public void AnAnimatedObjectIsShownAndHiddenAgain()
    {
        var effect = new SceneObject("Effect") { Active = false };
        ClipPlayer player = effect.Add<ClipPlayer>().Add(new Clip("in", 0.1f)).Add(new Clip("out", 0.5f));
        var cache = new UICache(effect);
        // An object that isn't shown has nothing to hide, so the answer is false.
        Assert.False(cache.AnimationAutoHide());
        cache.AnimationPlayAndShow(play: true, isRewind: false);
        Step(4);
        // Playing again without rewinding keeps the reached time of 0.05; with isRewind, as below,
        // the clip starts from 0.
        cache.AnimationPlayAndShow(play: true, isRewind: false);
        Assert.Equal((true, 0.05, false), (effect.Active, Math.Round(player.Playing!.Time, 3), cache.AnimationAutoHide()));
        cache.AnimationPlayAndShow(play: true, isRewind: true);
        Assert.Equal(0, player.Playing.Time);
        // These steps carry the clip past its length of 0.1, after which AnimationAutoHide hides
        // the object and returns true.
        Step(10);
        Assert.Equal((true, false), (cache.AnimationAutoHide(), effect.Active));

        cache.ChangeAnim("out");
        // This overload takes the time to start from, here 0.3 of the 0.5 long clip. With false,
        // it hides the object.
        cache.AnimationPlayAndShow(true, 0.3f);
        Assert.Equal(("out", 0.3f), (player.Playing!.Name, (float)player.Playing.Time));
        cache.AnimationPlayAndShow(false, 0);
        Assert.False(effect.Active);
        UICache.Destroy(cache);
        Step();
        Assert.False(UICache.IsValid(cache));
    }

    [Fact]
    public void ASpriteListAnswersByIndexAndNameAndShowsOneSpriteAtATime()
    {
        var sheet = new Texture(256, 128);
        // Four frames of 64 by 32 lie side by side in the sheet. The last is named "2" like the
        // third, to show that the first match wins.
        Sprite[] frames =
            [.. Enumerable.Range(0, 4).Select(i => new Sprite(sheet, new Rect(i * 64, 0, 64, 32), i == 3 ? "2" : i.ToString()))];
        var made = SceneObject.WithRect("Made");
        SpritesComponent list = Widgets.Sprites(made, frames);
        Assert.Equal((frames[2], null, null), (list.GetSprite("2"), list.GetSprite(4), list.GetSprite("x")));
        // Frame 1 starts at 64 / 256 = 0.25 and measures 64 / 256 by 32 / 128, which is 0.25 both
        // ways.
        Assert.Equal(new Rect(0.25f, 0, 0.25f, 0.25f), list.GetSpriteCache(1)!.uvRect);
        // The near edges move in by the first margin: 64 + 1 = 65 and 0 + 2 = 2. The far edges
        // move in by both margins of their axis: 128 - 1 - 3 = 124 and 32 - 2 - 4 = 26.
        Assert.Equal(Rect.FromEdges(65 / 256f, 2 / 128f, 124 / 256f, 26 / 128f), UIExtension.GetUVRect(frames[1], new Vector4(1, 2, 3, 4)));

        Image image = made.Add<Image>();
        RawImage follower = SceneObject.WithRect("Follower").Add<RawImage>();
        SpriteAnimation animation =
            made.Add(new SpriteAnimation { target = image, followers = [follower], sprites = list, isCircular = true });
        (float Index, bool IsCircular, int Frame)[] cases = [(5.7f, true, 1), (-1.2f, true, 3), (5.7f, false, 3), (-1.2f, false, 0)];
        foreach ((float index, bool isCircular, int frame) in cases)
        {
            (animation.currentIndex, animation.isCircular) = (index, isCircular);
            Step();
            Assert.Equal((frames[frame], frames[frame].Uv.X), (image.Sprite, follower.Uv.X));
        }

        // A label can't show a sprite, so the attempt is refused with false.
        Assert.False(SceneObject.WithRect("Text").Add<Label>().TrySetSprite(list.GetSpriteCache(0)));
    }

    [Fact]
    public void OneGraphicsColourIsHandedOnWhenItChanges()
    {
        Image[] images = [.. Enumerable.Range(0, 2).Select(_ => SceneObject.WithRect("Image").Add<Image>())];
        images[1].Color = new Color(0, 1, 0);
        images[0].Object.Add(new ColorAnimation { graphic = images[0], colorFollowers = [images[1]], alphaOnly = true });
        // The first step runs with the colours as they are, so the change that follows is one the
        // component can notice.
        Step();
        images[0].Color = new Color(1, 0, 0, 0.5f);
        Step();
        // With alphaOnly, the follower takes over the alpha of 0.5 and keeps its own green.
        Assert.Equal(new Color(0, 1, 0, 0.5f), images[1].Color);
        images[1].SetRGB(1, 1, 0);
        Assert.Equal(new Color(1, 1, 0), images[1].Color);
        // The three values are red, green and alpha, so 0.5 goes to alpha and blue stays 0.
        images[1].SetRGA(0, 0, 0.5f);
        Assert.Equal(new Color(0, 0, 0, 0.5f), images[1].Color);
    }

    [Fact]
    public void ClipsGoByNumbersAndCallListeners()
    {
        var made = new SceneObject("Made");
        // Clip "b" sends the number 7 to OnEvent at time 0, as soon as it plays.
        ClipPlayer player = made.Add<ClipPlayer>()
            .Add(new Clip("a", 1)).Add(new Clip("b", 1).At(0, static played => played.Send("OnEvent", 7)));
        AnimationClips clips = made.Add(new AnimationClips { _animation = player });
        List<int> heard = [];
        clips.EventListener += heard.Add;
        // Names differing only in case are two separate lists of listeners. This one negates the
        // number, so the results show who was called.
        clips.eventListener += number => heard.Add(-number);
        clips.SelectedIndex = 1;
        // Selecting -1 clears the index but leaves clip "b" on the player, so Play below still
        // plays it.
        clips.SelectedIndex = -1;
        Assert.Equal(("b", -1), (player.Clip!.Name, clips.SelectedIndex));
        player.Play();
        Step(2);
        // This removes the listener on EventListener but not the one on eventListener, so the last
        // call adds -1 and no 1.
        clips.RemoveAllEvents();
        clips.OnEvent(1);
        Assert.Equal([7, -7, -1], heard);
    }

    [Fact]
    public void PooledPicturesShareSpritesAndPlayClips()
    {
        var made = SceneObject.WithRect("Pool");
        Sprite[] sprites = [new(new Texture(1, 1), "a"), new(new Texture(1, 1), "b")];
        AnimatedImageCache[] items = [.. Enumerable.Range(0, 2).Select(_ =>
        {
            Image image = SceneObject.WithRect("Item", made.Transform).Add<Image>();
            ClipPlayer player = image.Object.Add<ClipPlayer>().Add(new Clip("in", 1)).Add(new Clip("out", 1));
            return image.Object.Add(
                new AnimatedImageCache { graphic = image, anims = image.Object.Add(new AnimationClips { _animation = player }) });
        })];
        made.Active = false;
        AnimatedImagePool pool = made.Add(new AnimatedImagePool { sprites = Widgets.Sprites(made, sprites), Items = items });
        made.Active = true;
        // The items were active when made; by the time the pool's object is active, it has hidden
        // them.
        Assert.All(items, item => Assert.False(item.Object.Active));

        var shown = (AnimatedImageCache)pool.ShowCache(1, new Vector2(5, 6))!;
        // Sprites are numbered in the pool's shared list and clips in the item's own, so 1 means
        // sprite "b" and clip "out".
        shown.SpriteIndex = 1;
        shown.AnimationIndex = 1;
        shown.Play = true;
        Assert.Equal(
            (items[1], new Vector2(5, 6), sprites[1], "out", true),
            (shown, shown.CachedRectTransform!.AnchoredPosition, shown.Image!.Sprite, shown.Anims!.Ani!.Playing!.Name, shown.Play));
        shown.Play = false;
        // The pool has items 0 and 1 only, so asking for number 2 gives null.
        Assert.Equal((false, null), (shown.Play, pool.ShowCache(2, default)));
        // An index outside the list leaves the sprite shown before in place.
        shown.SpriteIndex = 7;
        Assert.Same(sprites[1], shown.Image.Sprite);
    }
}
