namespace Vantor.Battle.Components.Events;

/// <summary>An action that shakes the camera.</summary>
public struct Struct_CameraMotion : IBattleAction
{
    /// <summary>A number that identifies this shake; it belongs to no entity.</summary>
    public int markID;

    /// <summary>Strength of the shake along the x axis.</summary>
    public float axis_X;

    /// <summary>Strength of the shake along the z axis.</summary>
    public float axis_Z;

    /// <summary>Speed of the shake's animation; 1 is the usual one.</summary>
    public float animSpeed;

    /// <summary>Duration of the shake in seconds.</summary>
    public float duration;

    /// <summary>Importance of the shake, from 1 for the highest to 4. Of several shakes, only the one with the lowest value is shown.</summary>
    public int priority;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_CameraMotion"/> actions that begin together.</summary>
public sealed class CompEvent_CameraMotion : CompEvent<Struct_CameraMotion>;
