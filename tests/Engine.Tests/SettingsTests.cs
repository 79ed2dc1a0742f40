namespace Vantor.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _originalFolder = Folders.Data;
    private readonly string _file;

    public SettingsTests()
    {
        Folders.Data = Directory.CreateTempSubdirectory("settings-").FullName;
        _file = Path.Combine(Folders.Data, "settings.json");
        Loop.Start(_platform);
    }

    [Fact]
    public void Data_folder_that_others_can_change_becomes_private()
    {
        if (!OperatingSystem.IsWindows())
        {
            var folder = Folders.Data;
            File.SetUnixFileMode(folder, File.GetUnixFileMode(folder) | UnixFileMode.OtherWrite);
            Assert.True(Folders.IsOpenToOthers(folder));
            Folders.Data = folder; // makes the folder private
            Assert.False(Folders.IsOpenToOthers(folder));
        }
    }

    [Fact]
    public void Files_in_the_data_folder_are_only_for_their_owner()
    {
        if (!OperatingSystem.IsWindows())
        {
            SafeFile.Write(_file, "a"u8);
            new GrowingFile(Path.Combine(Folders.Data, "log"), "").Append("a");
            foreach (var file in Directory.GetFiles(Folders.Data))
            {
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
            }
        }
    }

    [Fact]
    public void Values_are_available_immediately_and_after_a_restart()
    {
        Settings.SetInt("a", 7);
        Settings.SetFloat("b", float.NaN);
        Settings.SetText("c", "\"中\n");
        Settings.SetText("a", "now a text");
        Assert.Equal((0, "now a text"), (Settings.GetInt("a"), Settings.GetText("a")));
        Settings.SetInt("gone", 1);
        Settings.Delete("gone");

        Restart();

        Assert.Equal(("now a text", float.NaN, "\"中\n", -1), (Settings.GetText("a"), Settings.GetFloat("b"), Settings.GetText("c"), Settings.GetInt("gone", -1)));
    }

    [Fact]
    public void Settings_are_saved_automatically_and_survive_a_crash()
    {
        Settings.SetInt("a", 1);
        _platform.RunFrame(0.1);
        Assert.False(File.Exists(_file));
        _platform.RunFrame(0.3);
        _platform.RunFrame(0.3);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(_file), TimeSpan.FromSeconds(30)));
        var written = File.ReadAllText(_file);

        // Simulates a process that died while it was writing the next version.
        File.WriteAllText(_file + ".new", written[..10]);
        Restart();
        Assert.Equal(1, Settings.GetInt("a"));
        Settings.SetInt("a", 2);
        Restart();
        Assert.Equal(2, Settings.GetInt("a"));

        Settings.SetText("b", "urgent");
        Settings.WriteSoon();
        _platform.RunFrame(0.01);
        Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(_file).Contains("urgent"), TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void Damaged_file_is_replaced_by_its_previous_version()
    {
        Settings.SetInt("a", 1);
        Settings.Flush();
        Settings.SetInt("b", 2);
        Restart();
        File.WriteAllText(_file, """{ "Ints": null }""");
        Assert.Equal((1, 0), (Settings.GetInt("a"), Settings.GetInt("b")));
    }

    [Fact]
    public void Settings_are_saved_later_if_the_disk_is_full()
    {
        Directory.CreateDirectory(_file + ".new"); // in the place of the temporary file, so that writing fails
        Settings.SetInt("a", 1);
        Settings.Flush();
        Directory.Delete(_file + ".new");
        _platform.RunFrame(20); // the next attempt to write comes after 10 seconds
        Settings.Flush();
        Assert.True(File.Exists(_file));
    }

    [Fact]
    public void Device_id_is_saved_later_if_the_disk_is_full()
    {
        // Folders in the place of the temporary files, so that writing fails.
        string[] blockingFolders = [Path.Combine(Folders.Data, "device.new"), Path.Combine(Folders.Data, "device.copy.new")];
        Array.ForEach(blockingFolders, static folder => Directory.CreateDirectory(folder));
        var reportCount = 0;
        RetryingFile.WriteFailed += () => reportCount++;
        var id = Device.Id;
        _platform.RunFrame(1);
        _platform.RunFrame(1);
        Assert.Equal(1, reportCount);
        Array.ForEach(blockingFolders, Directory.Delete);
        _platform.RunFrame(20); // the next attempt to write comes after 10 seconds
        Assert.Equal(id, File.ReadAllText(Path.Combine(Folders.Data, "device")));
    }

    [Fact]
    public void Settings_start_empty_if_the_only_file_is_damaged()
    {
        File.WriteAllText(_file, "{ \"Ints\": ");
        Assert.Single(Logged.During(() => Assert.Equal(5, Settings.GetInt("a", 5))));
        Assert.True(File.Exists(_file + ".damaged")); // the file is kept under this name
    }

    [Fact]
    public void File_that_another_program_has_opened_is_not_lost()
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
    public void Damaged_file_that_cannot_be_moved_is_ignored()
    {
        File.WriteAllText(_file, "{ \"Ints\": ");
        Directory.CreateDirectory(_file + ".damaged");
        Assert.Equal(2, Logged.During(() => Assert.Equal(5, Settings.GetInt("a", 5))).Count());
    }

    [Fact]
    public void Games_started_at_the_same_time_share_one_device_id()
    {
        var file = Path.Combine(Folders.Data, "device");
        string[] ids = new string[8];
        Parallel.For(0, ids.Length, game => ids[game] = Device.MakeId(file));
        Assert.Single(ids.Distinct());
        Assert.Equal([file], Directory.GetFiles(Folders.Data));
        Assert.Equal(ids[0], Device.Id);
    }

    [Fact]
    public void Safe_file_keeps_a_copy_and_replaces_a_folder()
    {
        var earlierPath = _file + ".earlier";
        Directory.CreateDirectory(Path.Combine(_file, "other files")); // a folder that has the path of the file
        SafeFile.Write(_file, "1"u8, earlierPath);
        Assert.Equal(("1", "1"), (File.ReadAllText(_file), File.ReadAllText(earlierPath)));
        SafeFile.Write(_file, "2"u8, earlierPath);
        Assert.Equal(("2", "1"), (File.ReadAllText(_file), File.ReadAllText(earlierPath)));
        Assert.True(Directory.Exists(Path.Combine(_file + ".folder", "other files")));
    }

    [Fact]
    public void Data_folder_that_others_can_read_becomes_private()
    {
        if (!OperatingSystem.IsWindows())
        {
            var folder = Folders.Data;
            File.SetUnixFileMode(folder, (UnixFileMode)Convert.ToInt32("755", 8));
            Folders.Data = folder; // makes the folder private
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
        }
    }

    /// <summary>Stands for a restart of the game. Saves the settings; the next access reads them from the file again.</summary>
    private void Restart() => Loop.Start(_platform);

    public void Dispose()
    {
        Loop.Stop();
        Directory.Delete(Folders.Data, recursive: true);
        Folders.Data = _originalFolder;
    }
}
