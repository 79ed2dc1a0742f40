namespace Vantor.SDK;

/// <summary>Requests information about the app store in which players can rate the game.</summary>
internal sealed class AppRatingService() : SimpleServiceClient(
    VantorConfigurationManager.Configuration, "1.0", new AppRatingServiceURLMatcher(ServiceURLMatcherContext.Current).URLWithURI("/appdist"), useGateway: false)
{
    /// <param name="distributor">Name of the store; empty for the default store.</param>
    public Task<(VantorError Error, VantorDistributorAppStore? Store)> RequestDistributorAppStore(string distributor)
    {
        var headers = DefaultRequestHeaders.GetHeaders();
        headers.AddHeader("Accept-Language", SystemLanguage.NameOf(Device.Language));
        var request = new HTTPRequest(HTTPRequest.Get, PathTo(VantorConfigurationManager.Configuration.GameId, distributor)) { Headers = headers };
        // An incomplete answer has the same code as a missing address or connection.
        return Ask(request, new(Failed: "310101", NotReached: "310102", Unreadable: "310103", Refused: "310107", Incomplete: "310102"), static answer =>
        {
            var store = answer["data"]!["store"]!;
            return new VantorDistributorAppStore((string)store["name"]!, (string)store["bundle_id"]!, (string)store["web_url"]!);
        });
    }

    /// <summary>Returns the path of the request; empty if there is no game id.</summary>
    private static string PathTo(string gameId, string distributor) => (gameId, distributor) switch
    {
        ("", _) => "",
        (_, "") => $"/{gameId}",
        _ => $"/{gameId}/{distributor}",
    };
}
