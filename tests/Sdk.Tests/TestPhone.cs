using System.Globalization;
using System.Text.Json;

namespace Vantor.SDK.Tests;

/// <summary>
/// Simulates the services of a phone: push messages, signing in with an account of the publisher, the real-name check and the help desk.
/// </summary>
internal sealed class TestPhone : Phone, IParleyHybridHelper
{
    private Dictionary<string, string> _registration = [];
    private int _taskCount;

    /// <summary>All calls of the phone's services, in order. Those for signing in have only their first three arguments.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Folder in which the phone leaves tasks for the SDK.</summary>
    public static string Tasks => Path.Combine(Folders.Data, "task", "push");

    public override void SaveRegisterDeviceInfo(string game, string account, string device, string installation) =>
        _registration = new() { ["gameid"] = game, ["vantorid"] = account, ["serial_id"] = device };

    public override void Push(VantorRemoteNotificationServiceType service, string operation, params string[] values)
    {
        Calls.Add(string.Join(' ', [$"{service}", operation, .. values]));
        if (operation is "initialize" or "OnForciblyRegisterForNextTime")
        {
            SaveTask("register", new(_registration) { ["reg_id"] = $"token {_taskCount}" });
        }
    }

    /// <summary>Whether the phone has the sign-in for passport accounts, which are accounts of the publisher.</summary>
    public bool HasPassport { get; init; }

    public override bool EnterPassport(string method, params object[] arguments)
    {
        Calls.Add(string.Join(' ', [method, .. arguments.Take(3)]));
        return HasPassport;
    }

    /// <summary>Simulates that the player opens a push message.</summary>
    public void Open(string message) => SaveTask("set_open", new() { ["message_id"] = message, ["message_state"] = "1" });

    public override async Task ShowRealNamePanel(Func<Task<string>> getSSOToken) => Calls.Add($"real name panel, {(await getSSOToken() == "" ? "without" : "with")} a token");

    /// <summary>Returns the phone's help desk. This phone can only show it on top of the game.</summary>
    public override IParleyHybridHelper? GetParley(bool isDialog, string device, string game) => isDialog ? this : null;

    public void Show() => Calls.Add("help desk");

    public void Hide() => Calls.Add("no help desk");

    private void SaveTask(string function, Dictionary<string, string> data)
    {
        Directory.CreateDirectory(Tasks);
        File.WriteAllText(Path.Combine(Tasks, (++_taskCount).ToString(CultureInfo.InvariantCulture)), JsonSerializer.Serialize(new { function, data }));
    }
}
