namespace Vantor.SDK;

/// <summary>The servers of a service, in the order in which they are tried. One that has answered stays the only one.</summary>
/// <param name="name">The beginning of its keys in the settings.</param>
/// <param name="known">Asked at each use.</param>
/// <param name="isPickOver">The next run begins with the server that has answered in this one.</param>
/// <param name="updatedAt">Which revision of the list this is. Null if it doesn't say so.</param>
internal sealed class ServerListModel(string name, Func<IReadOnlyList<string>> known, bool isPickOver = false, string? updatedAt = null)
{
    private const string _pickOver = "PickOver";

    private readonly string _pickKey = name + "_pick_prefix";
    private readonly string _modeKey = name + "_sal_rule_mode";
    private readonly string _updatedKey = name + "_updated_at";
    private string _pick = "";

    public IReadOnlyList<string> GetPickPrefix()
    {
        var prefixes = known();
        if (prefixes.Contains(_pick))
        {
            return [_pick];
        }
        var first = isPickOver && LocalStorage.ReadString(_updatedKey) == updatedAt ? prefixes.ToList().IndexOf(LocalStorage.ReadString(_pickKey)) : 0;
        return first <= 0 ? prefixes : [.. prefixes.Skip(first), .. prefixes.Take(first)];
    }

    public void SetPickPrefix(string prefix)
    {
        _pick = prefix;
        if (isPickOver)
        {
            Remember(prefix, _pickOver, updatedAt ?? "");
        }
        else if (LocalStorage.ReadString(_modeKey) == _pickOver)
        {
            Remember("", "", "");
        }
    }

    private void Remember(string pick, string mode, string updated)
    {
        LocalStorage.WriteString(_pickKey, pick);
        LocalStorage.WriteString(_modeKey, mode);
        LocalStorage.WriteString(_updatedKey, updated);
    }
}
