namespace Glimmerix.Util;

/// <summary>Hears when a view gives an image another colour.</summary>
public interface ViewListener
{
    void OnColor(Image image, Color baseColor, int index);
}
