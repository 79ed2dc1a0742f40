using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// A phone's system leaves files when it wants something of the push service: to register the device, or to say that a message was
/// opened. Each is done and deleted, the newest one first.
/// </summary>
public sealed class VantorPushTask : AbstractBaseModule
{
    private const int _period = 30;

    private readonly PushService _service = new();
    private readonly Timer _timer = new(Configuration.Game.Behaviour);

    private static string Folder => Path.Combine(Folders.Data, "task", "push");

    /// <summary>Now, and again each half minute until it is destroyed.</summary>
    public void StartTask() => _timer.Schedule(() => Do().Forget(), _period);

    public override void Destroy() => _timer.Cancel();

    public async Task Do()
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
            catch (Exception error) // a file can be wrong in every way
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

    /// <summary>One that fails isn't repeated: the system asks for another one.</summary>
    private async Task CommitRegisterTask(string file, JsonNode device)
    {
        await _service.RegisterDevice(device);
        File.Delete(file);
    }

    private async Task CommitSetOpenTask(string file, JsonNode message)
    {
        if ((await _service.MarkMessage(message)).IsNone)
        {
            File.Delete(file);
        }
    }

    private static long NumberOf(string file) => long.TryParse(Path.GetFileName(file), CultureInfo.InvariantCulture, out var number) ? number : -1;
}
