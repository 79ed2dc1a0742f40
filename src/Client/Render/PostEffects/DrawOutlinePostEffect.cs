namespace Vantor.Render;

/// <summary>Draws an outline around everything that a second camera sees.</summary>
public sealed class DrawOutlinePostEffect : PostEffectsBase
{
    /// <summary>The second camera. It must see only the objects to outline.</summary>
    public Camera? additionalCamera;

    /// <summary>The shader that fills the mask, which shows where the outlined objects are.</summary>
    public Shader? drawOccupied;

    public Color outlineColor = Color.White;

    /// <summary>Width of the outline in pixels.</summary>
    public int outlineWidth = 3;

    /// <summary>Passed to the shader as _Iterations, which the present shader ignores.</summary>
    public int iterations = 1;

    protected override void OnRenderImage(RenderTexture source, RenderTexture? destination)
    {
        var material = TargetMaterial;
        if (material == null || drawOccupied == null || additionalCamera == null)
        {
            return; // the picture stays unchanged
        }
        var mask = RenderTexture.Borrow(source.Width, source.Height, hasDepth: false);
        // The camera may have copied these settings from another one. The mask must contain nothing but the objects to outline.
        additionalCamera.TargetTexture = mask;
        additionalCamera.Clear = CameraClear.Color;
        additionalCamera.BackgroundColor = Color.Clear;
        additionalCamera.BackgroundBottom = null;
        additionalCamera.Render(drawOccupied);
        additionalCamera.TargetTexture = null;

        material.SetTexture("_SceneTex", source);
        material.SetColor("_Color", outlineColor);
        material.SetInt("_Width", outlineWidth);
        material.SetInt("_Iterations", iterations);
        RenderTexture.Copy(mask, destination, material);
        RenderTexture.GiveBack(mask);
    }
}
