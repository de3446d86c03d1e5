namespace Glimmerix.Platforms;

/// <summary>The phone's own alert box and backup marks. A desktop has neither, so nothing is shown or marked.</summary>
public sealed class MNativeManager
{
    public static MNativeManager instance => field ??= new MNativeManager();

    public void ShowAlert(string title, string message, string button) { }
    public bool AddSkipBackupAttributeToDocuments() => false;
    public void AddSkipBackupAttributeToItemAtURL(string url) { }
}
