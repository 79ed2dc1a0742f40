namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class CameraMove
{
    /// <summary>Speed of the camera, divided by its distance from the target.</summary>
    private const float cameraFoller = 2;

    /// <summary>Distance from the target at which the camera has arrived.</summary>
    private const float _arrivalDistance = 1;

    /// <summary>The last value that <see cref="cameraViewLock"/> has received as <c>len</c>. It doesn't limit the camera.</summary>
    public float lenMaxNum { get; private set; } = 120;

    /// <summary>The value that <see cref="SetIsWorld"/> has stored. It has no effect.</summary>
    public bool isworld { get; private set; } = true;

    /// <summary>The value that <see cref="CameraMir"/> has stored. It has no effect; only <see cref="MirrorCamera"/> mirrors the picture.</summary>
    public bool mirror { get; private set; }

    /// <summary>Sets <see cref="isworld"/>, which has no effect.</summary>
    public void SetIsWorld(bool isOn) => isworld = isOn;

    /// <summary>Sets <see cref="mirror"/>, which has no effect.</summary>
    public void CameraMir(bool isOn) => mirror = isOn;

    /// <summary>Sets the limits for x + z of the camera's position. Usually, <see cref="cameraSetLen"/> computes these limits.</summary>
    /// <param name="len">Only stored in <see cref="lenMaxNum"/>.</param>
    public void cameraViewLock(float min, float max, float len) => (pgdMin, pgdMax, lenMaxNum) = (min, max, len);

    /// <summary>Mirrors the picture horizontally.</summary>
    public void MirrorCamera() => _camera.ProjectionMatrix *= Matrix4x4.CreateScale(-1, 1, 1);

    /// <summary>Sets whether touches can move and zoom the camera.</summary>
    public void SetScript(bool isOn) => CamreaOperate(isOn, isOn);

    /// <summary>Whether touches drag a building instead of the camera.</summary>
    public bool GetMoveObj() => moveObj;

    /// <param name="operate">Whether touches move the camera.</param>
    /// <param name="camStadia">Whether touches change the camera's height.</param>
    public void CamreaOperate(bool operate, bool camStadia) => _rules = _rules with { operateCam = operate, isStadia = camStadia };

    /// <summary>Sets whether the camera only moves sideways, along an arena.</summary>
    public void SetisArena(bool isOn) => _rules = _rules with { isArena = isOn };

    /// <summary>Sets whether the current touch may still be a tap on a building.</summary>
    public void SetIsOnInput(bool isTap) => SetIsSelect(isTap);

    /// <summary>Whether the current touch may still be a tap on a building.</summary>
    public bool GetIsOnInput() => IsSelect;

    /// <summary>Sets whether the camera stays within limits.</summary>
    public void SetCameraLock(bool isOn) => _rules = _rules with { iscameralock = isOn };

    /// <summary>Whether the clouds have closed after a call of <see cref="LoadingSetFunction"/>, but its action hasn't been called yet.</summary>
    public bool GetisSwitch() => isSwitch;

    /// <summary>Whether the clouds have closed after a call of <see cref="LoadingSetHome"/>, but its action hasn't been called yet.</summary>
    public bool GetIsLoadingHome() => isLoadingHome;

    /// <summary>Whether the clouds have closed after a call of <see cref="LoadNextPlayer"/>, but its action hasn't been called yet.</summary>
    public bool GetNextPlayer() => isLoadingNextPlayer;

    /// <summary>Whether the clouds have closed after a call of <see cref="LoadingBackFun"/>, but its action hasn't been called yet.</summary>
    public bool GetBackFun() => isBackFun;

    /// <summary>Returns the offset from the point in the middle of the screen, on the ground, to the camera.</summary>
    public Vector3 camreaCenter() => Transform.Position - (_camera.ScreenToGround(Screen.Size / 2) ?? default);

    /// <summary>
    /// Moves the camera a step towards a position with the target in the middle of the screen. Call it every frame. Returns false once the camera
    /// has arrived.
    /// </summary>
    public bool SetoldtargetGo(SceneObject target)
    {
        var position = target.Transform.Position + camreaCenter();
        Transform.Position = Vector3.Lerp(Transform.Position, position, Math.Min(cameraFoller * Time.Delta, 1));
        return Vector3.Distance(Transform.Position, position) > _arrivalDistance;
    }

    /// <summary>Despite its name, doesn't return a time, but a rough measure of how far the camera has to move to show an object.</summary>
    public int CameraMoveTime(SceneObject target, float factor) =>
        (int)MathF.Ceiling(Vector3.Distance(Transform.Position, target.Transform.Position + camreaCenter()) * factor / cameraFoller);
}
