namespace Vantor.Engine;

/// <summary>
/// A long list in a scroll view that makes only as many cells as are seen and uses them again. Set <see cref="Count"/>
/// and <see cref="BindCell"/>, then call <see cref="Reload"/>.
/// </summary>
public sealed class ListView : Component
{
    /// <summary>The template of a cell.</summary>
    public SceneObject? Cell;

    public int Count { get; set; }

    /// <summary>Fills a cell with the data of an index. A cell used again still has its old listeners and pictures.</summary>
    public Action<SceneObject, int>? BindCell { get; set; }

    /// <summary>The length of a cell along the list, for cells of differing lengths.</summary>
    public Func<int, float>? CellLength { get; set; }

    public void Reload(bool keepPosition = true)
    {
    }

    public void JumpTo(int index, float offset = 0)
    {
    }
}
