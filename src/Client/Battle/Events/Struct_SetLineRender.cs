namespace Vantor.Battle.Components.Events;

/// <summary>An action that draws a line between two entities.</summary>
public struct Struct_SetLineRender : IBattleAction
{
    /// <summary>Whether the line is straight or a curve.</summary>
    public E_SetLineType eFunction;

    /// <summary>Id of the entity whose model contains the line.</summary>
    public int markID;

    /// <summary>Id of the entity to which the line is drawn.</summary>
    public int targetID;

    /// <summary>Seconds for which the line is visible.</summary>
    public float showTime;

    /// <summary>The point on the target's model where the line ends.</summary>
    public E_HangPoint eHangPoint;

    /// <summary>Number of parts of a curve.</summary>
    public int pointCnt;

    /// <summary>
    /// The first control point of a curve, as an offset from the start: x towards the target, y upwards, z to the left. The unit is the distance between
    /// start and target.
    /// </summary>
    public Vector3 ctrlP_1;

    /// <summary>The second control point, in the same form as <see cref="ctrlP_1"/>.</summary>
    public Vector3 ctrlP_2;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_SetLineRender"/> actions that begin together.</summary>
public sealed class CompEvent_SetLineRender : CompEvent<Struct_SetLineRender>;
