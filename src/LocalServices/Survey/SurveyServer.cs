namespace Vantor.LocalServices;

/// <summary>Serves the web page of the survey, and logs the players' answers. The page is in English and Chinese.</summary>
internal sealed class SurveyServer : IDisposable
{
    private readonly WebServer _web;

    /// <param name="getLanguage">Returns the player's language, which decides between simplified and traditional Chinese.</param>
    /// <param name="log">Receives faults of the web server.</param>
    /// <param name="logInfo">Receives the answers of the players.</param>
    public SurveyServer(Func<uint> getLanguage, Action<string> log, Action<string> logInfo) => _web = new WebServer(call =>
    {
        var isAnswered = call.Path.StartsWith("/thanks", StringComparison.Ordinal);
        if (isAnswered)
        {
            logInfo($"survey: {call.Target}"); // the address contains the answers
        }
        using var reader = new StreamReader(typeof(SurveyServer).Assembly.GetManifestResourceStream(isAnswered ? "thanks.html" : "survey.html")!);
        var page = reader.ReadToEnd();
        return WebAnswer.Page(new Phrase(En: page, Zh: page).In(getLanguage())); // converts the page if the language is traditional Chinese
    }, log);

    public string Address => _web.Address;

    public void Dispose() => _web.Dispose();
}
