using BattleServerMsg;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that the player carries out, such as sending a hero onto the field.</summary>
public struct Struct_Operation : IBattleAction
{
    public int markID;
    public PLAYER_ACTION_TYPE eOpType;
    public E_OpCount eOpCnt;
    public Vector3[]? pos;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Operation : CompEvent<Struct_Operation>;
