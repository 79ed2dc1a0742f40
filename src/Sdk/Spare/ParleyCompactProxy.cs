namespace Vantor.SDK;

/// <summary>Identifies the player for Parley, the publisher's help desk on phones. Can be called on any thread.</summary>
/// <param name="session">The player's session; null before the login.</param>
public sealed class ParleyCompactProxy(VantorSession? session, string gameId, string ssoToken)
{
    private volatile string _ssoToken = ssoToken;

    public string? GetVantorID() => session?.VantorID;

    public string GetGameId() => gameId;

    public string GetSSOTokenForWeb() => _ssoToken;

    public void SetSSToken(string token) => _ssoToken = token;
}
