using GameUtils;

namespace Vantor.ABManager;

/// <summary>
/// A file that exists while the game starts with downloaded bundles, until it can offer an update. If it is left over, one of these bundles may keep the
/// game from starting.
/// </summary>
public static class StartMark
{
    /// <summary>The open file. While it is open, a second game can't take it for left over.</summary>
    private static FileStream? _file;

    private static string FilePath => Path.Combine(Folders.Data, "starting");

    /// <summary>Whether the file exists. Before <see cref="Set"/>, this means that it is left over from an earlier start.</summary>
    public static bool Exists => File.Exists(FilePath);

    /// <summary>Creates the file.</summary>
    public static void Set()
    {
        try
        {
            _file = Folders.OpenToWrite(FilePath, FileMode.Create, FileShare.None);
            ProcessWide.AddReset(Close);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The folder is read-only, or the game is already running.
        }
    }

    /// <summary>Deletes the file, if this game has created it.</summary>
    public static void Remove()
    {
        if (_file != null)
        {
            Close();
            Delete();
        }
    }

    /// <summary>Returns whether the file is left over from an earlier start, and deletes it.</summary>
    internal static bool RemoveLeftOver() => Exists && Delete();

    private static void Close()
    {
        _file?.Dispose();
        _file = null;
    }

    /// <summary>Deletes the file. Returns false if that fails, or if another game has it open.</summary>
    private static bool Delete()
    {
        try
        {
            new FileStream(FilePath, FileMode.Open, FileAccess.Write, FileShare.None).Dispose(); // fails if another game has the file open
            File.Delete(FilePath);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
