namespace Vantor.Battle.Components.Events;

/// <summary>An action that shakes an entity.</summary>
public struct Struct_TweenShake : IBattleAction
{
    /// <summary>The property that is shaken.</summary>
    public E_ShakeType eFunction;

    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    public Ease eEaseType;

    /// <summary>The curve of the easing, used only if <see cref="eEaseType"/> is <see cref="Ease.Unset"/>.</summary>
    public Curve? animCurve;

    /// <summary>Duration of the shake in seconds.</summary>
    public float duration;

    /// <summary>The greatest change of the property; for a rotation, in degrees.</summary>
    public float strength;

    /// <summary>Greatest random change of a swing's direction, in degrees.</summary>
    public float randomness;

    /// <summary>Number of swings per second.</summary>
    public int vibrato;

    /// <summary>Whether the shake becomes weaker towards its end.</summary>
    public bool fadeOut;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_TweenShake"/> actions that begin together.</summary>
public sealed class CompEvent_TweenShake : CompEvent<Struct_TweenShake>;
