namespace Vantor.UI.Login;

/// <summary>Short lists of what was chosen before: text files of a line each, the latest first.</summary>
public sealed class CacheMgr
{
    private const int _longest = 10;

    /// <param name="FileName">With a slash before it.</param>
    public IReadOnlyList<string> GetCacheList(string FileName) => File.ReadAllLines(Make(FileName));

    public void SaveCacheList(string FileName, IEnumerable<string> lines) => File.WriteAllLines(Make(FileName), lines.Take(_longest));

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

    /// <summary>Remembers a value as the latest.</summary>
    public void SaveDropDown(string FileName, Dropdown aDropdown, string NewValue) =>
        SaveCacheList(FileName, [NewValue, .. aDropdown.Options.Where(value => value != NewValue)]);

    private static string Make(string fileName)
    {
        var path = Folders.Data + fileName;
        if (!File.Exists(path))
        {
            Directory.CreateDirectory(Folders.Data);
            File.WriteAllText(path, "");
        }
        return path;
    }
}
