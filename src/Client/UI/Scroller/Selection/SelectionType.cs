namespace Vantor.UI.Scroller.Selection;

public enum SelectionType
{
    Single = 0,
    Multiple = 1,
}
