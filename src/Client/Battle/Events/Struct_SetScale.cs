namespace Vantor.Battle.Components.Events;

/// <summary>An action that changes the size of an entity.</summary>
public struct Struct_SetScale : IBattleAction
{
    public E_ScaleType eFunction;
    public int markID;
    public int referMarkID;
    public string? referPath;
    public Vector3 scale;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_SetScale : CompEvent<Struct_SetScale>;

public sealed class TriggerData_SetScale(int id, int beginFps, int endFps, Struct_SetScale data)
    : TriggerData<CompEvent_SetScale, Struct_SetScale>(E_Action.SetScale, id, beginFps, endFps, data);
