namespace Vantor.SDK;

/// <summary>Who plays, for services that are told so. Empty before anybody has signed in.</summary>
internal static class AccountDefaultCompactProxy
{
    public static string GetVantorId => VantorSession.currentSession?.VantorID ?? "";

    public static string GetAccessKey => VantorSession.currentSession?.AccessKey ?? "";
}
