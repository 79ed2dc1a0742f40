using System.Net;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Serves web pages, such as the agreements, each at "/{name}/{game id}". The pages open in the player's browser, so requests aren't signed.
/// </summary>
internal sealed class PagesServer : IDisposable
{
    private readonly Dictionary<string, Page> _pages = PlayerStore.ReadEmbedded<Dictionary<string, Page>>("pages.json");

    /// <summary>The parts that all pages share, with placeholders for title and text.</summary>
    private readonly string _frame = Resource("page.html");
    private readonly AccountBook _accounts;
    private readonly string _folder;

    /// <param name="folder">The folder in which the servers keep their data.</param>
    public PagesServer(AccountBook accounts, string folder, Action<string> log)
    {
        _accounts = accounts;
        _folder = folder;
        Web = new WebServer(Answer, log);
    }

    public WebServer Web { get; }

    public string AddressOf(string page, string gameId) => $"{Web.Address}/{page}/{gameId}";

    public void Dispose() => Web.Dispose();

    /// <summary>Returns the requested page, in the language that belongs to the game id in the address.</summary>
    private WebAnswer Answer(WebCall call)
    {
        // The addresses of the forum and the help desk begin with "/game".
        var names = call.Path.Split('/', StringSplitOptions.RemoveEmptyEntries).SkipWhile(static name => name == "game").ToArray();
        if (names is not [var name, var gameId] || !_pages.TryGetValue(name, out var page))
        {
            return WebAnswer.Missing;
        }
        if (call.Method == "POST" && page.Button != null)
        {
            FaultReport.Write(_folder); // the player has clicked the page's button
            page = _pages["report"];
        }
        else if (call.Method != "GET")
        {
            return WebAnswer.Missing;
        }
        var greeting = Greeting(call.Query.GetValueOrDefault("sso_token", ""), gameId);
        var lines = page.Text.For(gameId).Replace("{folder}", Folders.Data).Split('\n').Prepend(greeting).Where(static line => line != "");
        var button = page.Button == null ? "" : $"<form method=\"post\"><button>{page.Button.For(gameId)}</button></form>";
        var content = lines.Select(static line => $"<p>{WebUtility.HtmlEncode(line)}</p>").Append(button);
        return WebAnswer.Page(_frame.Replace("{title}", page.Title.For(gameId)).Replace("{text}", string.Join('\n', content)));
    }

    /// <summary>Returns a greeting for the player to whom a web token belongs; empty if the token isn't valid.</summary>
    private string Greeting(string token, string gameId) =>
        token != "" && _accounts.OfWebToken(token) is { } account ? new LocalizedText($"Welcome, islander {account.Id}!", $"欢迎，岛民{account.Id}！").For(gameId) : "";

    private static string Resource(string name)
    {
        using var reader = new StreamReader(typeof(PagesServer).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    /// <summary>A web page, apart from the parts that all pages share.</summary>
    /// <param name="Button">Caption of the button that writes a <see cref="FaultReport"/>; null for none.</param>
    internal sealed record Page(LocalizedText Title, LocalizedText Text, LocalizedText? Button = null);
}
