namespace Glimmerix.Platforms;

/// <summary>What a game tells a page, and what it does with a page's wishes.</summary>
public interface IWebviewCustom
{
    string[] GetLoginData();

    /// <summary>In their order, up to the first that is no address. The page stays unless it asks to go.</summary>
    void ProcessUriData(WebviewRoot root, string?[] uriArray);

    void SetCustomAction(string[] nameArray, Action action);
    void DelCustomAction(string[] nameArray);
}
