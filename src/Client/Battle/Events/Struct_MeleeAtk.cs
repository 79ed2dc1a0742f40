namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows a melee attack, with one effect at the attacker and one at the target.</summary>
public struct Struct_MeleeAtk : IBattleAction
{
    public int castMarkID;
    public int castTblID;
    public E_HangPoint castHangPoint;
    public float castDestroyTime;
    public bool castIsHang;
    public float duration;
    public int recMarkID;
    public int recTblID;
    public E_HangPoint recHangPoint;
    public float recDestroyTime;
    public bool recIsHang;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_MeleeAtk : CompEvent<Struct_MeleeAtk>;

public sealed class TriggerData_MeleeAtk(int id, int beginFps, int endFps, Struct_MeleeAtk data)
    : TriggerData<CompEvent_MeleeAtk, Struct_MeleeAtk>(E_Action.MeleeAtk, id, beginFps, endFps, data);
