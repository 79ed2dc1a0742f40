namespace Vantor.Engine;

/// <summary>Lets the brightest parts of a camera's picture glow, if its <see cref="Camera.AllowHdr"/> is true.</summary>
public sealed class Bloom : Component
{
    /// <summary>
    /// Number by which the width and height of the camera's picture are divided before the glow is made from it. With a larger
    /// number, small lights would flicker.
    /// </summary>
    private const int _downscale = 4;

    /// <summary>Amount for <see cref="RenderTexture.Blur"/>. In the camera's picture, the glow then reaches about 30 pixels far.</summary>
    private const float _blurAmount = 1.2f;

    /// <summary>Factor for the brightness of the glow.</summary>
    public float Intensity = 0.4f;

    /// <summary>Brightness above which the picture glows.</summary>
    public float Threshold = 0.95f;

    private readonly Material _thresholdMaterial = new(Shader.GetBuiltIn("Bright"));
    private readonly Material _addMaterial = new(Shader.GetBuiltIn("AddPicture"));

    protected override void Activated() => Camera.AfterRendering += Apply;

    protected override void Deactivated() => Camera.AfterRendering -= Apply;

    private void Apply(Camera camera)
    {
        if (camera.Owner != Owner || !camera.AllowHdr || Loop.Platform.Gpu == null)
        {
            return;
        }
        var target = camera.TargetTexture;
        var size = target == null ? Loop.Platform.WindowSize : new Vector2(target.Width, target.Height);
        var smallPicture = RenderTexture.Borrow((int)size.X / _downscale, (int)size.Y / _downscale, hasDepth: false);
        var glow = RenderTexture.Borrow(smallPicture.Width / 2, smallPicture.Height / 2, hasDepth: false);
        var active = RenderTexture.Active;
        RenderTexture.Active = target;
        smallPicture.Grab(); // copies the picture of the active target
        RenderTexture.Active = active;

        _thresholdMaterial.SetFloat("_Threshold", Threshold);
        RenderTexture.Copy(smallPicture, glow, _thresholdMaterial);
        glow.Blur(_blurAmount);
        _addMaterial.SetFloat("_Intensity", Intensity);
        RenderTexture.Copy(glow, target, _addMaterial);
        RenderTexture.GiveBack(glow);
        RenderTexture.GiveBack(smallPicture);
    }
}
