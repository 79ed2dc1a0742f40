namespace Vantor.LocalServices;

/// <summary>Serves the web page of the survey, and logs the players' answers.</summary>
internal sealed class SurveyServer : IDisposable
{
    private readonly WebServer _web;

    /// <param name="log">Receives faults of the web server.</param>
    /// <param name="logInfo">Receives the answers of the players.</param>
    public SurveyServer(Action<string> log, Action<string> logInfo) => _web = new WebServer(call =>
    {
        var isAnswered = call.Path.StartsWith("/thanks", StringComparison.Ordinal);
        if (isAnswered)
        {
            logInfo($"survey: {call.Target}"); // the address contains the answers
        }
        using var page = typeof(SurveyServer).Assembly.GetManifestResourceStream(isAnswered ? "thanks.html" : "survey.html")!;
        using var copy = new MemoryStream();
        page.CopyTo(copy);
        return new WebAnswer(copy.ToArray());
    }, log);

    public string Address => _web.Address;

    public void Dispose() => _web.Dispose();
}
