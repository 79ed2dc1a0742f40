namespace Vantor.Battle.Widgets;

/// <summary>Defines the look, the size and the animation of the numbers that rise from entities when they are hit or healed.</summary>
public static class E_NumAnimTypeExtension
{
    /// <summary>Returns the look of the digits.</summary>
    public static ShowType GetShowType(this E_NumAnimType type) => type switch
    {
        E_NumAnimType.Treatment => ShowType.Treatment,
        E_NumAnimType.Skill => ShowType.Skill,
        E_NumAnimType.Miss => ShowType.Miss,
        E_NumAnimType.Common => ShowType.Common,
        E_NumAnimType.Loss or E_NumAnimType.SkillLoss => ShowType.Loss,
        _ => ShowType.Crit,
    };

    /// <summary>Returns the number's scale at the end of its animation.</summary>
    public static float GetSize(this E_NumAnimType type) => type switch
    {
        E_NumAnimType.Crit => 1.2f,
        E_NumAnimType.Skill or E_NumAnimType.SkillLoss => 1.05f,
        E_NumAnimType.Treatment => 1,
        E_NumAnimType.Miss => 0.9f,
        _ => 0.78f,
    };

    /// <summary>Returns the trigger that starts this animation in the number's animator.</summary>
    public static string GetTrigger(this E_NumAnimType type) => type switch
    {
        E_NumAnimType.Crit => "_crit",
        E_NumAnimType.Treatment => "_treatment",
        E_NumAnimType.Skill or E_NumAnimType.SkillLoss => "_skill",
        E_NumAnimType.Miss => "_miss",
        _ => "_common",
    };
}
