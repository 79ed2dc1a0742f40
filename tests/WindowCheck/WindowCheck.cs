using System.Diagnostics;
using System.Text;
using SkiaSharp;

namespace Vantor.Tests;

/// <summary>Starts the game like a player would, on a virtual screen, and checks that it shows a picture.</summary>
public sealed class WindowCheck
{
    private static readonly TimeSpan _timeout = TimeSpan.FromMinutes(3);

    [Theory]
    [InlineData("first-scene")]
    [InlineData("effects", "--scene", "effects")] // uses nearly all shaders
    public void The_game_opens_its_window_and_shows_a_scene(string name, params string[] arguments)
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "play")))
        {
            root = Path.GetDirectoryName(root)!;
        }
        using var screen = new VirtualScreen(1280, 720);
        var data = Directory.CreateTempSubdirectory("player-").FullName;
        var start = new ProcessStartInfo(Path.Combine(root, "play"), arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = screen.Display;
        start.Environment["XDG_DATA_HOME"] = data;
        using var game = Process.Start(start)!;
        var log = new StringBuilder();
        game.OutputDataReceived += (_, line) => log.AppendLine(line.Data);
        game.ErrorDataReceived += (_, line) => log.AppendLine(line.Data);
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();

        var waited = Stopwatch.StartNew();
        using var picture = new SKBitmap();
        var problem = "";
        do
        {
            Thread.Sleep(200);
            using var current = screen.TakePicture();
            current.CopyTo(picture);
            problem = FindProblem(picture);
        }
        while (problem != "" && !game.HasExited && waited.Elapsed < _timeout);

        var hasExited = game.HasExited;
        using (var request = Process.Start("kill", $"{game.Id}")) // ends the game like a desktop does when its user logs out
        {
            request.WaitForExit();
        }
        var hasEnded = game.WaitForExit(_timeout) && game.ExitCode == 0;
        game.Kill(entireProcessTree: true);
        game.WaitForExit();
        Directory.Delete(data, recursive: true);
        Directory.CreateDirectory(Path.Combine(root, "build"));
        using (var file = File.Create(Path.Combine(root, "build", name + ".png")))
        {
            picture.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        problem += log.ToString().Contains("Shader ") ? "The log reports a faulty shader." : "";
        problem += hasEnded ? "" : "The game doesn't end when it is asked to.";
        Assert.True(problem == "" && !hasExited, $"{(hasExited ? "The game has ended by itself. " : "")}{problem}\n{log}");
    }

    /// <summary>Returns why a picture doesn't look like the game; an empty string if it does.</summary>
    private static string FindProblem(SKBitmap picture)
    {
        var colors = new Dictionary<SKColor, int>();
        var (darkest, brightest, count) = (255, 0, 0);
        for (var y = 4; y < picture.Height; y += 8)
        {
            for (var x = 4; x < picture.Width; x += 8)
            {
                var color = picture.GetPixel(x, y);
                var light = (color.Red + color.Green + color.Blue) / 3;
                (darkest, brightest) = (Math.Min(darkest, light), Math.Max(brightest, light));
                colors[color] = colors.GetValueOrDefault(color) + 1;
                count++;
            }
        }
        if (brightest - darkest < 80)
        {
            return $"The brightness is nearly the same everywhere: {darkest} to {brightest} of 255.";
        }
        if (colors.Count < 40)
        {
            return $"The screen has only {colors.Count} colours.";
        }
        return colors.Values.Max() > count * 0.6 ? "Most of the screen has one colour." : "";
    }
}
