namespace Vantor.Data.Scheme.Info;

/// <summary>The buildings that an island must have before a building can be upgraded.</summary>
public sealed class UpCondition
{
    /// <summary>The required levels, keyed by building id. The lowest level is 0.</summary>
    public Dictionary<int, int> ConditionDic;
}
