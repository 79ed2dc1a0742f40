namespace Vantor.SDK;

/// <summary>Accounts with their own settings for statistics events: which events are recorded, and when they are sent.</summary>
internal sealed record VantorIDConfig(IReadOnlyList<string> VantorIDs, EventStrategyConfig Config)
{
    public override string ToString() => $"{Config.Name}{{ {Config.Values}, VantorIDs={ArraysHelper.ToString(VantorIDs)}}}";

    /// <summary>Returns the settings for the current player.</summary>
    /// <param name="defaultConfig">Settings for all other accounts.</param>
    public EventStrategyConfig GetStrategy(EventStrategyConfig defaultConfig) => VantorIDs.Contains(AccountDefaultCompactProxy.GetVantorId) ? Config : defaultConfig;
}
