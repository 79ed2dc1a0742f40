using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;

namespace Vantor.UI.Mgr;

/// <content>The part that creates lists, which only have cells for their visible rows.</content>
public sealed partial class UIMgr
{
    /// <summary>Returns the list of a scroll view. Adds one if there is none.</summary>
    public static ListView Scroller(ScrollView _srect) => _srect.Owner.GetOrAddComponent<ListView>();

    /// <summary>Turns a scroll view into a list. Give the controller its rows, then call its ReloadData.</summary>
    /// <param name="_cellGo">The template from which the cells are made.</param>
    /// <param name="_onComplete">Called with the list when it has been set up.</param>
    public static ListView CreateScroller<T>(
        out ScrollerController<T> controller, ScrollerSetting _setting, ScrollView _srect, SceneObject _cellGo, Action<ListView>? _onComplete = null)
        where T : CellView, new()
    {
        var list = Scroller(_srect);
        controller = new(list, _cellGo);
        ApplySetting(list, _srect, _setting);
        _onComplete?.Invoke(list);
        return list;
    }

    /// <summary>Turns a scroll view into a list whose rows the player can select.</summary>
    /// <param name="_cellGo">The template from which the cells are made.</param>
    /// <param name="_dataFunc">Returns the rows. Called again whenever the list is updated.</param>
    /// <param name="_OnSelectedChange">Called when the player has selected or deselected a row, with its index and whether it is selected now.
    /// Not called for a row that is deselected because another one was selected.</param>
    /// <param name="_onComplete">Called with the list when it has been set up.</param>
    public static ListView CreateSelectionScroller<D, V>(
        out SelectionScrollerController<D, V> controller, ScrollerSetting _setting, ScrollView _srect, SceneObject _cellGo,
        Func<IReadOnlyList<D>> _dataFunc, Action<int, bool>? _OnSelectedChange = null, Action<ListView>? _onComplete = null)
        where D : SelectionData
        where V : SelectionCellView, new()
    {
        var list = Scroller(_srect);
        controller = new(list, _cellGo, _dataFunc, _OnSelectedChange);
        ApplySetting(list, _srect, _setting);
        _onComplete?.Invoke(list);
        return list;
    }

    private static void ApplySetting(ListView list, ScrollView view, ScrollerSetting setting)
    {
        list.IsHorizontal = setting.IsHorizontal;
        list.Spacing = setting.Spacing;
        list.Padding = setting.Padding;
        list.FillsView = setting.FillsView;
        list.Loops = setting.Loops;
        list.Snap = setting.Snap;
        view.Bars = setting.Loops ? ScrollBarVisibility.Never : setting.ScrollBar;
        view.Horizontal = setting.IsHorizontal;
        view.Vertical = !setting.IsHorizontal;
    }
}
