using System.Collections;

namespace Glimmerix.Lobby;

/// <summary>Shows pictures in turn, each dissolving into the next.</summary>
public sealed class ChangeBackgroundView : Component
{
    const float BlendSeconds = 0.8f;

    public required DissolveComponent dissolve;

    Routine? task;
    int index;

    /// <summary>Draws through the image's own material.</summary>
    public static ChangeBackgroundView AddTo(RawImage image) => image.Object.Add(new ChangeBackgroundView
    {
        dissolve = image.Object.Add(new DissolveComponent { material = image.Material = new Material(Shader.Find("UI/Dissolve")!) }),
    });

    /// <param name="refreshTime">Seconds for which each stays. With 0, or without pictures, the call has no effect.</param>
    public void Play(IReadOnlyList<Texture>? textures, int refreshTime)
    {
        if (textures is not { Count: > 0 } || refreshTime <= 0)
            return;

        Stop();
        task = CoroutineTaskManager.AddTask(Cycle(textures, refreshTime));
    }

    public void Stop() => CoroutineTaskManager.RemoveTask(task);
    public void ResetIndex() => index = 0;

    protected override void Destroying() => Stop();

    IEnumerator Cycle(IReadOnlyList<Texture> textures, int refreshTime)
    {
        dissolve.SetTextures(textures[0], textureNext: null);
        while (true)
        {
            yield return After.Seconds(refreshTime);
            dissolve.SetTextures(textures[index % textures.Count], textures[index = (index + 1) % textures.Count]);
            while (dissolve.power < 1)
            {
                yield return null;
                dissolve.power = Math.Min(1, dissolve.power + Clock.Delta / BlendSeconds);
            }
        }
    }
}

/// <summary>Feeds a material that blends two pictures.</summary>
public sealed class DissolveComponent : Component, IEachFrame
{
    public Material? material;

    /// <summary>From 0, the first picture, to 1, the second.</summary>
    public float power;

    public void SetTextures(Texture? texturePrev, Texture? textureNext)
    {
        power = 0;
        material?.SetTexture("_1stTex", texturePrev);
        material?.SetTexture("_2ndTex", textureNext);
        EachFrame();
    }

    public void EachFrame() => material?.SetFloat("_DissolvePow", power);

    protected override void Destroying() => SetTextures(texturePrev: null, textureNext: null);
}
