namespace Vantor.Game.Map;

/// <content>Goes after something that moves over the ground, until it is in the middle of the picture.</content>
public sealed partial class CameraMove
{
    /// <summary>The part of the way that is made in a second.</summary>
    private const float cameraFoller = 2;

    private const float _arrived = 1;

    /// <summary>The way from a point of the ground to a camera that has it in the middle.</summary>
    public Vector3 camreaCenter() => Transform.Position - (GroundUnder(Screen.Size / 2) ?? default);

    /// <summary>A step on the way, to be made every frame.</summary>
    /// <returns>False when the camera is there.</returns>
    public bool SetoldtargetGo(SceneObject target)
    {
        var place = target.Transform.Position + camreaCenter();
        Transform.Position = Vector3.Lerp(Transform.Position, place, Math.Min(cameraFoller * Time.Delta, 1));
        return Vector3.Distance(Transform.Position, place) > _arrived;
    }

    /// <summary>How long the way is, in steps that last this long.</summary>
    public int CameraMoveTime(SceneObject target, float seconds) =>
        (int)MathF.Ceiling(Vector3.Distance(Transform.Position, target.Transform.Position + camreaCenter()) * seconds / cameraFoller);
}
