namespace Glimmerix.Platforms;

/// <summary>What the game sends to a page, and how it handles requests from it.</summary>
public interface IWebviewCustom
{
    string[] GetLoginData();

    /// <summary>Opens the addresses in their order, until one isn't valid. The page stays open unless it asks to close.</summary>
    void ProcessUriData(WebviewRoot root, string?[] uriArray);

    void SetCustomAction(string[] nameArray, Action action);
    void DelCustomAction(string[] nameArray);
}
