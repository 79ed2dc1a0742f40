namespace Vantor.UI.Scroller.Selection;

/// <summary>How many rows of a list can be selected at the same time.</summary>
public enum SelectionType
{
    Single = 0,
    Multiple = 1,
}
