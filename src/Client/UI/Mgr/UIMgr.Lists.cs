using Vantor.UI.DiffHeight;
using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;

namespace Vantor.UI.Mgr;

/// <summary>Lists that keep only the cells that are seen.</summary>
public sealed partial class UIMgr
{
    /// <summary>Turns a scroll view into a list. Give the controller its rows, then call its ReloadData.</summary>
    public static ListView CreateScroller<T>(out ScrollerController<T> controller, ScrollerSetting _setting, ScrollView _srect, SceneObject _cellGo)
        where T : CellView, new()
    {
        var list = Scroller(_srect, _setting);
        controller = new(list, _cellGo);
        return list;
    }

    /// <summary>A list whose rows the player can choose.</summary>
    public static ListView CreateSelectionScroller<D, V>(
        out SelectionScrollerController<D, V> controller, ScrollerSetting _setting, ScrollView _srect, SceneObject _cellGo,
        Func<IReadOnlyList<D>> _dataFunc, Action<int, bool>? _OnSelectedChange = null)
        where D : SelectionData
        where V : SelectionCellView, new()
    {
        var list = Scroller(_srect, _setting);
        controller = new(list, _cellGo, _dataFunc, _OnSelectedChange);
        return list;
    }

    /// <summary>A list whose rows have lengths of their own.</summary>
    public static ListView CreateDiffHeightScroller<D, V>(
        out DiffSizeScrollerController<D, V> controller, ScrollerSetting _setting, ScrollView _srect, SceneObject _cellGo, Func<IList<D>> _dataFunc)
        where D : DiffSizeCellData, new()
        where V : CellView, new()
    {
        var list = Scroller(_srect, _setting);
        controller = new(list, _cellGo, _dataFunc);
        controller.ResizeScroller();
        return list;
    }

    private static ListView Scroller(ScrollView view, ScrollerSetting setting)
    {
        var list = view.Owner.GetOrAddComponent<ListView>();
        list.IsHorizontal = setting.IsHorizontal;
        list.Spacing = setting.Spacing;
        list.Padding = setting.Padding;
        list.Snaps = setting.Snaps;
        view.Horizontal = setting.IsHorizontal;
        view.Vertical = !setting.IsHorizontal;
        return list;
    }
}
