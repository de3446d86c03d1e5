namespace Glimmerix.App;

/// <summary>The base of components that exist only once. They are created when first used, and stay in all scenes.</summary>
public abstract class SingletonGlimmerix<T> : Component where T : SingletonGlimmerix<T>, new()
{
    static T? instance;

    /// <summary>Null once the program ends.</summary>
    public static T? Instance
    {
        get
        {
            if (AppEvents.IsQuitting)
                return null;
            if (instance.IsAlive())
                return instance;

            instance = OrvelExtension.CreateObject<T>(typeof(T).Name);
            instance.Object.Persist();
            return instance;
        }
    }
}
