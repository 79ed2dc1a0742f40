namespace Vantor.Data.Scheme.Info;

/// <summary>What must stand before a building can be raised.</summary>
public sealed class UpCondition
{
    /// <summary>By building id: the level that it must have, from 0.</summary>
    public Dictionary<int, int> ConditionDic;
}
