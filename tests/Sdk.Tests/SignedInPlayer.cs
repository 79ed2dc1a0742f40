using Vantor.LocalServices;

namespace Vantor.SDK.Tests;

/// <summary>A device whose player has signed in to the local servers.</summary>
internal sealed class SignedInPlayer : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sdk-servers-").FullName;

    public SignedInPlayer()
    {
        Servers = new LocalServers(_folder, new() { Clock = SystemClockHelper.Clock, Log = ServerLog.Add, GameKey = Gateway.Key });
        foreach (var (name, value) in Servers.Accounts.Settings)
        {
            Device.ServerSettings[name] = value;
        }
        // The SDK's requests go to the local account server instead of the device's simulated gateway.
        Device.Addresses.Clear();
        Device.Addresses.Add(Servers.Accounts.Settings["AccountServer"]);
        var (error, session) = Device.Finish(VantorLogin.Start);
        Assert.True(error.IsNone, error.GetReadableUniqueCode() + string.Join('\n', ServerLog));
        Account = session!.VantorID;
    }

    public TestDevice Device { get; } = new();

    public LocalServers Servers { get; }

    /// <summary>The id of the player's account.</summary>
    public string Account { get; }

    public List<string> ServerLog { get; } = [];

    /// <summary>Returns the content of a web page.</summary>
    public static string Download(string address)
    {
        using var http = new HttpClient();
        using var answer = http.Send(new HttpRequestMessage(HttpMethod.Get, address));
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return reader.ReadToEnd();
    }

    /// <summary>Returns what the account services have saved under a name; an empty string if there is nothing.</summary>
    public string ReadSaved(string name) => File.Exists(FileOf(name)) ? File.ReadAllText(FileOf(name)) : "";

    /// <summary>Returns the path of a file in the folder of the account services.</summary>
    /// <param name="name">The file's name without ".json".</param>
    public string FileOf(string name) => Path.Combine(_folder, "accounts", $"{name}.json");

    public void Dispose()
    {
        Device.Dispose();
        Servers.Dispose();
        TestWait.DeleteFolder(_folder);
    }
}
