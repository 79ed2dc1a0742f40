namespace Vantor.UI.DiffHeight;

/// <summary>A row that knows how long its cell is.</summary>
public class DiffSizeCellData
{
    /// <summary>Along the list's way. The cell writes it here when it shows the row; 0 until then.</summary>
    public float cellSize { get; set; }
}
