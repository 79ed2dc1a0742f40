using Vantor.UI.DiffHeight;
using Vantor.UI.Scroller;

namespace Vantor.UI.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UIMgr
{
    /// <summary>Turns a scroll view into a list whose rows have different lengths.</summary>
    public static ListView CreateDiffHeightScroller<D, V>(
        out DiffSizeScrollerController<D, V> controller, ScrollerSetting _setting, ScrollView _srect, SceneObject _cellGo, Func<IList<D>> _dataFunc,
        Action<ListView>? _onComplete = null)
        where D : DiffSizeCellData, new()
        where V : CellView, new()
    {
        var list = Scroller(_srect);
        controller = new(list, _cellGo, _dataFunc);
        ApplySetting(list, _srect, _setting);
        _onComplete?.Invoke(list);
        controller.ResizeScroller();
        return list;
    }

    /// <summary>Removes all panels. <see cref="UIBase.OnClosed"/> is called only for tips and messages.</summary>
    public void Clear()
    {
        foreach (var panel in AllDic.Values.ToArray())
        {
            if (panel.GetLayer() is UILayer.Tips or UILayer.Msg)
            {
                panel.Close(Immediately: true);
                continue;
            }
            Unregister(panel);
            PanelMgrDic[panel.GetLayer()].ClosePanel(panel, Immediately: true);
            DestroyObjects(panel);
        }
        HidePanelBase(UILayer.Guide); // the other layers hide their backgrounds when their last panel closes
        UnblockAll();
    }
}
