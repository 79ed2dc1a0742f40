namespace Vantor.Data.Scheme.Info;

/// <summary>The levels that other kinds of buildings must have before a building can be upgraded.</summary>
public sealed class UpCondition
{
    /// <summary>The required levels, keyed by building id. On a player's island they are counted from 0, on a guild's territory from 1.</summary>
    public Dictionary<int, int> ConditionDic;
}
