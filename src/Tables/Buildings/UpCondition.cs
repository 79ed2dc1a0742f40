namespace Vantor.Data.Scheme.Info;

/// <summary>The buildings that an island must have before a building can be upgraded.</summary>
public sealed class UpCondition
{
    /// <summary>The required levels, counted from 0, keyed by building id.</summary>
    public Dictionary<int, int> ConditionDic;
}
