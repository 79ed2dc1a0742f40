namespace Vantor.Battle.Components.Events;

/// <summary>An action that changes the size of an entity.</summary>
public struct Struct_SetScale : IBattleAction
{
    /// <summary>How the new size is determined.</summary>
    public E_ScaleType eFunction;

    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>Id of another entity, if the size is taken over from a part of its model.</summary>
    public int referMarkID;

    /// <summary>Path of the part whose size is taken over, in the model of the entity <see cref="referMarkID"/>.</summary>
    public string? referPath;

    /// <summary>The new size, or the factor by which the old one is multiplied.</summary>
    public Vector3 scale;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_SetScale"/> actions that begin together.</summary>
public sealed class CompEvent_SetScale : CompEvent<Struct_SetScale>;
