using System.Diagnostics;
using SkiaSharp;

namespace Vantor.Tests;

/// <summary>Checks the game's window on a virtual screen.</summary>
public sealed class WindowCheck : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("player-").FullName;

    [Theory]
    [InlineData("first-scene", "TERM")]
    [InlineData("effects", "HUP", "--scene", "effects")] // uses nearly all shaders
    public void The_game_opens_its_window_and_shows_a_scene(string pictureName, string endSignal, params string[] arguments)
    {
        using var screen = new VirtualScreen(1280, 720);
        using var game = new GameProcess(screen, _data, arguments);
        using var picture = new SKBitmap();
        var problem = "";
        var isSceneShown = game.Until(() =>
        {
            using var current = screen.TakePicture();
            current.CopyTo(picture);
            problem = FindProblem(picture);
            return problem == "";
        });
        problem += game.End(endSignal) ? "" : "The game doesn't end when it is asked to.";
        Directory.CreateDirectory(Path.Combine(GameProcess.RootFolder, "build"));
        using (var file = File.Create(Path.Combine(GameProcess.RootFolder, "build", pictureName + ".png")))
        {
            picture.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        problem += game.Log.Contains("Shader ") ? "The log reports a faulty shader." : "";
        problem += game.Log.Contains("ALSA") ? "The search for a sound card prints messages." : "";
        Assert.True(problem == "" && isSceneShown, $"{problem}\n{game.Log}");
    }

    /// <summary>How the interface is drawn depends on the maker of the graphics card. Here, the driver only pretends that there is such a card.</summary>
    [Fact]
    public void The_interface_looks_the_same_on_all_graphics_cards()
    {
        const double minSimilarity = 0.9; // the time and the chat can differ
        using var expected = DrawInterface();
        Parallel.ForEach(["Intel", "NVIDIA Corporation", "AMD", "Apple"], maker =>
        {
            using var screen = new VirtualScreen(1280, 720) { CardMaker = maker };
            using var game = new GameProcess(screen, Path.Combine(_data, maker), "--samples", "4", "--experienced"); // all cards use several samples
            var similarity = 0.0;
            var isSame = game.Until(() =>
            {
                using var picture = screen.TakePicture();
                similarity = Compare(picture, expected);
                return similarity >= minSimilarity;
            });
            Assert.True(isSame, $"{maker}: only {similarity:P0} of the interface is as expected.\n{game.Log}");
        });
    }

    [Theory]
    [InlineData("maximized_vert,maximized_horz", "IsWindowMaximized")]
    [InlineData("fullscreen", "IsFullScreen")]
    public void A_window_comes_back_as_the_window_manager_left_it(string state, string setting)
    {
        using var screen = new VirtualScreen(1600, 900);
        using var windowManager = StartWindowManager(screen);
        using (var game = new GameProcess(screen, _data, "--scene", "effects"))
        {
            Assert.True(game.Until(() => ListWindows(screen).Contains(" 1280 ")), game.Log);
            Start(screen, "wmctrl", "-r", "Vantor", "-b", "add," + state).WaitForExit();
            var settings = Path.Combine(_data, "vantor", "settings.json");
            Assert.True(game.Until(() => File.Exists(settings) && File.ReadAllText(settings).Contains($"\"{setting}\": 1")), game.Log);
            Assert.DoesNotContain("1600", File.ReadAllText(settings)); // the window's own size is kept for later
            Assert.True(game.End());
        }
        using (var game = new GameProcess(screen, _data, "--scene", "effects"))
        {
            Assert.True(game.Until(() => ListWindows(screen).Contains(" 1600 ")), game.Log);
        }
        windowManager.Kill();
    }

    [Fact]
    public void Full_screen_needs_no_window_manager()
    {
        Directory.CreateDirectory(Path.Combine(_data, "vantor"));
        File.WriteAllText(Path.Combine(_data, "vantor", "settings.json"), """{ "Ints": { "IsFullScreen": 1 } }""");
        using var screen = new VirtualScreen(1600, 900);
        using var game = new GameProcess(screen, _data, "--scene", "effects");
        Assert.True(game.Until(() =>
        {
            using var picture = screen.TakePicture();
            return FindProblem(picture) == "" && picture.GetPixel(0, 0) != SKColors.Black && picture.GetPixel(1599, 899) != SKColors.Black;
        }), game.Log);
    }

    [Fact]
    public void Closing_the_window_ends_an_idle_game()
    {
        using var screen = new VirtualScreen(1280, 720);
        using var windowManager = StartWindowManager(screen);
        using var game = new GameProcess(screen, _data, "--scene", "glass");
        Assert.True(game.Until(() => ListWindows(screen).Contains("Vantor")), game.Log);
        Thread.Sleep(TimeSpan.FromSeconds(10)); // the player is idle after five seconds without input
        Start(screen, "wmctrl", "-c", "Vantor").WaitForExit();
        Assert.True(game.EndsWithin(TimeSpan.FromSeconds(20)), game.Log);
        windowManager.Kill();
    }

    public void Dispose() => Directory.Delete(_data, recursive: true);

    /// <summary>Returns a picture of the interface at home, which is drawn without a graphics card.</summary>
    private SKBitmap DrawInterface()
    {
        const string seconds = "10";
        var file = Path.Combine(_data, "interface.png");
        using var screen = new VirtualScreen(1280, 720);
        using var game = new GameProcess(screen, _data, "--experienced", "--picture", file, seconds);
        Assert.True(game.EndsWithin(TimeSpan.FromMinutes(3)), game.Log);
        var picture = SKBitmap.Decode(file);
        Assert.True(picture.GetPixel(picture.Width / 2, picture.Height / 2).Alpha == 0, "The game hasn't reached the island yet.");
        return picture;
    }

    /// <summary>Returns how much of the interface a picture of the window shows, from 0 to 1. Ignores pixels where the world shines through.</summary>
    private static double Compare(SKBitmap window, SKBitmap expected)
    {
        const int maxDifference = 24;
        var (same, all) = (0, 0);
        for (var y = 0; y < expected.Height; y += 2)
        {
            for (var x = 0; x < expected.Width; x += 2)
            {
                var (wanted, shown) = (expected.GetPixel(x, y), window.GetPixel(x, y));
                if (wanted.Alpha == 255)
                {
                    all++;
                    var difference = Math.Max(Math.Abs(wanted.Red - shown.Red), Math.Max(Math.Abs(wanted.Green - shown.Green), Math.Abs(wanted.Blue - shown.Blue)));
                    same += difference <= maxDifference ? 1 : 0;
                }
            }
        }
        return same / (double)all;
    }

    private static Process StartWindowManager(VirtualScreen screen)
    {
        var windowManager = Start(screen, "openbox", "--startup", "echo ready");
        while (windowManager.StandardOutput.ReadLine() is { } line && line != "ready")
        {
            // openbox sometimes misses a window that opens before it is ready
        }
        return windowManager;
    }

    private static Process Start(VirtualScreen screen, string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = screen.Display;
        return Process.Start(start)!;
    }

    /// <summary>Returns a line for each window, with its position and size.</summary>
    private static string ListWindows(VirtualScreen screen)
    {
        using var list = Start(screen, "wmctrl", "-l", "-G");
        return list.StandardOutput.ReadToEnd();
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
