namespace Vantor.Render;

/// <summary>The base of components that change their camera's finished picture.</summary>
public abstract class PostEffectsBase : Component
{
    public Shader? targetShader;

    private Material? targetMaterial;

    public Camera? MainCamera => field != null ? field : field = GetComponent<Camera>();

    public Material? TargetMaterial => CheckShaderAndCreateMaterial(targetShader, ref targetMaterial);

    public static bool CheckSupport()
    {
        if (Loop.Platform.Gpu == null)
        {
            Log.Warning("This platform does not support image effects or render textures.");
            return false;
        }
        return true;
    }

    /// <summary>A material with this shader: the one at hand if it has it.</summary>
    protected static Material? CheckShaderAndCreateMaterial(Shader? shader, ref Material? material)
    {
        if (shader == null)
        {
            return null;
        }
        if (material == null || material.Shader != shader)
        {
            material = new Material(shader);
        }
        return material;
    }

    protected override void Started()
    {
        if (!CheckSupport())
        {
            Enabled = false;
        }
    }

    protected override void Activated() => Camera.AfterRendering += Apply;

    protected override void Deactivated() => Camera.AfterRendering -= Apply;

    /// <param name="source">The picture as it is.</param>
    /// <param name="destination">Where the changed one goes; null is the screen.</param>
    protected abstract void OnRenderImage(RenderTexture source, RenderTexture? destination);

    private void Apply(Camera camera)
    {
        if (camera != MainCamera)
        {
            return;
        }
        var target = camera.TargetTexture;
        var size = target == null ? Loop.Platform.WindowSize * Screen.WorldScale : new Vector2(target.Width, target.Height);
        var source = RenderTexture.Borrow((int)size.X, (int)size.Y, hasDepth: false);
        var active = RenderTexture.Active;
        RenderTexture.Active = target;
        source.Grab();
        RenderTexture.Active = active;
        OnRenderImage(source, target);
        RenderTexture.GiveBack(source);
    }
}
