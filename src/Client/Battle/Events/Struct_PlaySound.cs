namespace Vantor.Battle.Components.Events;

/// <summary>An action that plays a sound.</summary>
public struct Struct_PlaySound : IBattleAction
{
    public int markID;
    public int soundID;
    public bool is3D;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_PlaySound : CompEvent<Struct_PlaySound>;

public sealed class TriggerData_PlaySound(int id, int beginFps, int endFps, Struct_PlaySound data)
    : TriggerData<CompEvent_PlaySound, Struct_PlaySound>(E_Action.Sound, id, beginFps, endFps, data);
