namespace Vantor.Engine;

/// <summary>Small files that must not be lost: what a full disk doesn't take is written as soon as there is room. Any thread.</summary>
public static class PatientFile
{
    /// <summary>Seconds until the disk is asked again.</summary>
    private const double _respite = 10;

    private static readonly Dictionary<string, (byte[] Content, string? Earlier)> _waiting = [];
    private static double _refusedAt;
    private static bool _isTold;

    /// <summary>Something has to wait: it is lost if the program ends before there is room. Comes in a frame.</summary>
    public static event Action? Refused;

    /// <param name="earlier">Where the file that is replaced stays, if it is to stay.</param>
    public static void Write(string path, byte[] content, string? earlier = null)
    {
        lock (_waiting)
        {
            try
            {
                SafeFile.Write(path, content, earlier);
                _waiting.Remove(path);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (_waiting.Count == 0)
                {
                    Log.Warning($"{Path.GetFileName(path)} can't be saved yet: {error.Message}");
                }
                _waiting[path] = (content, earlier);
                _refusedAt = Time.RealNow;
            }
        }
    }

    /// <summary>The file as it was written last, even if it still waits.</summary>
    public static byte[] Read(string path)
    {
        lock (_waiting)
        {
            return _waiting.TryGetValue(path, out var file) ? file.Content : File.ReadAllBytes(path);
        }
    }

    internal static void WriteWhenDue()
    {
        if (_waiting.Count > 0 && !_isTold)
        {
            Refused?.Invoke();
        }
        _isTold = _waiting.Count > 0;
        if (_isTold && Time.RealNow - _refusedAt >= _respite)
        {
            WriteAll();
        }
    }

    /// <summary>The last chance.</summary>
    internal static void Reset()
    {
        WriteAll();
        _waiting.Clear();
        _isTold = false;
        Refused = null;
    }

    private static void WriteAll()
    {
        lock (_waiting)
        {
            foreach (var (path, file) in _waiting.ToArray())
            {
                Write(path, file.Content, file.Earlier);
            }
        }
    }
}
