namespace Vantor.UI.Scroller.Selection;

/// <summary>Base class for the data of rows that can be selected.</summary>
public class SelectionData
{
    private bool selected;

    /// <summary>Raised when the row has been selected (true) or deselected (false).</summary>
    public event Action<bool>? selectedChanged;

    public bool Selected
    {
        get => selected;
        set
        {
            if (selected != value)
            {
                selected = value;
                selectedChanged?.Invoke(value);
            }
        }
    }
}
