namespace Vantor.SDK;

/// <summary>The servers of a service, in the order in which they are tried. One that has answered stays the only one.</summary>
/// <param name="persistentFileName">The beginning of its keys in the settings.</param>
internal sealed class ServerListModel(string persistentFileName)
{
    private string _pickPrefix = "";

    /// <summary>Each begins with its scheme and has no slash at its end. Empty if the build's own servers are meant.</summary>
    public IReadOnlyList<string> Sal { get; set; } = [];

    public SALRuleMode SalRuleMode { get; set; }

    /// <summary>Which revision of the list this is. Null if it doesn't say so.</summary>
    public string? UpdatedAt { get; set; }

    private string PickKey => persistentFileName + "_pick_prefix";

    private string ModeKey => persistentFileName + "_sal_rule_mode";

    private string UpdatedKey => persistentFileName + "_updated_at";

    /// <summary>For the log.</summary>
    public override string ToString() => $"salRuleMode:{SalRuleMode}\nsal:{ArraysHelper.ToString(Sal)}\npersistentFileName:{persistentFileName}";

    /// <summary>In the order in which they are to be tried.</summary>
    public IReadOnlyList<string> GetPickPrefix()
    {
        var prefixes = _pickPrefix != "" ? [_pickPrefix] : InOrder();
        foreach (var prefix in prefixes)
        {
            UniformLogger.Info("VantorServerListModel", $"getPickPrefix:{prefix}");
        }
        return prefixes;
    }

    public void SetPickPrefix(string prefix)
    {
        _pickPrefix = prefix;
        if (SalRuleMode == SALRuleMode.PickOver)
        {
            UpdatePersistentInfo(prefix, nameof(SALRuleMode.PickOver), UpdatedAt ?? "");
        }
        else if (LocalStorage.ReadString(ModeKey) == nameof(SALRuleMode.PickOver))
        {
            UpdatePersistentInfo("", "", "");
        }
    }

    /// <summary>The one that answered in an earlier run comes first, if the list is still the same.</summary>
    private IReadOnlyList<string> InOrder()
    {
        var first = SalRuleMode == SALRuleMode.PickOver && LocalStorage.ReadString(UpdatedKey) == UpdatedAt ? Sal.ToList().IndexOf(LocalStorage.ReadString(PickKey)) : 0;
        return first <= 0 ? Sal : [.. Sal.Skip(first), .. Sal.Take(first)];
    }

    private void UpdatePersistentInfo(string pick, string mode, string updatedAt)
    {
        LocalStorage.WriteString(PickKey, pick);
        LocalStorage.WriteString(ModeKey, mode);
        LocalStorage.WriteString(UpdatedKey, updatedAt);
    }
}
