namespace Vantor.SDK;

/// <summary>Tells a phone's help desk who asks, on whatever thread it wants to know.</summary>
/// <param name="session">Null if nobody has signed in.</param>
public sealed class ParleyCompactProxy(VantorSession? session, string gameId, string ssoToken)
{
    private volatile string _ssoToken = ssoToken;

    public string? GetVantorID() => session?.VantorID;

    public string GetGameId() => gameId;

    public string GetSSOTokenForWeb() => _ssoToken;

    public void SetSSToken(string token) => _ssoToken = token;
}
