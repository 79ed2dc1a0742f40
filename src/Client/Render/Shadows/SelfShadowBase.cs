namespace Vantor.Render;

/// <summary>
/// The base class for shadows that objects cast on each other. Only a sample scene uses these shadows, which cost one more rendering for each camera.
/// </summary>
public abstract class SelfShadowBase : Component
{
    private const string _keyword = "SHADOW_ON";

    /// <summary>Converts x and y from clip space to texture coordinates. Depths are between 0 and 1 already.</summary>
    private static readonly Matrix4x4 biasMatrix = new(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 1, 0, 0.5f, 0.5f, 0, 1);

    /// <summary>The shader with which objects are drawn into the shadow map.</summary>
    public Shader? shadowsDepthShader;

    /// <summary>Bit mask of the layers whose objects cast shadows.</summary>
    public int ShadowRenderMask = Layers.All;

    /// <summary>Width and height of the shadow map, in pixels.</summary>
    public int LightMapResolution = 1024;

    /// <summary>Half the height of the area in which objects cast shadows, in world units.</summary>
    public float orthographicSize = 5;

    /// <summary>Greatest distance from the light at which objects cast shadows, in world units.</summary>
    public float farClipPlane = 20;

    /// <summary>Darkness of the shadows, from 0 to 1.</summary>
    public float Intensity = 1;

    private Light? mainLight;
    private Camera? _cam;

    protected RenderTexture? _shadowMapRT { get; private set; }

    /// <summary>Whether all necessary shaders are set.</summary>
    protected virtual bool CanDraw => shadowsDepthShader != null;

    /// <summary>Turns the shadows off.</summary>
    public virtual void Exit()
    {
        if (_cam != null)
        {
            DestroyObj(_cam.Owner);
            DestroyObj(_shadowMapRT);
            _shadowMapRT = null;
        }
        Shader.DisableKeyword(_keyword);
        Camera.BeforeRendering -= RenderUpdate;
    }

    /// <summary>Draws the shadow map. Called before each camera of a frame.</summary>
    public void RenderUpdate(Camera camera)
    {
        if (!CanDraw || mainLight == null || _shadowMapRT == null)
        {
            return;
        }
        if (_cam == null)
        {
            _cam = AddCamera();
        }
        var view = _cam.WorldToCamera;
        Shader.Globals.SetMatrix("_depthVPBias", view * _cam.ProjectionMatrix * biasMatrix);
        Shader.Globals.SetMatrix("_depthV", view);
        Shader.Globals.SetFloat("_farplaneScale", 1 / farClipPlane);
        Shader.Globals.SetFloat("_ShadowIntensity", Intensity);
        SetValues();
        _cam.Render(shadowsDepthShader!); // doesn't call RenderUpdate again
        Finish(_shadowMapRT);
        Shader.Globals.SetTexture("_shadowMap", _shadowMapRT);
    }

    protected static void DestroyObj(EngineObject? target) => Destroy(target);

    protected override void Activated()
    {
        mainLight = GetComponent<Light>();
        if (_shadowMapRT == null)
        {
            _shadowMapRT = new RenderTexture(LightMapResolution, LightMapResolution);
        }
        Shader.EnableKeyword(_keyword);
        Camera.BeforeRendering += RenderUpdate;
    }

    protected override void Deactivated() => Exit();

    /// <summary>Passes the values of the specific kind of shadow to the shaders.</summary>
    protected abstract void SetValues();

    /// <summary>Called when the shadow map has been drawn. Can change the map.</summary>
    protected virtual void Finish(RenderTexture map)
    {
    }

    private Camera AddCamera()
    {
        var camera = new SceneObject("shadowsCam", new Transform(), Transform).AddComponent<Camera>();
        camera.Enabled = false;
        camera.BackgroundColor = Color.White;
        camera.Orthographic = true;
        camera.OrthographicSize = orthographicSize;
        camera.Near = 0.01f;
        camera.Far = farClipPlane;
        camera.TargetTexture = _shadowMapRT;
        camera.CullingMask = ShadowRenderMask;
        return camera;
    }
}
