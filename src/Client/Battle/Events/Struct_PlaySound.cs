namespace Vantor.Battle.Components.Events;

/// <summary>An action that plays a sound.</summary>
public struct Struct_PlaySound : IBattleAction
{
    /// <summary>Id of the entity that makes the sound. Only used for sounds in 3D.</summary>
    public int markID;

    public int soundID;
    public bool is3D;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_PlaySound"/> actions that begin together.</summary>
public sealed class CompEvent_PlaySound : CompEvent<Struct_PlaySound>;
