namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class CameraController2
{
    /// <summary>Makes the camera follow an object; null ends this.</summary>
    public void SetFollowTarget(SceneObject? followTarget) => _followTarget = followTarget;

    public void EnableCamera(bool isEnable) => Enabled = isEnable;
}
