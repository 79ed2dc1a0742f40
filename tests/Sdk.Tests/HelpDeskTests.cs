using System.IO.Compression;

namespace Vantor.SDK.Tests;

/// <summary>Tests the help desk, a web page on which players report faults. A button on it packs the files that help to find the fault.</summary>
public sealed partial class HelpDeskTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Help_desk_packs_the_files_that_show_a_fault()
    {
        var page = new Uri(_player.Servers.Accounts.Settings["PagesServer"] + "/service/1");
        Assert.Contains("<button>", SignedInPlayer.Download(page.AbsoluteUri));
        File.WriteAllText(Path.Combine(Folders.Data, "log.txt"), "a line\n");
        File.WriteAllText(_player.FileOf("../world"), "{}"); // a file of the game server

        PressButton();
        Assert.Contains("fault-report.zip", PressButton()); // the second report replaces the first

        using var report = ZipFile.OpenRead(Path.Combine(Folders.Data, "fault-report.zip"));
        var files = report.Entries.Select(static entry => entry.FullName).ToArray();
        Assert.Contains("log.txt", files);
        Assert.Contains("server/world.json", files);
        Assert.All(files, static file => Assert.DoesNotMatch("^(device|VITAL|server/accounts)", file)); // these contain secrets of the player

        string PressButton()
        {
            using var http = new HttpClient();
            using var answer = http.Send(new(HttpMethod.Post, page)).EnsureSuccessStatusCode();
            using var reader = new StreamReader(answer.Content.ReadAsStream());
            return reader.ReadToEnd();
        }
    }
}
