namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows a melee attack, with one effect at the attacker and one at the target.</summary>
public struct Struct_MeleeAtk : IBattleAction
{
    /// <summary>Id of the attacking entity in the battle.</summary>
    public int castMarkID;

    /// <summary>Table id of the effect at the attacker; 0 for none.</summary>
    public int castTblID;

    /// <summary>The point of the attacker's model at which the effect appears.</summary>
    public E_HangPoint castHangPoint;

    /// <summary>Seconds until the effect at the attacker disappears.</summary>
    public float castDestroyTime;

    /// <summary>Whether the effect moves along with the attacker.</summary>
    public bool castIsHang;

    /// <summary>Seconds until the blow lands.</summary>
    public float duration;

    /// <summary>Id of the entity that is attacked.</summary>
    public int recMarkID;

    /// <summary>Table id of the effect at the target; 0 for none.</summary>
    public int recTblID;

    /// <summary>The point of the target's model at which the blow is aimed. The effect appears where the blow meets the body.</summary>
    public E_HangPoint recHangPoint;

    /// <summary>Seconds from the blow until the effect at the target disappears.</summary>
    public float recDestroyTime;

    /// <summary>Whether the effect moves along with the target.</summary>
    public bool recIsHang;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_MeleeAtk"/> actions that begin together.</summary>
public sealed class CompEvent_MeleeAtk : CompEvent<Struct_MeleeAtk>;
