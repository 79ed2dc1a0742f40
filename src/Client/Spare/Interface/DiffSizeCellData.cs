namespace Vantor.UI.DiffHeight;

/// <summary>The data of a row in a list whose cells have different lengths.</summary>
public class DiffSizeCellData
{
    /// <summary>Length of the row's cell along the list. Set by the cell when it shows the row; 0 until then.</summary>
    public float cellSize { get; set; }
}
