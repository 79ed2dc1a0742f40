using System.Net;

namespace Vantor.LocalServices;

/// <summary>
/// Serves the web pages: agreements, guide, forum and help desk, each at "/{name}/{game id}". They open in the player's browser, so requests aren't
/// signed. If the address contains a valid web token, the page greets the player.
/// </summary>
internal sealed class PagesServer : IDisposable
{
    private readonly Dictionary<string, Page> _pages = PlayerStore.ReadEmbedded<Dictionary<string, Page>>("pages.json");
    private readonly string _frame = Resource("page.html");
    private readonly AccountBook _accounts;

    public PagesServer(AccountBook accounts, Action<string> log)
    {
        _accounts = accounts;
        Web = new WebServer(Answer, log);
    }

    public WebServer Web { get; }

    public string AddressOf(string page, string gameId) => $"{Web.Address}/{page}/{gameId}";

    public void Dispose() => Web.Dispose();

    private WebAnswer Answer(WebCall call)
    {
        // Addresses of the portal, such as the forum's, begin with "/game".
        var names = call.Path.Split('/', StringSplitOptions.RemoveEmptyEntries).SkipWhile(static name => name == "game").ToArray();
        if (call.Method != "GET" || names is not [var name, var game] || !_pages.TryGetValue(name, out var page))
        {
            return WebAnswer.Missing;
        }
        var text = page.Text.For(game).Split('\n').Prepend(Greeting(call.Query.GetValueOrDefault("sso_token", ""), game)).Where(static line => line != "");
        return WebAnswer.Page(_frame.Replace("{title}", page.Title.For(game)).Replace("{text}", string.Join('\n', text.Select(static line => $"<p>{WebUtility.HtmlEncode(line)}</p>"))));
    }

    private string Greeting(string token, string game) =>
        token != "" && _accounts.OfWebToken(token) is { } account ? new LocalizedText($"Welcome, islander {account.Id}!", $"欢迎，岛民{account.Id}！").For(game) : "";

    private static string Resource(string name)
    {
        using var reader = new StreamReader(typeof(PagesServer).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    private sealed record Page(LocalizedText Title, LocalizedText Text);
}
