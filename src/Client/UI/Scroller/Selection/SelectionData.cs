namespace Vantor.UI.Scroller.Selection;

/// <summary>The base of rows that can be chosen.</summary>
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
