namespace Vantor.UI.Dialogue;

/// <summary>Shows the new home on its first morning in its element. The camera comes nearer, and the sun is that of the morning meanwhile.</summary>
public sealed class StoryStage : Component
{
    private const float _approach = 7;

    /// <summary>Far from all that other cameras see.</summary>
    private static readonly Vector3 _place = new(0, 0, -5000);

    private SceneObject _world = null!;
    private RenderTexture _picture = null!;
    private (Quaternion Rotation, Color Color) _sun;

    protected override void Created()
    {
        var window = Screen.ToWindow(new Vector2(Screen.Width, 0));
        _picture = new RenderTexture((int)window.X, (int)window.Y);
        GetComponent<RawImage>()!.Texture = _picture;
        _world = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().story.Awakening_prefab)!;
        _world.Transform.Position = _place;

        var camera = new SceneObject("StoryCamera", new Transform(), _world.Transform).AddComponent<Camera>();
        camera.FieldOfView = 32;
        camera.Far = 900;
        camera.TargetTexture = _picture;
        camera.Transform.LocalPosition = new Vector3(-52, 16, -52);
        camera.Transform.LookAt(_place + new Vector3(0, 6.2f, 0));
        camera.Transform.TweenLocalPosition(new Vector3(-31, 7, -31), _approach).SetEase(Ease.OutQuad)
            .OnUpdate(() => camera.Transform.LookAt(_place + new Vector3(0, 6.2f, 0)));

        var sun = Light.Main!;
        _sun = (sun.Transform.Rotation, sun.Color);
        sun.Transform.LookAt(sun.Transform.Position + new Vector3(0.45f, -0.7f, 0.7f));
        sun.Color = new Color(1.02f, 0.88f, 0.7f);
    }

    protected override void Destroyed()
    {
        ResourcesManager.Instance.Destroy(_world);
        Destroy(_picture);
        if (Light.Main is var sun && sun != null)
        {
            (sun.Transform.Rotation, sun.Color) = _sun;
        }
    }
}
