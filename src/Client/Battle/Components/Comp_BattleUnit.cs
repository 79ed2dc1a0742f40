namespace Vantor.Battle.Components;

/// <summary>Someone or something that fights.</summary>
public sealed class Comp_BattleUnit : IAutoReset
{
    /// <summary>A hero's or a building's kind, by its table; -1 for none.</summary>
    public int eSubType;

    public void Reset() => eSubType = -1;
}
