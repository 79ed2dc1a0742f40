namespace Vantor.Game;

/// <summary>
/// Shakes the main camera, and shows the weather. Also moves the camera back while clouds close over the screen to hide a change of the view.
/// Other code always sees the camera's original position.
/// </summary>
public sealed partial class MainCamMotionCtrl : Component
{
    /// <summary>Set this to true to shake the camera once.</summary>
    public bool IsShake;

    /// <summary>Speed of the shake that <see cref="IsShake"/> starts. With 1, the shake takes a second.</summary>
    public float aniSpeed = 2;

    /// <summary>Strength of the shake on the x axis.</summary>
    public float aniX = 1;

    /// <summary>Strength of the shake on the z axis.</summary>
    public float aniZ = 1;

    /// <summary>Set by the animation: how far the camera is shaken to one side, from -1 to 1.</summary>
    public float Sway;

    /// <summary>Set by the animation: how far the camera is moved back, as a fraction of its height; negative if it is moved forward.</summary>
    public float Away;

    private Animator? camAni;
    private Vector3 _originalPosition;

    /// <summary>Switches between clear weather and rain.</summary>
    public void ScreenFxsSwitch(bool isNormal)
    {
        ShowChild(CameraRig.Weather + "/normal", isNormal);
        ShowChild(CameraRig.Weather + "/rain", !isNormal);
    }

    /// <summary>Shows or hides the weather.</summary>
    public void ScreenFxOnOff(bool isOn) => ShowChild(CameraRig.Weather, isOn);

    /// <summary>Shakes the camera once. The offsets are the strength on the x and z axes.</summary>
    public void CamDoShake(float speed, float xOfs, float zOfs)
    {
        IsShake = false;
        if (camAni != null)
        {
            camAni.SetFloat("_speed", speed);
            camAni.SetFloat("_x", xOfs);
            camAni.SetFloat("_z", zOfs);
            camAni.SetTrigger("_shake");
        }
    }

    /// <summary>Shakes the camera quickly, mostly to the sides.</summary>
    public void ShakeTypeB() => CamDoShake(speed: 2, xOfs: 0.4f, zOfs: 0.05f);

    /// <summary>Loads the animation and the rain. To be called as soon as there are assets.</summary>
    public void UseAssets()
    {
        camAni = Owner.GetOrAddComponent<Animator>();
        camAni.Controller = Resources.Load<AnimatorController>("Camera/MainCamera");
        if (Transform.Find(CameraRig.Weather + "/rain") is var rain && rain != null && rain.ChildCount == 0)
        {
            SceneObject.Instantiate(Resources.Load<SceneObject>("Camera/Rain")!, rain);
        }
    }

    protected override void Created() => ScreenFxsSwitch(true);

    protected override void Activated()
    {
        Camera.BeforeRendering += OnBeforeRendering;
        Camera.AfterRendering += OnAfterRendering;
    }

    protected override void Deactivated()
    {
        Camera.BeforeRendering -= OnBeforeRendering;
        Camera.AfterRendering -= OnAfterRendering;
    }

    protected override void Frame()
    {
        if (IsShake)
        {
            CamDoShake(aniSpeed, aniX, aniZ);
        }
    }

    /// <summary>Whether the animation now moves a camera: the main camera, or a camera that is attached to it.</summary>
    private bool IsMoved(Camera camera) => (Sway != 0 || Away != 0) && (camera.Owner == Owner || camera.Transform.IsChildOf(Transform));

    private void OnBeforeRendering(Camera camera)
    {
        if (IsMoved(camera))
        {
            _originalPosition = Transform.Position;
            var shake = new Vector3(camAni!.GetFloat("_x"), 0, camAni.GetFloat("_z")) * Sway;
            Transform.Position = _originalPosition + Transform.TransformDirection(shake) - (Transform.Forward * (Away * _originalPosition.Y));
        }
    }

    private void OnAfterRendering(Camera camera)
    {
        if (IsMoved(camera))
        {
            Transform.Position = _originalPosition;
        }
    }

    private void ShowChild(string path, bool isShown)
    {
        var effect = Transform.Find(path);
        if (effect != null)
        {
            effect.Owner.SetActive(isShown);
        }
    }
}
