/*
 * Pairs a pooled picture with clips: a caller picks one through AnimationIndex, which doesn't
 * start it, and then starts or stops it through Play.
 */
namespace Glimmerix.Ui;

/// <summary>Pictures that also play clips.</summary>
public sealed class AnimatedImagePool : ImagePool;

/// <summary>One picture of an <see cref="AnimatedImagePool"/>.</summary>
public sealed class AnimatedImageCache : ImageCache
{
    public AnimationClips? anims;
    /// <summary>
    /// Starts at -1, so that choosing clip 0 first isn't taken for a repeat and skipped.
    /// </summary>
    int animIndex = -1;

    public AnimationClips? Anims => anims.Live();

    /// <summary>The index of the clip that <see cref="Play"/> starts.</summary>
    public int AnimationIndex
    {
        get => animIndex;
        set
        {
            // Without live clips the index isn't stored either, so the same value can be set again
            // later.
            if (animIndex == value || Anims is not { } clips)
                return;

            animIndex = value;
            clips.SetClip(value);
        }
    }

    public bool Play
    {
        get => AnimationClips.IsValid(anims) && anims!.Ani!.IsPlaying;
        set
        {
            if (!AnimationClips.IsValid(anims))
                return;

            if (value)
                anims!.Ani.ForcePlay(rewind: true);
            else
                anims!.Ani.ForceStop(rewind: false);
        }
    }

    public override string ToString() => $"{{{base.ToString()}, Anims:{Anims}, AnimationIndex:{animIndex}, Play:{Play}}}";
}
