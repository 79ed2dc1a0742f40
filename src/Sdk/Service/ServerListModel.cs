namespace Vantor.SDK;

/// <summary>
/// The servers of a service, in the order in which they are tried. After a server has answered, HTTP clients that are created later only use
/// this server.
/// </summary>
/// <param name="persistentFileName">Not a file: the prefix of the keys under which <see cref="LocalStorage"/> stores the server that last answered.</param>
internal sealed class ServerListModel(string persistentFileName)
{
    /// <summary>The server that has answered; empty until then.</summary>
    private string _respondingServer = "";

    /// <summary>The list of server addresses (SAL), with their scheme, but without a slash at the end. Can be empty.</summary>
    public IReadOnlyList<string> Sal { get; set; } = [];

    /// <summary>Whether the game, when it starts, first tries the server that last answered (PickOver), or the first of the list.</summary>
    public SALRuleMode SalRuleMode { get; set; }

    /// <summary>Version of the list; null if it is unknown. Only used in PickOver mode.</summary>
    public string? UpdatedAt { get; set; }

    private string PickKey => persistentFileName + "_pick_prefix";

    private string ModeKey => persistentFileName + "_sal_rule_mode";

    private string UpdatedKey => persistentFileName + "_updated_at";

    /// <summary>Returns the list for the log.</summary>
    public override string ToString() => $"salRuleMode:{SalRuleMode}\nsal:{ArraysHelper.ToString(Sal)}\npersistentFileName:{persistentFileName}";

    /// <summary>Returns the servers in the order in which they are tried.</summary>
    public IReadOnlyList<string> GetPickPrefix()
    {
        var servers = _respondingServer != "" ? [_respondingServer] : SortServers();
        foreach (var server in servers)
        {
            UniformLogger.Info("VantorServerListModel", $"getPickPrefix:{server}");
        }
        return servers;
    }

    /// <summary>Stores the server that has answered. In PickOver mode, this server is tried first at the next start, unless the list has a new version.</summary>
    /// <param name="prefix">Address of the server.</param>
    public void SetPickPrefix(string prefix)
    {
        _respondingServer = prefix;
        if (SalRuleMode == SALRuleMode.PickOver)
        {
            UpdatePersistentInfo(prefix, nameof(SALRuleMode.PickOver), UpdatedAt ?? "");
        }
        else if (LocalStorage.ReadString(ModeKey) == nameof(SALRuleMode.PickOver))
        {
            UpdatePersistentInfo("", "", "");
        }
    }

    /// <summary>Returns the list. In PickOver mode, the server that last answered comes first, unless the list has a new version.</summary>
    private IReadOnlyList<string> SortServers()
    {
        var beginsWithLastServer = SalRuleMode == SALRuleMode.PickOver && LocalStorage.ReadString(UpdatedKey) == UpdatedAt;
        var first = beginsWithLastServer ? Sal.ToList().IndexOf(LocalStorage.ReadString(PickKey)) : 0;
        return first <= 0 ? Sal : [.. Sal.Skip(first), .. Sal.Take(first)];
    }

    private void UpdatePersistentInfo(string pick, string mode, string updatedAt)
    {
        LocalStorage.WriteString(PickKey, pick);
        LocalStorage.WriteString(ModeKey, mode);
        LocalStorage.WriteString(UpdatedKey, updatedAt);
    }
}
