namespace Vantor.Battle.Define;

/// <summary>What an entity is doing.</summary>
public enum E_AnimState
{
    Idle,
    Move,
    /// <summary>Reacts to being hit.</summary>
    Hit,
    /// <summary>Attacks, with a basic attack or a skill.</summary>
    Skill,
    Die,
    /// <summary>Interrupted during an attack, for example by a stun. Despite the name, other buffs don't lead to this state.</summary>
    Buff,
}
