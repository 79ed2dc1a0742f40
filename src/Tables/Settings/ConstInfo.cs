namespace Vantor.Data.Scheme.Info;

/// <summary>Special values for lists of rewards.</summary>
public static class ConstInfo
{
    /// <summary>Stands for points of the activity pass in a list of rewards, in place of a resource type.</summary>
    public const int BattlePassPoint = 9998;
}
