namespace Vantor.Battle.Define;

/// <summary>What an actor is doing.</summary>
public enum E_AnimState
{
    Idle,
    Move,
    Hit,
    Skill,
    Die,
    Buff,
}
