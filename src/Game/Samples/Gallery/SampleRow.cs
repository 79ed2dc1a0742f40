using Vantor.Engine;
using Vantor.UI.Scroller.Selection;

namespace Vantor.Samples;

/// <summary>A row of the long list in the gallery of controls. A click selects it or cancels the selection.</summary>
internal sealed class SampleRow : SelectionCellView, IPointerClick
{
    private Label? _name;

    public override void SetDataIndex(int index)
    {
        base.SetDataIndex(index);
        Show();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        Selected = !Selected;
        Show();
    }

    private void Show()
    {
        if (_name == null)
        {
            _name = Owner.GetComponentInChildren<Label>()!;
        }
        _name.Text = Selected ? $"Row {DataIndex + 1} (chosen)" : $"Row {DataIndex + 1}";
    }
}
