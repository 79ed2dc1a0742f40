namespace Vantor.Engine.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("log-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Log_file_keeps_warnings_without_secrets_and_stays_small()
    {
        const int maxBytes = 1_100_000;
        var path = Path.Combine(_folder, "log.txt");
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile); // often contains the player's name
        var shownHome = home.Length > 1 ? "~" : home; // containers can have the home folder "/" or none
        using var file = new LogFile(path);
        Logged.During(() => // keeps the console quiet
        {
            Log.Info("nothing to worry about");
            Log.Warning($"https://host/news?key=1234&user=7 doesn't answer, see {home}/news");
        });
        Assert.EndsWith($"Warning: https://host/news doesn't answer, see {shownHome}/news\n", File.ReadAllText(path));
        Assert.Single(File.ReadAllLines(path));

        Logged.During(() =>
        {
            for (var i = 0; i < 300; i++)
            {
                Log.Error(new string('x', 50_000));
            }
        });
        var files = Directory.GetFiles(_folder); // the log, and its earlier part in log.txt.earlier; what is older is deleted
        Assert.Equal(2, files.Length);
        Assert.All(files, static file => Assert.InRange(new FileInfo(file).Length, 1, maxBytes));
    }
}
