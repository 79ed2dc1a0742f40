using System.Security.Cryptography;

namespace Vantor.LocalServices;

/// <summary>
/// The maker's web services for accounts: the gateway, where each request is signed, the configuration, the event streams, and
/// the pages that open in a browser.
/// </summary>
public sealed class AccountServices : IDisposable
{
    /// <summary>Part of an address where nothing is signed, so that no page in a browser can ask there.</summary>
    private readonly string _key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    private readonly WebServer _services;
    private readonly WebServer _pages;

    internal AccountServices(Action<string> log)
    {
        _services = new WebServer(static _ => WebAnswer.Missing, log);
        _pages = new WebServer(static _ => WebAnswer.Missing, log);
    }

    /// <summary>The gateway, in front of paths like "/ums/member/guest".</summary>
    public string Address => _services.Address;

    /// <summary>In front of "/appconf/..." and "/appdist/...".</summary>
    public string ConfigAddress => $"{_services.Address}/{_key}";

    /// <summary>Where event streams end.</summary>
    public string EventAddress => $"{_services.Address}/streams";

    /// <summary>In front of "/game/forum/..." and "/game/service/...".</summary>
    public string PagesAddress => _pages.Address;

    public void Dispose()
    {
        _services.Dispose();
        _pages.Dispose();
    }
}
