namespace Vantor.SDK;

/// <summary>
/// The player's consent to send more data than signing in requires. Without consent, statistics wait on the device, and reports, logs and
/// requests for push messages aren't sent. After a withdrawal, no statistics are recorded either.
/// </summary>
public static class Consent
{
    /// <summary>Whether the current player has consented to send more data than signing in requires.</summary>
    public static bool IsGiven
    {
        get => !IsWithdrawn && LocalStorage.ReadBoolean("vantor.sdk.agreement.consent." + KeySuffix);
        internal set
        {
            LocalStorage.WriteBoolean("vantor.sdk.agreement.consent." + KeySuffix, value);
            if (value)
            {
                LocalStorage.WriteBoolean(WithdrawalKey(VantorSession.currentSession), false);
                EventHub.SharedInstance.FlushIfDue();
            }
        }
    }

    /// <summary>Whether the current player has withdrawn the consent, and not given it again, in any language: each can have its own game id.</summary>
    internal static bool IsWithdrawn => LocalStorage.ReadBoolean(WithdrawalKey(VantorSession.currentSession));

    /// <summary>When the service last confirmed the player's consent, in seconds since 1970; 0 if never, or after a withdrawal.</summary>
    internal static long ConsentTime
    {
        get => IsWithdrawn ? 0 : LocalStorage.ReadLong("vantor.sdk.agreement.last.signing.timestamp." + KeySuffix);
        set => LocalStorage.WriteLong("vantor.sdk.agreement.last.signing.timestamp." + KeySuffix, value);
    }

    private static string KeySuffix => $"_{VantorConfigurationManager.Configuration.GameId}_{AccountDefaultCompactProxy.GetVantorId}";

    /// <summary>Stores the player's decision after the service has confirmed it.</summary>
    /// <param name="session">Session of the player who has decided. Nothing is stored if another session has become the current one.</param>
    internal static void SaveDecision(VantorSession? session, bool hasAgreed)
    {
        if (session == VantorSession.currentSession)
        {
            ConsentTime = hasAgreed ? DateTimeHelper.GetNowTimeStamp() : 0;
            IsGiven = hasAgreed;
        }
    }

    /// <summary>Stores that the player has withdrawn the consent, and deletes the statistics that haven't been sent yet.</summary>
    /// <param name="session">Session of the player who has decided. The game may have restarted since, with another session.</param>
    internal static void Withdraw(VantorSession? session)
    {
        SaveDecision(session, hasAgreed: false);
        LocalStorage.WriteBoolean(WithdrawalKey(session), true);
        if (IsWithdrawn) // otherwise, another player has signed in
        {
            EventHub.SharedInstance.Clear();
        }
    }

    private static string WithdrawalKey(VantorSession? session) => "vantor.sdk.agreement.withdrawn." + session?.VantorID;
}
