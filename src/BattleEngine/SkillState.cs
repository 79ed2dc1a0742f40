namespace Vantor.BattleEngine;

/// <summary>A skill of one unit, with its cooldown.</summary>
internal sealed class SkillState(Skill skill)
{
    public readonly Skill Skill = skill;

    /// <summary>Milliseconds until the skill can be used again.</summary>
    public int CoolDown { get; set; } = skill.Arg.initialCooldown;

    /// <summary>Whether the skill is a basic attack, which needs no energy.</summary>
    public bool IsBasic => Skill.Arg.skillType == Skill.Basic;
}
