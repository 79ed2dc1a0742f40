namespace Vantor.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _usualFolder = Folders.Data;
    private readonly string _file;

    public SettingsTests()
    {
        Folders.Data = Directory.CreateTempSubdirectory("settings-").FullName;
        _file = Path.Combine(Folders.Data, "settings.json");
        Loop.Start(_platform);
    }

    [Fact]
    public void Values_are_there_at_once_and_after_the_next_start()
    {
        Settings.SetInt("a", 7);
        Settings.SetFloat("b", float.NaN);
        Settings.SetText("c", "\"中\n");
        Settings.SetText("a", "now a text");
        Assert.Equal((0, "now a text"), (Settings.GetInt("a"), Settings.GetText("a")));
        Settings.SetInt("gone", 1);
        Settings.Delete("gone");

        Loop.Start(_platform);

        Assert.Equal(("now a text", float.NaN, "\"中\n", -1), (Settings.GetText("a"), Settings.GetFloat("b"), Settings.GetText("c"), Settings.GetInt("gone", -1)));
    }

    [Fact]
    public void The_file_follows_by_itself_and_survives_a_crash_while_it_is_written()
    {
        Settings.SetInt("a", 1);
        _platform.Turn(0.1);
        Assert.False(File.Exists(_file));
        _platform.Turn(0.3);
        _platform.Turn(0.3);
        Settings.Flush();
        var written = File.ReadAllText(_file);

        // Simulates a process that died while it was writing the next version.
        File.WriteAllText(_file + ".new", written[..10]);
        Loop.Start(_platform);
        Assert.Equal(1, Settings.GetInt("a"));
        Settings.SetInt("a", 2);
        Loop.Start(_platform);
        Assert.Equal(2, Settings.GetInt("a"));

        Settings.SetText("b", "in haste");
        Settings.Hurry();
        _platform.Turn(0.01);
        Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(_file).Contains("in haste"), TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void A_damaged_file_gives_way_to_the_one_before()
    {
        Settings.SetInt("a", 1);
        Settings.Flush();
        Settings.SetInt("b", 2);
        Loop.Start(_platform);
        File.WriteAllText(_file, """{ "Ints": null }""");
        Assert.Equal((1, 0), (Settings.GetInt("a"), Settings.GetInt("b")));
    }

    [Fact]
    public void What_a_full_disk_has_refused_is_written_when_there_is_room()
    {
        Directory.CreateDirectory(_file + ".new");
        Settings.SetInt("a", 1);
        Settings.Flush();
        Directory.Delete(_file + ".new");
        _platform.Turn(20);
        Settings.Flush();
        Assert.True(File.Exists(_file));
    }

    [Fact]
    public void Who_the_player_is_is_kept_as_soon_as_there_is_room_and_said_until_then()
    {
        string[] inTheWay = [Path.Combine(Folders.Data, "device.new"), Path.Combine(Folders.Data, "device.copy.new")];
        Array.ForEach(inTheWay, static folder => Directory.CreateDirectory(folder));
        var told = 0;
        PatientFile.Refused += () => told++;
        var id = Device.Id;
        _platform.Turn(1);
        _platform.Turn(1);
        Assert.Equal(1, told);
        Array.ForEach(inTheWay, Directory.Delete);
        _platform.Turn(20);
        Assert.Equal(id, File.ReadAllText(Path.Combine(Folders.Data, "device")));
    }

    [Fact]
    public void A_damaged_file_is_kept_and_the_settings_begin_anew()
    {
        File.WriteAllText(_file, "{ \"Ints\": ");
        Assert.Single(Logged.During(() => Assert.Equal(5, Settings.GetInt("a", 5))));
        Assert.True(File.Exists(_file + ".damaged"));
    }

    [Fact]
    public void A_file_that_another_program_holds_is_not_lost()
    {
        File.WriteAllText(_file, """{ "Ints": { "a": 7 } }""");
        using (new FileStream(_file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Single(Logged.During(static () => Settings.SetInt("b", 1)));
        }
        Settings.Flush();
        Assert.Contains("7", File.ReadAllText(_file + ".damaged"));
    }

    [Fact]
    public void A_damaged_file_that_cannot_be_moved_away_keeps_nobody_from_playing()
    {
        File.WriteAllText(_file, "{ \"Ints\": ");
        Directory.CreateDirectory(_file + ".damaged");
        Assert.Equal(2, Logged.During(() => Assert.Equal(5, Settings.GetInt("a", 5))).Count());
    }

    [Fact]
    public void Two_games_that_start_at_once_for_the_first_time_are_one_device()
    {
        var file = Path.Combine(Folders.Data, "device");
        string[] ids = new string[8];
        Parallel.For(0, ids.Length, game => ids[game] = Device.MakeId(file));
        Assert.Single(ids.Distinct());
        Assert.Equal([file], Directory.GetFiles(Folders.Data));
        Assert.Equal(ids[0], Device.Id);
    }

    [Fact]
    public void A_file_has_its_copy_from_the_first_time_on_and_takes_its_place_from_a_folder()
    {
        var earlier = _file + ".earlier";
        Directory.CreateDirectory(Path.Combine(_file, "things of others"));
        SafeFile.Write(_file, "1"u8, earlier);
        Assert.Equal(("1", "1"), (File.ReadAllText(_file), File.ReadAllText(earlier)));
        SafeFile.Write(_file, "2"u8, earlier);
        Assert.Equal(("2", "1"), (File.ReadAllText(_file), File.ReadAllText(earlier)));
        Assert.True(Directory.Exists(Path.Combine(_file + ".folder", "things of others")));
    }

    [Fact]
    public void Nobody_else_looks_into_the_players_files()
    {
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(Folders.Data, (UnixFileMode)Convert.ToInt32("755", 8));
            Folders.Data = Path.GetFullPath(Folders.Data);
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(Folders.Data));
        }
    }

    public void Dispose()
    {
        Loop.Stop();
        Directory.Delete(Folders.Data, recursive: true);
        Folders.Data = _usualFolder;
    }
}
