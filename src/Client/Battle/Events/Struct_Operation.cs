using BattleServerMsg;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that the player carries out, such as sending a hero onto the field.</summary>
public struct Struct_Operation : IBattleAction
{
    /// <summary>Army id of the hero whom the player sends; for a spell, its skill id.</summary>
    public int markID;

    public PLAYER_ACTION_TYPE eOpType;

    /// <summary>Whether the action has one position or two.</summary>
    public E_OpCount eOpCnt;

    /// <summary>Positions on the field: the target, or the start of the action and then its target.</summary>
    public Vector3[]? pos;

    /// <summary>Despite its name, only called when the action has failed.</summary>
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Operation"/> actions that begin together.</summary>
public sealed class CompEvent_Operation : CompEvent<Struct_Operation>;
