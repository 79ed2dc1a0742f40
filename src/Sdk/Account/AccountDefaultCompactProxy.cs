namespace Vantor.SDK;

/// <summary>Account id and access key of the current session; empty until the player has signed in.</summary>
internal static class AccountDefaultCompactProxy
{
    public static string GetVantorId => VantorSession.currentSession?.VantorID ?? "";

    public static string GetAccessKey => VantorSession.currentSession?.AccessKey ?? "";
}
