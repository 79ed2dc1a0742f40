using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Leads the camera to somebody, and leaves it there.</summary>
public sealed class ProcessingSys_CamGazeTo : ProcessingSys<CompEvent_CamGazeTo, Struct_CamGazeTo>
{
    private const float _pitch = 45;

    private Tween? _way;

    protected override void Execute(in Struct_CamGazeTo action)
    {
        var camera = Sys_DataMgr.GetCameraEntity().Get<Comp_ActorNode>()?.actorTrans.uTransform;
        if (camera == null || FindActor(action.targetMarkID) is not { } target)
        {
            Fail(action);
            return;
        }
        _way?.Kill();
        _way = camera.TweenPosition(camera.Position + target.actorTrans.Pos - Utility.GetCameraLookPoint(camera.Owner, _pitch), action.gazeTime);
        EndWith(action, _way);
    }

    /// <summary>The camera outlives the battle.</summary>
    public override void Destroy() => _way?.Kill();
}
