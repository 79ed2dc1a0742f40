using System.Text;

namespace Vantor.UI.Login;

/// <summary>Short lists of what was chosen before: text files of a line each, the latest first.</summary>
public sealed class CacheMgr
{
    private const int _longest = 10;

    /// <param name="FileName">With a slash before it.</param>
    public IReadOnlyList<string> GetCacheList(string FileName)
    {
        if (File.Exists(Folders.Data + FileName))
        {
            return File.ReadAllLines(Folders.Data + FileName);
        }
        SaveCacheList(FileName, []);
        return [];
    }

    /// <summary>What can't be written is forgotten with the game's end.</summary>
    public void SaveCacheList(string FileName, IEnumerable<string> lines)
    {
        try
        {
            SafeFile.Write(Folders.Data + FileName, Encoding.UTF8.GetBytes(string.Concat(lines.Take(_longest).Select(static line => $"{line}\n"))));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} can't be written: {error.Message}");
        }
    }

    /// <summary>Offers the remembered values, and gives the latest, or "".</summary>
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

    /// <summary>Remembers a value as the latest, as often as it stands there.</summary>
    public void SaveDropDown(string FileName, Dropdown aDropdown, string NewValue) =>
        SaveCacheList(FileName, [.. aDropdown.Options.Where(value => value == NewValue).DefaultIfEmpty(NewValue), .. aDropdown.Options.Where(value => value != NewValue)]);
}
