using System.Text;

namespace Vantor.UI.Login;

/// <summary>Keeps short lists of earlier entries in text files, one entry per line, latest first.</summary>
public sealed class CacheMgr
{
    private const int _maxLines = 10;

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

    /// <summary>Saves the first entries of a list. If the file can't be written, only a warning is logged.</summary>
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

    /// <summary>Adds the saved entries to a dropdown. Returns the latest entry, or "" if there is none.</summary>
    public string InitDropDown(string FileName, Dropdown aDropdown)
    {
        var lines = GetCacheList(FileName);
        if (lines.Count == 0)
        {
            return "";
        }
        aDropdown.SetOptions([.. aDropdown.Options, .. lines]);
        return lines[0];
    }

    /// <summary>Saves the entries of a dropdown with the new value first. If it occurs several times, all occurrences are kept.</summary>
    public void SaveDropDown(string FileName, Dropdown aDropdown, string NewValue) =>
        SaveCacheList(FileName, [.. aDropdown.Options.Where(value => value == NewValue).DefaultIfEmpty(NewValue), .. aDropdown.Options.Where(value => value != NewValue)]);
}
