namespace Vantor.SDK;

/// <summary>
/// Whether the player has agreed that more is sent about him than it takes to sign in. Events, reports and messages to a closed game
/// need it; what comes before is dropped.
/// </summary>
public static class Consent
{
    public static bool IsGiven
    {
        get => LocalStorage.ReadBoolean(Key);
        internal set
        {
            LocalStorage.WriteBoolean(Key, value);
            if (!value)
            {
                EventHub.SharedInstance.Clear();
            }
        }
    }

    private static string Key => $"vantor.sdk.agreement.consent._{VantorConfigurationManager.Configuration.GameId}_{AccountDefaultCompactProxy.GetVantorId}";
}
