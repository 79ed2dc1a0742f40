using System.Text;

namespace Vantor.SDK;

/// <summary>Where keys and ids may go.</summary>
public static class ServiceAddress
{
    /// <summary>Nobody on the way can read along: it is enciphered, or doesn't leave this machine.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    /// <summary>
    /// For addresses that a document names, which may have been changed on its way: they must be the maker's own besides, and written in
    /// plain letters.
    /// </summary>
    public static bool IsTrusted(string address) => IsSafe(address) && new Uri(address) is var uri &&
        (uri.IsLoopback || (Ascii.IsValid(uri.Host) && VantorConfigurationManager.Configuration.Game.Domains.Any(domain => $".{uri.Host}".EndsWith($".{domain}", StringComparison.OrdinalIgnoreCase))));
}
