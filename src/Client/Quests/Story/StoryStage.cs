namespace Vantor.UI.Dialogue;

/// <summary>
/// Shows the new island on its first morning, in the <see cref="RawImage"/> of the same object. Everything has the light of the morning until the
/// component is destroyed.
/// </summary>
public sealed class StoryStage : Component
{
    private const float _approachSeconds = 7;

    /// <summary>Half the height that the camera sees at a distance of 1, before it zooms out.</summary>
    private const float _halfPictureHeight = 0.287f;

    /// <summary>Position of the scene, out of sight of all other cameras.</summary>
    private static readonly Vector3 _origin = new(0, 0, -5000);

    private SceneObject _world = null!;
    private Camera _camera = null!;

    /// <summary>Zooms out: the middle becomes smaller, and more is visible around it.</summary>
    /// <param name="scale">Size of things at the end, compared to 1 at the beginning.</param>
    public void ZoomOut(float scale, float seconds, Action whenOver) =>
        Tween.To(() => 1f, SetZoom, scale, seconds).OnComplete(whenOver);

    protected override void Created()
    {
        _world = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().story.Awakening_prefab)!;
        _world.Transform.Position = _origin;

        _camera = new SceneObject("StoryCamera", new Transform(), _world.Transform).AddComponent<Camera>();
        _camera.Far = 900;
        CameraPicture.Show(_camera, GetComponent<RawImage>()!);
        SetZoom(1);
        var eye = _camera.Transform;
        var viewedPoint = _origin + new Vector3(0, 6.2f, 0);
        eye.LocalPosition = new Vector3(-52, 16, -52);
        eye.LookAt(viewedPoint);
        eye.TweenLocalPosition(new Vector3(-31, 7, -31), _approachSeconds).SetEase(Ease.OutQuad).OnUpdate(() => eye.LookAt(viewedPoint));

        Light.AddMain(_world.Transform, new Vector3(0.45f, -0.7f, 0.7f), new Color(1.02f, 0.88f, 0.7f));
    }

    private void SetZoom(float scale) => _camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(_halfPictureHeight / scale));

    protected override void Destroyed() => ResourcesManager.Instance.Destroy(_world);
}
