namespace Vantor.Battle.Components.Events;

/// <summary>An action that reports the total and the lost health of both sides. Not used yet.</summary>
public struct Struct_RefreshPlayerHP : IBattleAction
{
    /// <summary>Total health of the attackers.</summary>
    public float totalAtkHp;

    /// <summary>Total health of the defenders.</summary>
    public float totalDefHp;

    /// <summary>Health that the attackers have lost.</summary>
    public float reduceAtkHp;

    /// <summary>Health that the defenders have lost.</summary>
    public float reducecDefHp;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_RefreshPlayerHP"/> actions that begin together.</summary>
public sealed class CompEvent_RefreshPlayerHP : CompEvent<Struct_RefreshPlayerHP>;
