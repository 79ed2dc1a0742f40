namespace Vantor.UI.Scroller.Selection;

/// <summary>Base class for the data of rows that can be selected.</summary>
public class SelectionData
{
    private bool selected;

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
