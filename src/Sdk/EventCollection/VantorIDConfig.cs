namespace Vantor.SDK;

/// <summary>Accounts that have their own settings for events.</summary>
internal sealed record VantorIDConfig(IReadOnlyList<string> VantorIDs, EventStrategyConfig Config)
{
    public override string ToString() => $"{Config.Name}{{ {Config.Values}, VantorIDs={ArraysHelper.ToString(VantorIDs)}}}";

    /// <summary>Returns the settings for the current player.</summary>
    /// <param name="usual">Settings for all other accounts.</param>
    public EventStrategyConfig GetStrategy(EventStrategyConfig usual) => VantorIDs.Contains(AccountDefaultCompactProxy.GetVantorId) ? Config : usual;
}
