namespace Vantor.SDK;

/// <summary>Account id and access key of the current session; empty until the player has signed in.</summary>
internal static class AccountDefaultCompactProxy
{
    /// <summary>Id of the account; empty until the player has signed in.</summary>
    public static string GetVantorId => VantorSession.currentSession?.VantorID ?? "";

    /// <summary>Access key of the session; empty until the player has signed in.</summary>
    public static string GetAccessKey => VantorSession.currentSession?.AccessKey ?? "";
}
