using System.Diagnostics;
using SkiaSharp;

namespace Vantor.Tests;

/// <summary>Runs the program from a command line, without a window.</summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>The game's own folder. The folder of the tests also has the program, but not the native libraries beside it.</summary>
    private static readonly string _builtProgramFolder = AppContext.BaseDirectory.Replace(Path.Combine("tests", "Game.Tests"), Path.Combine("src", "Game"));

    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;

    /// <summary>The folder in which the game creates its data folder "vantor".</summary>
    private string _dataHome;

    private string _programFolder = _builtProgramFolder;

    public ProgramTests() => _dataHome = _folder;

    /// <summary>With the option "--picture", the game runs for the given seconds, saves this picture of the interface, and ends.</summary>
    private string Picture => Path.Combine(_folder, "picture.png");

    private string GameLog => File.ReadAllText(Path.Combine(_folder, "vantor", "log.txt"));

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Player_is_recognised_after_a_restart()
    {
        SignIn();
        Assert.True(File.Exists(Picture));
        var player = Assert.Single(PlayerFiles());

        Assert.Equal(0, Run("--picture", Picture, "3"));
        Assert.Equal([player], PlayerFiles());
        Assert.DoesNotContain("\"LastOffline\": 0,", File.ReadAllText(player)); // the time at which the player left was saved
    }

    [Fact]
    public void Player_signs_in_although_a_setting_is_not_a_number()
    {
        _programFolder = Directory.CreateDirectory(Path.Combine(_folder, "program")).FullName;
        foreach (var file in new DirectoryInfo(_builtProgramFolder).EnumerateFileSystemInfos())
        {
            File.CreateSymbolicLink(Path.Combine(_programFolder, file.Name), file.FullName);
        }
        foreach (var name in (string[])["vantor", "vantor.dll", "settings.json"]) // copies instead of links, because the program looks for its settings beside its real file
        {
            File.Delete(Path.Combine(_programFolder, name));
            File.Copy(Path.Combine(_builtProgramFolder, name), Path.Combine(_programFolder, name));
        }
        Directory.CreateSymbolicLink(Path.Combine(_programFolder, "assets"), Vantor.Engine.Folders.Shipped);
        var settings = Path.Combine(_programFolder, "settings.json");
        File.WriteAllText(settings, File.ReadAllText(settings).Replace("\"BuildVersion\": \"", "\"BuildVersion\": \"v"));

        SignIn();
        Assert.Single(PlayerFiles());
        Assert.Contains("BuildVersion must be a whole number", GameLog);
    }

    [Fact]
    public void Damaged_save_file_is_reported_to_the_player()
    {
        Assert.Equal(0, Run("--picture", Picture, "3"));
        var isNoticeShown = false;
        for (var seconds = 3; seconds < 60 && !isNoticeShown; seconds *= 2) // a busy device needs longer
        {
            File.WriteAllText(Path.Combine(_folder, "vantor", "server", "guilds.json"), "[null]");
            Assert.Equal(0, Run("--picture", Picture, $"{seconds}"));
            using var picture = SKBitmap.Decode(Picture);
            isNoticeShown = picture.GetPixel(640, 300).Alpha == 255; // the notice covers this point; where the interface is empty, the picture is transparent
        }
        Assert.True(isNoticeShown);
    }

    [Fact]
    public void A_sample_battle_needs_no_server()
    {
        Assert.Equal(0, Run("--picture", Picture, "5", "--scene", "attack"));
        Assert.DoesNotMatch("Warning|Error", GameLog);
    }

    [Fact]
    public void Log_shows_the_version_and_whether_the_last_run_broke_off()
    {
        using (var program = StartProgram("--picture", Picture, "60", "--scene", "attack"))
        {
            SpinWait.SpinUntil(() => File.Exists(Path.Combine(_folder, "vantor", "running")));
            program.Kill();
            program.WaitForExit();
        }
        Assert.Matches("Info: Start of version [0-9.]+, build [0-9]+, commit .+, on .+", GameLog);

        Assert.Equal(0, Run("--picture", Picture, "0", "--scene", "attack"));
        Assert.Equal(0, Run("--picture", Picture, "0", "--scene", "attack"));
        Assert.Single(GameLog.Split('\n'), static line => line.Contains("broke off"));
        Assert.EndsWith("Info: End\n", GameLog);
    }

    [Fact]
    public void Without_a_screen_the_game_says_what_it_needs()
    {
        using var program = StartProgram();
        Assert.Contains("The game needs a screen", program.StandardError.ReadToEnd());
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        Assert.Contains("The game needs a screen", GameLog);
    }

    [Fact]
    public void Game_runs_without_a_data_folder()
    {
        _dataHome = Path.Combine(_folder, "file", "data");
        File.WriteAllText(Path.Combine(_folder, "file"), ""); // so that no folder can be created there

        Assert.Equal(0, Run("--picture", Picture, "3"));
    }

    [Fact]
    public void Second_game_does_not_touch_a_folder_in_use()
    {
        using var first = new LocalServices.LocalServers(Path.Combine(_folder, "vantor", "server"));

        Assert.Equal(0, Run("--picture", Picture, "1"));
        Assert.Contains("is in use", GameLog);
        Assert.Empty(PlayerFiles());
    }

    [Theory]
    [InlineData(0, "--help")]
    [InlineData(2, "--picture", "file.png", "soon")]
    [InlineData(2, "--scene", "misspelt")]
    public void Usage_is_shown_on_request_and_for_wrong_arguments(int code, params string[] arguments)
    {
        using var program = StartProgram(arguments);
        var usage = (code == 0 ? program.StandardOutput : program.StandardError).ReadToEnd();
        program.WaitForExit();
        Assert.Equal(code, program.ExitCode);
        Assert.Contains("--picture FILE.png SECONDS", usage);
    }

    private string[] PlayerFiles() => Directory.GetFiles(Path.Combine(_folder, "vantor", "server"), "player-*.json");

    /// <summary>Runs the game until it has created a player. On a busy device, this takes several runs.</summary>
    private void SignIn()
    {
        var seconds = 3;
        do
        {
            Assert.Equal(0, Run("--picture", Picture, $"{seconds}"));
            seconds *= 2;
        }
        while (seconds < 60 && PlayerFiles() is []);
    }

    private int Run(params string[] arguments)
    {
        using var program = StartProgram(arguments);
        var errors = program.StandardError.ReadToEndAsync();
        program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        if (program.ExitCode != 0)
        {
            Console.WriteLine($"{string.Join(' ', arguments)}: {errors.Result}"); // so that the log of the tests has the reason
        }
        return program.ExitCode;
    }

    private Process StartProgram(params string[] arguments)
    {
        var start = new ProcessStartInfo(Path.Combine(_programFolder, "vantor"), arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["XDG_DATA_HOME"] = _dataHome;
        start.Environment.Remove("DISPLAY");
        return Process.Start(start)!;
    }
}
