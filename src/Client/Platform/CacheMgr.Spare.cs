namespace Vantor.UI.Login;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class CacheMgr
{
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

    /// <summary>Saves the entries of a dropdown with the new value first.</summary>
    public void SaveDropDown(string FileName, Dropdown aDropdown, string NewValue) =>
        SaveCacheList(FileName, [.. aDropdown.Options.Where(value => value == NewValue).DefaultIfEmpty(NewValue), .. aDropdown.Options.Where(value => value != NewValue)]);
}
