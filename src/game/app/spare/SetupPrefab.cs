using System.Numerics;

namespace Glimmerix.App;

/// <summary>Puts copies of templates where a screen wants them.</summary>
public class SetupPrefab : View
{
    public enum TYPE { Solo, Group }

    /// <summary>What is copied, and where to.</summary>
    public sealed record Info(Transform parent, SceneObject prefab)
    {
        /// <summary>Makes a copy. An earlier one of the same name goes.</summary>
        public SceneObject Setup(Vector2 pos, string? name)
        {
            if (string.IsNullOrEmpty(name))
                name = prefab.Name;

            parent.DestroyChild(name);
            SceneObject copy = prefab.Copy(parent);
            copy.Name = name;
            copy.Transform.LocalScale = Vector3.One;
            copy.Transform.LocalPosition = new Vec3(pos.X, pos.Y);
            copy.Transform.LocalRotation = Quaternion.Identity;
            return copy;
        }
    }

    public List<Info>? infos;

    public Info? Item => infos is [var first, ..] ? first : null;
    public List<Info>? InfoItems => infos;
}
