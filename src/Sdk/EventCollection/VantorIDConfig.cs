namespace Vantor.SDK;

/// <summary>Accounts that have a strategy of their own.</summary>
internal sealed record VantorIDConfig(IReadOnlyList<string> VantorIDs, EventStrategyConfig Config)
{
    public override string ToString() => $"{Config.Name}{{ {Config.Values}, VantorIDs={ArraysHelper.ToString(VantorIDs)}}}";

    /// <param name="usual">For everybody else.</param>
    /// <returns>The one for who plays now.</returns>
    public EventStrategyConfig GetStrategy(EventStrategyConfig usual) => VantorIDs.Contains(AccountDefaultCompactProxy.GetVantorId) ? Config : usual;
}
