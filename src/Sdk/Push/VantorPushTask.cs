using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Carries out the tasks that the phone's push service saves as files: registering the device, or reporting that a message was opened.</summary>
public sealed class VantorPushTask : AbstractBaseModule
{
    private const int _periodSeconds = 30;

    private readonly PushService _service = new();
    private readonly Timer _timer = new(Configuration.Game.Behaviour);

    private static string Folder => Path.Combine(Folders.Data, "task", "push");

    /// <summary>Carries out the tasks at once, then every 30 seconds until the module is destroyed.</summary>
    public void StartTask() => _timer.Schedule(() => RunTasks().Forget(), _periodSeconds);

    public override void Destroy() => _timer.Cancel();

    /// <summary>Carries out the tasks once, if the player has consented.</summary>
    public async Task RunTasks()
    {
        if (Consent.IsGiven)
        {
            await AccomplishMessageTasks(GetMessageTasks());
        }
    }

    private static IEnumerable<string> GetMessageTasks() =>
        Directory.Exists(Folder) ? Directory.GetFiles(Folder).Where(static file => NumberOf(file) >= 0).OrderByDescending(NumberOf) : [];

    private async Task AccomplishMessageTasks(IEnumerable<string> files)
    {
        foreach (var file in files)
        {
            try
            {
                await DealWithTask(file);
            }
            catch (Exception error) // a malformed file can cause any kind of exception
            {
                UniformLogger.Warn(nameof(VantorPushTask), $"task {Path.GetFileName(file)}: {error.GetType().Name}");
            }
        }
    }

    private async Task DealWithTask(string file)
    {
        var task = JsonNode.Parse(await File.ReadAllTextAsync(file))!;
        UniformLogger.Info(nameof(VantorPushTask), $"task:{file} {task["function"]}");
        switch ((string)task["function"]!)
        {
            case "register":
                await CommitRegisterTask(file, task["data"]!);
                break;
            case "set_open":
                await CommitSetOpenTask(file, task["data"]!);
                break;
        }
    }

    /// <summary>Registers the device. The file is deleted even after a failure, because the phone's push service creates a new one.</summary>
    private async Task CommitRegisterTask(string file, JsonNode device)
    {
        await _service.RegisterDevice(device);
        File.Delete(file);
    }

    /// <summary>Reports that the player has opened a message. After a failure, the file is kept for the next attempt.</summary>
    private async Task CommitSetOpenTask(string file, JsonNode message)
    {
        var error = await _service.MarkMessage(message);
        if (error.IsNone)
        {
            File.Delete(file);
        }
    }

    /// <summary>Returns the number that is the name of a task's file; -1 for other files. Newer tasks have higher numbers.</summary>
    private static long NumberOf(string file) => long.TryParse(Path.GetFileName(file), CultureInfo.InvariantCulture, out var number) ? number : -1;
}
