namespace Vantor.UI;

/// <summary>Shows layouts made for 1280 x 720 as large as the window allows.</summary>
public sealed class UICanvasScaler : Component
{
    private static readonly Vector2 _reference = new(1280, 720);

    protected override void Created() => Fit();

    protected override void LateFrame() => Fit();

    private void Fit()
    {
        var scale = Screen.Size / _reference;
        var canvas = GetComponent<Canvas>()!;
        var factor = MathF.Min(scale.X, scale.Y);
        if (canvas.ScaleFactor != factor)
        {
            canvas.ScaleFactor = factor;
        }
    }
}
