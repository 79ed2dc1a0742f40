using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Engine;

/// <summary>
/// Numbers and texts that are kept between runs, by name. A new value can be read at once, and is written to the file shortly
/// afterwards. Only for the main thread.
/// </summary>
public static partial class Settings
{
    /// <summary>Seconds from the first change until the file is written. Changes during this time are written together.</summary>
    private const double _writeDelay = 0.5;

    /// <summary>Ending of the file with the settings before the last change. It is read if the newer file is damaged.</summary>
    private const string _earlierExtension = ".earlier";

    private static readonly JsonSerializerOptions _format = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static Values? _values;

    /// <summary>Whether a file belongs to another user. The files then stay as they are, and changes are lost when the game ends.</summary>
    private static bool _isDenied;

    /// <summary>The folder from which the settings were read.</summary>
    private static string _folder = "";

    /// <summary>Time of the first change that isn't in the file yet; -1 if there is none.</summary>
    private static double _changedAt = -1;

    /// <summary>Whether changes are written at the end of this frame.</summary>
    private static bool _isUrgent;
    private static Task _writing = Task.CompletedTask;

    private static string FilePath => Path.Combine(_folder, "settings.json");

    private static Values Current
    {
        get
        {
            // When the data folder has changed, the settings are read from there.
            if (_values == null || _folder != Folders.Data)
            {
                Flush();
                _folder = Folders.Data;
                _isDenied = false;
                _values = ReadFile(FilePath) ?? ReadFile(FilePath + _earlierExtension) ?? new Values();
            }
            return _values;
        }
    }

    public static int GetInt(string name, int otherwise = 0) => Current.Ints.GetValueOrDefault(name, otherwise);

    public static void SetInt(string name, int value) => Set(Current.Ints, name, value);

    public static string GetText(string name, string otherwise = "") => Current.Texts.GetValueOrDefault(name, otherwise);

    public static void SetText(string name, string value) => Set(Current.Texts, name, value);

    public static void Delete(string name)
    {
        if (Current.Ints.Remove(name) | Current.Floats.Remove(name) | Current.Texts.Remove(name))
        {
            _changedAt = _changedAt < 0 ? Time.RealNow : _changedAt;
        }
    }

    /// <summary>Writes all changes to the file at the end of this frame, without waiting for the disk.</summary>
    public static void WriteSoon() => _isUrgent = _changedAt >= 0;

    /// <summary>Writes all changes to the file now, and waits until that is done.</summary>
    public static void Flush()
    {
        Write();
        _writing.Wait();
    }

    /// <summary>Called at the end of each frame. Writes the file if there are changes that have waited long enough.</summary>
    internal static void WriteWhenDue()
    {
        if (_changedAt >= 0 && Time.RealNow - _changedAt >= (_isUrgent ? 0 : _writeDelay))
        {
            Write();
        }
    }

    internal static void Reset()
    {
        Flush();
        _values = null;
    }

    /// <summary>Sets a value in the dictionary for its type.</summary>
    private static void Set<T>(Dictionary<string, T> values, string name, T value)
    {
        if (values.TryGetValue(name, out var old) && EqualityComparer<T>.Default.Equals(old, value))
        {
            return;
        }
        Delete(name); // the old value may be of another type
        values[name] = value;
        _changedAt = _changedAt < 0 ? Time.RealNow : _changedAt;
    }

    /// <summary>Writes all changes in the background, as soon as earlier writes are done.</summary>
    private static void Write()
    {
        if (_changedAt < 0 || _values == null)
        {
            return;
        }
        (_changedAt, _isUrgent) = (-1, false);
        if (_isDenied)
        {
            return;
        }
        var (path, content) = (FilePath, JsonSerializer.SerializeToUtf8Bytes(_values, _format));
        _writing = _writing.ContinueWith(_ => RetryingFile.Write(path, content, path + _earlierExtension), TaskScheduler.Default);
    }

    /// <summary>Reads a settings file. Returns null if it is damaged, and empty settings if it doesn't exist.</summary>
    private static Values? ReadFile(string path)
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Values>(SafeFile.Read(path), _format) ?? new Values() : new Values();
        }
        catch (UnauthorizedAccessException error)
        {
            Log.Warning($"The settings can't be read, and won't be saved: {error.Message}");
            _isDenied = true;
            return null;
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Warning($"{path} can't be read, and is kept under another name: {error.Message}");
            SetAside(path);
            return null;
        }
    }

    /// <summary>Renames a damaged file, to keep it. If this fails, the game starts all the same.</summary>
    private static void SetAside(string path)
    {
        try
        {
            File.Move(path, path + ".damaged", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be renamed, and will be replaced: {error.Message}");
        }
    }

    /// <summary>The content of the file.</summary>
    private sealed class Values
    {
        public Dictionary<string, int> Ints { get; init; } = [];

        /// <summary>Used by the methods in Settings.Spare.cs.</summary>
        public Dictionary<string, float> Floats { get; init; } = [];

        public Dictionary<string, string> Texts { get; init; } = [];
    }
}
