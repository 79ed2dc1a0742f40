namespace Vantor.Battle.Components.Events;

/// <summary>An action that moves the camera to an entity.</summary>
public struct Struct_CamGazeTo : IBattleAction
{
    public int targetMarkID;
    public float gazeTime;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_CamGazeTo : CompEvent<Struct_CamGazeTo>;

public sealed class TriggerData_CamGazeTo(int id, int beginFps, int endFps, Struct_CamGazeTo data)
    : TriggerData<CompEvent_CamGazeTo, Struct_CamGazeTo>(E_Action.CamGazeTo, id, beginFps, endFps, data);
