namespace Vantor.SDK;

/// <summary>Looks up the store that the game comes from.</summary>
internal sealed class AppRatingService() : SimpleServiceClient(VantorConfigurationManager.Configuration, "1.0", new AppRatingServiceURLMatcher(ServiceURLMatcherContext.Current).URLWithURI("/appdist"), useGateway: false)
{
    /// <param name="distributor">A store's name, or empty for the usual one.</param>
    public Task<(VantorError Error, VantorDistributorAppStore? Store)> RequestDistributorAppStore(string distributor)
    {
        var headers = DefaultRequestHeaders.GetHeaders();
        headers.AddHeader("Accept-Language", SystemLanguage.NameOf(Device.Language));
        return Ask(new HTTPRequest(HTTPRequest.Get, PathTo(VantorConfigurationManager.Configuration.GameId, distributor)) { Headers = headers }, new("310101", "310102", "310103", "310107", "310102"), static answer =>
        {
            var store = answer["data"]!["store"]!;
            return new VantorDistributorAppStore((string)store["name"]!, (string)store["bundle_id"]!, (string)store["web_url"]!);
        });
    }

    /// <summary>Nothing is added for a game without a number.</summary>
    private static string PathTo(string gameId, string distributor) => gameId == "" ? "" : distributor == "" ? $"/{gameId}" : $"/{gameId}/{distributor}";
}
