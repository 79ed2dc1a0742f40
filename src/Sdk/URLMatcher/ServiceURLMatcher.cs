namespace Vantor.SDK;

/// <summary>Base class of the classes that provide the address of a web service.</summary>
internal abstract class ServiceURLMatcher(ServiceURLMatcherContext context)
{
    protected ServiceURLMatcherContext Context => context;

    protected static VantorConfigurationProvider Game => VantorConfigurationManager.Configuration.Game;

    /// <summary>Returns the scheme and the host; empty if the game's settings name no server.</summary>
    public abstract string URL();

    /// <param name="uri">Path with a slash at the beginning.</param>
    public string URLWithURI(string uri) => URL() + uri;

    /// <summary>Returns the main domain of the publisher, which all its brands ("families") share.</summary>
    protected virtual string FamilyRootDomain() => Game.Domains.FirstOrDefault("");

    /// <summary>Replaces {0} in an address with the domain that the publisher's brands ("families") share.</summary>
    /// <param name="template">The address. Without {0}, it is returned as it is.</param>
    protected string FamilyBasedURLWithTemplate(string template) => template.Replace("{0}", FamilyRootDomain());
}
