using System.Text;

namespace Vantor.UI.Login;

/// <summary>Keeps short lists of what players have entered before. Each is a text file with the latest entry first.</summary>
public sealed partial class CacheMgr
{
    private const int _maxLines = 10;

    /// <summary>Returns a list. If it has no file yet, creates an empty file.</summary>
    /// <param name="FileName">Name of the file with a leading slash.</param>
    public IReadOnlyList<string> GetCacheList(string FileName)
    {
        if (File.Exists(Folders.Data + FileName))
        {
            return File.ReadAllLines(Folders.Data + FileName);
        }
        SaveCacheList(FileName, []);
        return [];
    }

    /// <summary>Saves the first ten entries of a list. If the file can't be written, only a warning is logged.</summary>
    public void SaveCacheList(string FileName, IEnumerable<string> lines)
    {
        try
        {
            SafeFile.Write(Folders.Data + FileName, Encoding.UTF8.GetBytes(string.Concat(lines.Take(_maxLines).Select(static line => $"{line}\n"))));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} can't be written: {error.Message}");
        }
    }
}
