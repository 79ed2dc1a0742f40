namespace Vantor.Engine;

public enum FitMode
{
    Unconstrained,
    Min,
    Preferred,
}

/// <summary>Gives the element the size of its content.</summary>
public sealed class SizeFitter : Component
{
    [Saved] private FitMode _width;
    [Saved] private FitMode _height;

    public FitMode Width { get => _width; set => _width = value; }

    public FitMode Height { get => _height; set => _height = value; }
}
