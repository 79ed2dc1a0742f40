namespace Vantor.Battle.Define;

/// <summary>What an entity is doing.</summary>
public enum E_AnimState
{
    Idle,
    Move,
    /// <summary>Reacts to being hit.</summary>
    Hit,
    Skill,
    Die,
    /// <summary>Suffering from a harmful buff, such as a stun, or interrupted.</summary>
    Buff,
}
