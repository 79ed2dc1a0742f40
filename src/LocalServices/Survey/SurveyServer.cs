namespace Vantor.LocalServices;

/// <summary>The page of the survey. What players answer stands in the log.</summary>
internal sealed class SurveyServer : IDisposable
{
    private readonly WebServer _web;

    public SurveyServer(Action<string> log) => _web = new WebServer((_, path) =>
    {
        var isAnswered = path.StartsWith("/thanks", StringComparison.Ordinal);
        if (isAnswered)
        {
            log($"survey: {path}");
        }
        using var page = typeof(SurveyServer).Assembly.GetManifestResourceStream(isAnswered ? "thanks.html" : "survey.html")!;
        using var copy = new MemoryStream();
        page.CopyTo(copy);
        return copy.ToArray();
    });

    public string Address => _web.Address;

    public void Dispose() => _web.Dispose();
}
