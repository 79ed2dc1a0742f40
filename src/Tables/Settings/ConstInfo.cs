namespace Vantor.Data.Scheme.Info;

/// <summary>Marks points of the battle pass where rewards are listed, in place of a resource type.</summary>
public static class ConstInfo
{
    /// <summary>Resource type of pass points in reward lists.</summary>
    public const int BattlePassPoint = 9998;
}
