namespace Vantor.SDK;

/// <summary>Where the game is sold, and rated.</summary>
public sealed record VantorDistributorAppStore(string Name, string BundleId, string WebURL)
{
    public void OpenStore() => App.OpenLink(WebURL);
}
