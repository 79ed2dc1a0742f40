namespace Vantor.UI.Mgr;

/// <summary>Looks after the panels of one layer: what happens to the others when one opens or closes.</summary>
/// <param name="canvas">The layer's canvas.</param>
public abstract partial class UIMgr_Base(Transform canvas)
{
    /// <summary>The layer's open panels by their keys, the oldest first.</summary>
    protected readonly OrderedDictionary<string, UIBase> _Dic = [];

    public int GetPanelCount() => _Dic.Count;

    public virtual void OpenPanel(UIBase aPanelBase) => _Dic[aPanelBase.UIName] = aPanelBase;

    /// <summary>An open panel is asked for again.</summary>
    public virtual void Raise(UIBase panel)
    {
    }

    /// <param name="Immediately">There will be no closing animation.</param>
    public virtual void ClosePanel(UIBase aPanelBase, bool Immediately = false) => _Dic.Remove(aPanelBase.UIName);

    /// <summary>Seconds that the ground behind the panels takes to appear.</summary>
    public virtual float OpenAnimation() => 0;

    public virtual float CloseAnimation() => 0;

    public virtual void SetPanelBaseVisible(bool v)
    {
    }

    public virtual UIBase? GetCurPanel() => null;

    /// <summary>The back key. False if it means nothing to this layer.</summary>
    public virtual bool CloseFirstPanel() => false;

    /// <summary>What lets touches pass only tells something and goes by itself: the key means what lies below.</summary>
    protected bool CloseNewest()
    {
        for (var i = _Dic.Count - 1; i >= 0; i--)
        {
            if (!_Dic.GetAt(i).Value.LetsTouchesPass)
            {
                UIMgr.instance.ClosePanel(_Dic.GetAt(i).Value.UIName);
                return true;
            }
        }
        return false;
    }
}
