namespace Vantor.SDK;

/// <summary>The servers for one path, in the order in which they were to be tried when it was made.</summary>
/// <param name="name">What the log calls the list.</param>
internal abstract class ServiceURLBuilder(RuleType type, string name, IReadOnlyList<string> prefixes, string path)
{
    public string Path => path;

    /// <summary>Those of the build if nothing else is known.</summary>
    public IReadOnlyList<string> GetPrefixes()
    {
        if (prefixes.Count > 0)
        {
            return prefixes;
        }
        BusinessFlowLogHelper.Logw(name, "Use Default Prefixes.");
        return VantorConfigurationManager.Configuration.Game.ServiceAddresses;
    }

    /// <summary>This one has answered: those who ask later go to it at once.</summary>
    public void SetPickPrefix(string prefix) => ServiceURLBuilderManager.SharedInstance.SetPickPrefix(type, prefix);
}
