namespace Vantor.Battle.Components.Events;

/// <summary>An action that moves the camera to an entity.</summary>
public struct Struct_CamGazeTo : IBattleAction
{
    /// <summary>Id of the entity to which the camera moves.</summary>
    public int targetMarkID;

    /// <summary>Duration of the movement in seconds.</summary>
    public float gazeTime;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_CamGazeTo"/> actions that begin together.</summary>
public sealed class CompEvent_CamGazeTo : CompEvent<Struct_CamGazeTo>;

/// <summary>A <see cref="Struct_CamGazeTo"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Not used.</param>
public sealed class TriggerData_CamGazeTo(int id, int beginFps, int endFps, Struct_CamGazeTo data)
    : TriggerData<CompEvent_CamGazeTo, Struct_CamGazeTo>(E_Action.CamGazeTo, id, beginFps, endFps, data);
