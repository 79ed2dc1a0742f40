namespace Vantor.SDK;

/// <summary>The path of a service, and its servers in the order in which they are tried. Despite its name, this class builds no URLs.</summary>
/// <param name="type">The list in the app configuration from which the servers come.</param>
/// <param name="name">Name of the list in the log.</param>
/// <param name="prefixes">Addresses of the servers; empty to use <see cref="VantorConfigurationProvider.ServiceAddresses"/>.</param>
internal abstract class ServiceURLBuilder(RuleType type, string name, IReadOnlyList<string> prefixes, string path)
{
    public string Path => path;

    /// <summary>Returns the servers; <see cref="VantorConfigurationProvider.ServiceAddresses"/> if the app configuration has none.</summary>
    public IReadOnlyList<string> GetPrefixes()
    {
        if (prefixes.Count > 0)
        {
            return prefixes;
        }
        BusinessFlowLogHelper.Logw(name, "Use Default Prefixes.");
        return VantorConfigurationManager.Configuration.Game.ServiceAddresses;
    }

    /// <summary>Stores which server has answered, so that HTTP clients that are created later only use this server.</summary>
    public void SetPickPrefix(string prefix) => ServiceURLBuilderManager.SharedInstance.SetPickPrefix(type, prefix);
}
