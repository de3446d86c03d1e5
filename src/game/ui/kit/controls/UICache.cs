namespace Glimmerix.Ui.Kit;

/// <summary>Looks up the parts of a kit object and keeps them: transform, sprite, texture and animation.</summary>
public sealed partial class UICache : Ui.UICache
{
    public UISprite? sprite;
    public UITexture? texture;

    public UICache() { }
    public UICache(SceneObject? gameObject) : base(gameObject) { }
    public UICache(Transform? transform) : base(transform) { }

    /// <summary>The sprite, or else the texture.</summary>
    public UIWidget? widget => sprite.Live() as UIWidget ?? texture.Live();

    public override void Assign(SceneObject? gameObject)
    {
        base.Assign(gameObject);
        (sprite, texture) = (this.gameObject?.Get<UISprite>(), this.gameObject?.Get<UITexture>());
    }

    /// <summary>Shows the object and plays a clip from its beginning.</summary>
    public void PlayAnimation(string name)
    {
        SetActive(true);
        if (animation.Live() is not { } player)
            return;

        player.Stop();
        player.Play(name);
    }
}
