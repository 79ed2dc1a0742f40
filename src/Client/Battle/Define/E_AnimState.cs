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
    /// <summary>Has been interrupted, for example by a stun. Most buffs don't cause this state.</summary>
    Buff,
}
