namespace Vantor.SDK;

/// <summary>Where one of the maker's services is.</summary>
internal abstract class ServiceURLMatcher(ServiceURLMatcherContext context)
{
    protected ServiceURLMatcherContext Context => context;

    protected static VantorConfigurationProvider Game => VantorConfigurationManager.Configuration.Game;

    /// <summary>Scheme and host. Empty if the build names none.</summary>
    public abstract string URL();

    /// <param name="uri">With its slash.</param>
    public string URLWithURI(string uri) => URL() + uri;

    /// <summary>The maker's main domain. A service for which a brand has one of its own says so.</summary>
    protected virtual string FamilyRootDomain() => Game.Domains.FirstOrDefault("");

    /// <param name="template">{0} stands for the domain. Without it, it is an address already.</param>
    protected string FamilyBasedURLWithTemplate(string template) => template.Replace("{0}", FamilyRootDomain());
}
