namespace Vantor.Battle.Components.Events;

/// <summary>An action that changes the state in which an entity is shown, such as idle or attacking.</summary>
public struct Struct_AnimBridge : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    public E_AnimState eAnimState;

    /// <summary>Meant to select one of several variants of the animation. Not used yet.</summary>
    public float random;

    /// <summary>What the new state needs, such as the target of an attack.</summary>
    public IAnimationData? animData;

    /// <summary>Whether the new state replaces the current one, or is only shown in addition.</summary>
    public bool isOccupy;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_AnimBridge"/> actions that begin together.</summary>
public sealed class CompEvent_AnimBridge : CompEvent<Struct_AnimBridge>;

/// <summary>A <see cref="Struct_AnimBridge"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity; 0 for none. Not used.</param>
public sealed class TriggerData_AnimBridge(int id, int beginFps, int endFps, Struct_AnimBridge data)
    : TriggerData<CompEvent_AnimBridge, Struct_AnimBridge>(E_Action.AnimBridge, id, beginFps, endFps, data);
