namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class CameraMove
{
    /// <summary>The part of the way that is made in a second.</summary>
    private const float cameraFoller = 2;
    private const float _arrived = 1;

    /// <summary>The third of the bounds that are set together.</summary>
    public float lenMaxNum { get; private set; } = 120;

    /// <summary>False while a building is placed or moved.</summary>
    public bool isworld { get; private set; } = true;

    /// <summary>The picture is shown left to right.</summary>
    public bool mirror { get; private set; }

    public void SetIsWorld(bool isOn) => isworld = isOn;

    public void CameraMir(bool isOn) => mirror = isOn;

    /// <summary>Sets the bounds by hand. <see cref="cameraSetLen"/> finds them from what is seen.</summary>
    public void cameraViewLock(float min, float max, float len) => (pgdMin, pgdMax, lenMaxNum) = (min, max, len);

    /// <summary>Shows the picture left to right.</summary>
    public void MirrorCamera() => _camera.ProjectionMatrix *= Matrix4x4.CreateScale(-1, 1, 1);

    /// <summary>Whether touches move the camera at all.</summary>
    public void SetScript(bool isOn) => CamreaOperate(isOn, isOn);

    public bool GetMoveObj() => moveObj;

    /// <param name="operate">The camera can be moved.</param>
    /// <param name="camStadia">Its height can be changed.</param>
    public void CamreaOperate(bool operate, bool camStadia) => _rules = _rules with { operateCam = operate, isStadia = camStadia };

    /// <summary>The camera moves along a row of arenas.</summary>
    public void SetisArena(bool isOn) => _rules = _rules with { isArena = isOn };

    public void SetIsOnInput(bool isTap) => SetIsSelect(isTap);

    public bool GetIsOnInput() => IsSelect;

    /// <summary>Whether there are bounds at all.</summary>
    public void SetCameraLock(bool isOn) => _rules = _rules with { iscameralock = isOn };

    public bool GetisSwitch() => isSwitch;

    public bool GetIsLoadingHome() => isLoadingHome;

    public bool GetNextPlayer() => isLoadingNextPlayer;

    public bool GetBackFun() => isBackFun;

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
