namespace Vantor.Engine;

/// <summary>A light from far away, shining along its object's forward axis. The one tagged "mainLight" lights the world.</summary>
public sealed class Light : Component
{
    public Color Color = new(1, 0.93f, 0.80f);
    public float Intensity = 1;
}
