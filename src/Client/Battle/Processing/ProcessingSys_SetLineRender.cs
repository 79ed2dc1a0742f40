using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Draws a line from one entity to another, such as a ray or a lightning bolt.</summary>
public sealed class ProcessingSys_SetLineRender : ProcessingSys<CompEvent_SetLineRender, Struct_SetLineRender>
{
    protected override bool Continue(ref Struct_SetLineRender action)
    {
        var model = FindEntityObject(action.markID)?.actorTrans.uTransform;
        var line = model == null ? null : model.Owner.GetComponentInChildren<LineRenderer>(includeInactive: true);
        if (action.showTime <= 0)
        {
            line.IfThere(static line =>
            {
                line.Enabled = false;
                line.SetPoints(Vector3.Zero, Vector3.Zero);
            });
            Done(action);
            return false;
        }
        action.showTime -= TickSeconds;
        if (line != null)
        {
            DrawLine(line, action);
        }
        return true;
    }

    /// <summary>Draws the line to the target. While the target doesn't exist, the line stays as it is.</summary>
    private static void DrawLine(LineRenderer line, in Struct_SetLineRender action)
    {
        line.Enabled = true;
        line.IsInWorld = true;
        if (FindEnd(action) is not { } end)
        {
            return;
        }
        var begin = line.Transform.Position;
        switch (action.eFunction)
        {
            case E_SetLineType.LineSegment:
                line.SetPoints(begin, end);
                break;
            case E_SetLineType.BazierCurve:
                var firstControlPoint = BezierCurve.CtrlPointHelp(begin, end, action.ctrlP_1);
                var secondControlPoint = BezierCurve.CtrlPointHelp(begin, end, action.ctrlP_2);
                line.SetPoints(BezierCurve.GetBezierPath(begin, firstControlPoint, secondControlPoint, end, action.pointCnt));
                break;
        }
    }

    /// <summary>Returns the point to which the line leads; null if the target doesn't exist.</summary>
    private static Vector3? FindEnd(in Struct_SetLineRender action)
    {
        try
        {
            return FindPoint(action.targetID, action.eHangPoint);
        }
        catch
        {
            Log.Error($"Actor Name : {action.markID} ++++ {action.targetID}");
            throw;
        }
    }
}
