using System.Text;

namespace Vantor.SDK;

/// <summary>Checks whether keys and ids may be sent to an address.</summary>
public static class ServiceAddress
{
    /// <summary>Whether others can't read what is sent to this address, because it uses https or is on this device.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    /// <summary>Whether an address in a downloaded document can be used, although the document may have been tampered with.</summary>
    public static bool IsTrusted(string address) => IsSafe(address) && new Uri(address) is var uri &&
        // Requests to some hosts with non-ASCII characters would throw an exception.
        (uri.IsLoopback || (Ascii.IsValid(uri.Host) && VantorConfigurationManager.Configuration.Game.Domains.Any(domain => IsInDomain(uri.Host, domain))));

    private static bool IsInDomain(string host, string domain) => $".{host}".EndsWith($".{domain}", StringComparison.OrdinalIgnoreCase);
}
