namespace Vantor.Battle.Components.Events;

/// <summary>An action that makes an entity translucent, or turns it back to normal.</summary>
public struct Struct_MaterialEffect : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>Whether the entity becomes translucent.</summary>
    public bool bStealth;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_MaterialEffect"/> actions that begin together.</summary>
public sealed class CompEvent_MaterialEffect : CompEvent<Struct_MaterialEffect>;
