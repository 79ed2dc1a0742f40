namespace Vantor.Data.Scheme.Info;

/// <summary>The levels that other kinds of buildings must have before a building can be upgraded.</summary>
public sealed class UpCondition
{
    /// <summary>The required levels, keyed by building id. For a player's island, 0 stands for the first level; for a guild's territory, 1.</summary>
    public Dictionary<int, int> ConditionDic;
}
