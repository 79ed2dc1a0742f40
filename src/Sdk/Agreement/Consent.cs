namespace Vantor.SDK;

/// <summary>
/// Whether the player has agreed that more is sent about him than it takes to sign in. Events wait for it on the device; reports, logs
/// and messages to a closed game are dropped without it.
/// </summary>
public static class Consent
{
    public static bool IsGiven
    {
        get => LocalStorage.ReadBoolean("vantor.sdk.agreement.consent." + Owner);
        internal set
        {
            LocalStorage.WriteBoolean("vantor.sdk.agreement.consent." + Owner, value);
            if (value)
            {
                EventHub.SharedInstance.FlushIfDue();
            }
        }
    }

    /// <summary>When the account has last signed, or was known to have done so; 0 once that is taken back.</summary>
    internal static long LastSigning
    {
        get => LocalStorage.ReadLong("vantor.sdk.agreement.last.signing.timestamp." + Owner);
        set => LocalStorage.WriteLong("vantor.sdk.agreement.last.signing.timestamp." + Owner, value);
    }

    private static string Owner => $"_{VantorConfigurationManager.Configuration.GameId}_{AccountDefaultCompactProxy.GetVantorId}";

    /// <summary>The service knows now what the player wants.</summary>
    /// <param name="session">Whose wish it was. Another player may have signed in since.</param>
    internal static void Remember(VantorSession? session, bool hasAgreed)
    {
        if (session == VantorSession.currentSession)
        {
            LastSigning = hasAgreed ? DateTimeHelper.GetNowTimeStamp() : 0;
            IsGiven = hasAgreed;
        }
    }

    /// <summary>The player has taken it back: what was kept of him never leaves the device.</summary>
    /// <inheritdoc cref="Remember"/>
    internal static void TakeBack(VantorSession? session)
    {
        Remember(session, hasAgreed: false);
        if (session == VantorSession.currentSession)
        {
            EventHub.SharedInstance.Clear();
        }
    }
}
