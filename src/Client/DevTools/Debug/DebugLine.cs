namespace Vantor.DevTools;

/// <summary>A line in the world, shown for a limited time or until it is destroyed.</summary>
public sealed class DebugLine : Component
{
    private float _secondsLeft;

    /// <param name="seconds">Seconds until the line disappears; 0 for no limit.</param>
    public static DebugLine Draw(Vector3 from, Vector3 to, Color color, float seconds = 0, float width = 0.15f)
    {
        var line = new SceneObject("Line").AddComponent<DebugLine>();
        var renderer = line.AddComponent<LineRenderer>();
        renderer.SharedMaterial = new Material(Shader.Find("Line")!);
        renderer.Width = width;
        renderer.Color = color;
        renderer.SetPoints(from, to);
        line._secondsLeft = seconds > 0 ? seconds : float.PositiveInfinity;
        return line;
    }

    protected override void Frame()
    {
        _secondsLeft -= Time.Delta;
        if (_secondsLeft <= 0)
        {
            Destroy(Owner);
        }
    }
}
