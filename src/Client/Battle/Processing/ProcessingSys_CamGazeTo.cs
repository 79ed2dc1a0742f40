using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Moves the camera to an entity, and leaves it there.</summary>
public sealed class ProcessingSys_CamGazeTo : ProcessingSys<CompEvent_CamGazeTo, Struct_CamGazeTo>
{
    private const float _pitchDegrees = 45;

    private Tween? _movement;

    /// <summary>Starts the movement. The action ends after its <c>gazeTime</c>, even if another action moves the camera away.</summary>
    protected override void Execute(in Struct_CamGazeTo action)
    {
        var camera = Sys_DataMgr.GetCameraEntity().Get<Comp_ActorNode>()?.actorTrans.uTransform;
        camera = camera == null ? Camera.Main!.Transform : camera;
        if (FindEntityObject(action.targetMarkID) is not { } target)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.targetMarkID));
            return;
        }
        _movement?.Kill();
        // A manual tween follows the time of the battle, not that of the game.
        _movement = camera.TweenPosition(camera.Position + target.actorTrans.Pos - Utility.GetCameraLookPoint(camera.Owner, _pitchDegrees), action.gazeTime).Manually();
        ProcessingSys_Delay.CallAfter(action.gazeTime, action.onFinished);
    }

    /// <summary>Stops the movement, because the camera still exists after the battle.</summary>
    public override void Destroy() => _movement?.Kill();
}
