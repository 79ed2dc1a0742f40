namespace Vantor.Engine;

/// <summary>A component that draws 3D things and can stand between interface elements: mesh, particles, line, sprite.</summary>
public interface IEmbedded
{
    /// <summary>Above the canvas's own order the thing is drawn over the whole canvas, else at its place in the tree.</summary>
    int SortingOrder { get; }
}
