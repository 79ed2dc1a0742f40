namespace Vantor.Render;

/// <summary>The base class of components that change the finished picture of their camera.</summary>
public abstract class PostEffectsBase : Component
{
    /// <summary>The shader that changes the picture.</summary>
    public Shader? targetShader;

    private Material? targetMaterial;

    /// <summary>The camera whose picture is changed. It is on the same object as this component.</summary>
    public Camera? MainCamera => field != null ? field : field = GetComponent<Camera>();

    /// <summary>A material with <see cref="targetShader"/>; null if there is no shader.</summary>
    public Material? TargetMaterial => CheckShaderAndCreateMaterial(targetShader, ref targetMaterial);

    /// <summary>Whether the platform can change finished pictures. Logs a warning if it can't.</summary>
    public static bool CheckSupport()
    {
        if (Loop.Platform.Gpu == null)
        {
            Log.Warning("This platform does not support image effects or render textures.");
            return false;
        }
        return true;
    }

    /// <summary>Returns a material with this shader; null without a shader. Reuses the given material if it has the shader already.</summary>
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

    /// <summary>Draws the changed picture.</summary>
    /// <param name="source">The finished picture of the camera.</param>
    /// <param name="destination">Target for the changed picture; null for the screen.</param>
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
        var previouslyActive = RenderTexture.Active;
        RenderTexture.Active = target;
        source.Grab(); // copies the camera's picture
        RenderTexture.Active = previouslyActive;
        OnRenderImage(source, target);
        RenderTexture.GiveBack(source);
    }
}
