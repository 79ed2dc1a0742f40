namespace Vantor.Engine;

/// <summary>
/// Writes small files that must not be lost. If the disk is full, a file is kept in memory and written as soon as there is room.
/// Can be used on any thread.
/// </summary>
public static class RetryingFile
{
    /// <summary>Seconds until the next attempt to write the files that are kept in memory.</summary>
    private const double _retryInterval = 10;

    /// <summary>The files that couldn't be written yet, by path. EarlierPath is where the replaced file is kept; null if it is deleted.</summary>
    private static readonly Dictionary<string, (byte[] Content, string? EarlierPath)> _waiting = [];
    private static double _lastFailureTime;

    /// <summary>Whether <see cref="WriteFailed"/> was raised, and there are still files that couldn't be written.</summary>
    private static bool _isFailureReported;

    /// <summary>Raised during a frame when a file can't be written yet. The file is lost if the program ends before there is room.</summary>
    public static event Action? WriteFailed;

    /// <summary>Writes a file now or, if that fails, as soon as there is room.</summary>
    /// <param name="earlierPath">Path at which to keep the replaced file, or null.</param>
    public static void Write(string path, byte[] content, string? earlierPath = null)
    {
        lock (_waiting)
        {
            try
            {
                SafeFile.Write(path, content, earlierPath);
                _waiting.Remove(path);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (_waiting.Count == 0)
                {
                    Log.Warning($"{Path.GetFileName(path)} can't be saved yet: {error.Message}");
                }
                _waiting[path] = (content, earlierPath);
                _lastFailureTime = Time.RealNow;
            }
        }
    }

    /// <summary>Returns the content that was written last, even if it isn't on the disk yet.</summary>
    public static byte[] Read(string path)
    {
        lock (_waiting)
        {
            return _waiting.TryGetValue(path, out var file) ? file.Content : SafeFile.Read(path);
        }
    }

    /// <summary>Called once per frame. Reports a new failure, and tries to write the remaining files from time to time.</summary>
    internal static void WriteWhenDue()
    {
        if (_waiting.Count > 0 && !_isFailureReported)
        {
            WriteFailed?.Invoke();
        }
        _isFailureReported = _waiting.Count > 0;
        if (_isFailureReported && Time.RealNow - _lastFailureTime >= _retryInterval)
        {
            WriteAll();
        }
    }

    /// <summary>Tries to write the remaining files one last time.</summary>
    internal static void Reset()
    {
        WriteAll();
        _waiting.Clear();
        _isFailureReported = false;
        WriteFailed = null;
    }

    private static void WriteAll()
    {
        lock (_waiting)
        {
            foreach (var (path, file) in _waiting.ToArray())
            {
                Write(path, file.Content, file.EarlierPath);
            }
        }
    }
}
