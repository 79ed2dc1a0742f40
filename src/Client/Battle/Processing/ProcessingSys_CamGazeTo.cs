using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Leads the camera to somebody, and leaves it there.</summary>
public sealed class ProcessingSys_CamGazeTo : ProcessingSys<CompEvent_CamGazeTo, Struct_CamGazeTo>
{
    private const float _pitch = 45;

    private Tween? _way;

    /// <summary>Another one may lead the camera away meanwhile: this one has had its time all the same.</summary>
    protected override void Execute(in Struct_CamGazeTo action)
    {
        var camera = Sys_DataMgr.GetCameraEntity().Get<Comp_ActorNode>()?.actorTrans.uTransform;
        camera = camera == null ? Camera.Main!.Transform : camera;
        if (FindActor(action.targetMarkID) is not { } target)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.targetMarkID));
            return;
        }
        _way?.Kill();
        _way = camera.TweenPosition(camera.Position + target.actorTrans.Pos - Utility.GetCameraLookPoint(camera.Owner, _pitch), action.gazeTime).Manually();
        BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs.Add(new() { delayTime = action.gazeTime, chainLinkedPar = 1, onFinished = action.onFinished });
    }

    /// <summary>The camera outlives the battle.</summary>
    public override void Destroy() => _way?.Kill();
}
