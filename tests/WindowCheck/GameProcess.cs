using System.Collections.Concurrent;
using System.Diagnostics;

namespace Vantor.Tests;

/// <summary>The game as a player starts it, on a virtual screen.</summary>
internal sealed class GameProcess : IDisposable
{
    private static readonly TimeSpan _timeout = TimeSpan.FromMinutes(3);

    /// <summary>What the game has printed. Normal output and errors arrive on different threads.</summary>
    private readonly ConcurrentQueue<string?> _lines = new();

    private readonly Process _process;

    /// <param name="dataFolder">The folder for the player's data.</param>
    public GameProcess(VirtualScreen screen, string dataFolder, params string[] arguments)
    {
        var start = new ProcessStartInfo(Path.Combine(RootFolder, "play"), arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = screen.Display;
        start.Environment["XDG_DATA_HOME"] = dataFolder;
        start.Environment["force_gl_vendor"] = screen.CardMaker; // a setting of Mesa, the driver
        _process = Process.Start(start)!;
        _process.OutputDataReceived += (_, line) => _lines.Enqueue(line.Data);
        _process.ErrorDataReceived += (_, line) => _lines.Enqueue(line.Data);
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    /// <summary>The folder of the repository.</summary>
    public static string RootFolder { get; } = FindRootFolder();

    /// <summary>Everything that the game has printed.</summary>
    public string Log => string.Join('\n', _lines);

    /// <summary>Repeats a check until it succeeds. Returns false if the game ends by itself, or if the check still fails after three minutes.</summary>
    public bool Until(Func<bool> check)
    {
        var waited = Stopwatch.StartNew();
        while (!check())
        {
            if (_process.HasExited || waited.Elapsed > _timeout)
            {
                return false;
            }
            Thread.Sleep(200);
        }
        return !_process.HasExited;
    }

    /// <summary>Asks the game to end. Returns false if that takes too long, or if there was an error.</summary>
    /// <param name="signal">TERM is sent by a desktop when its user logs out, HUP by a terminal that is closed.</param>
    public bool End(string signal = "TERM")
    {
        using (var request = Process.Start("kill", $"-{signal} {_process.Id}"))
        {
            request.WaitForExit();
        }
        return EndsWithin(_timeout);
    }

    /// <summary>Waits until the game has ended. Returns false if that takes too long, or if there was an error.</summary>
    public bool EndsWithin(TimeSpan timeout) => _process.WaitForExit(timeout) && _process.ExitCode == 0;

    public void Dispose()
    {
        _process.Kill(entireProcessTree: true);
        _process.WaitForExit();
        _process.Dispose();
    }

    private static string FindRootFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "play")))
        {
            folder = Path.GetDirectoryName(folder)!;
        }
        return folder;
    }
}
