namespace Vantor.Battle.Animations;

/// <summary>How an actor walks. The numbers are those of the animation table.</summary>
public enum MoveModuleType
{
    Base,
}

public static class MoveModuleTypeExtension
{
    /// <summary>For developers.</summary>
    public static string GetDescribe(this MoveModuleType _) => "基础Move类型";
}
