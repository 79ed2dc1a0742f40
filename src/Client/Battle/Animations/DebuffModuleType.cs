namespace Vantor.Battle.Animations;

/// <summary>How an actor suffers. The numbers are those of the animation table.</summary>
public enum DebuffModuleType
{
    Base,
}

public static class DebuffModuleTypeExtension
{
    /// <summary>For developers.</summary>
    public static string GetDescribe(this DebuffModuleType _) => "基础Buff类型";
}
