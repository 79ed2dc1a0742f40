namespace Vantor.Render;

/// <summary>Draws a line around everything that a second camera sees.</summary>
public sealed class DrawOutlinePostEffect : PostEffectsBase
{
    /// <summary>Sees only what is to have a line.</summary>
    public Camera? additionalCamera;

    /// <summary>Marks where things are.</summary>
    public Shader? drawOccupied;

    public Color outlineColor = Color.White;
    public int outlineWidth = 3;
    public int iterations = 1;

    protected override void OnRenderImage(RenderTexture source, RenderTexture? destination)
    {
        var material = TargetMaterial;
        if (material == null || drawOccupied == null || additionalCamera == null)
        {
            return; // the picture stays as it is
        }
        var mask = RenderTexture.Borrow(source.Width, source.Height, hasDepth: false);
        // Whatever the camera was copied from, nothing but the marked things may be in the mask.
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
