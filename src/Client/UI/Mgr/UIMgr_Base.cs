namespace Vantor.UI.Mgr;

/// <summary>Base class for managing the panels of one layer.</summary>
/// <param name="canvas">The layer's canvas.</param>
public abstract partial class UIMgr_Base(Transform canvas)
{
    /// <summary>The layer's open panels by <see cref="UIBase.UIName"/>, the oldest first.</summary>
    protected readonly OrderedDictionary<string, UIBase> _Dic = [];

    public int GetPanelCount() => _Dic.Count;

    public virtual void OpenPanel(UIBase panel) => _Dic[panel.UIName] = panel;

    /// <summary>Called when a panel is to be opened that is already open.</summary>
    public virtual void BringToFront(UIBase panel)
    {
    }

    /// <param name="Immediately">Whether the panel closes without an animation.</param>
    public virtual void ClosePanel(UIBase panel, bool Immediately = false) => _Dic.Remove(panel.UIName);

    /// <summary>Fades in the background behind the panels, if there is one. Returns the duration in seconds.</summary>
    public virtual float OpenAnimation() => 0;

    /// <summary>Fades out the background when no panel is left. Returns the duration in seconds.</summary>
    public virtual float CloseAnimation() => 0;

    /// <summary>Shows or hides the background behind the panels, if there is one.</summary>
    public virtual void SetPanelBaseVisible(bool v)
    {
    }

    /// <summary>Returns the top panel. Null if there is none, and always null on layers that don't support this.</summary>
    public virtual UIBase? GetCurPanel() => null;

    /// <summary>Handles the back key. Returns false if the layer doesn't react to the key.</summary>
    public virtual bool CloseFirstPanel() => false;

    /// <summary>
    /// Closes the newest panel, or only its open menu. Skips panels that let clicks pass, because they close by themselves. Returns false if nothing was
    /// closed.
    /// </summary>
    protected bool CloseNewest()
    {
        for (var i = _Dic.Count - 1; i >= 0; i--)
        {
            var panel = _Dic.GetAt(i).Value;
            if (!panel.LetsClicksPass)
            {
                CloseMenuOrPanel(panel);
                return true;
            }
        }
        return false;
    }

    protected static void CloseMenuOrPanel(UIBase panel)
    {
        if (!PopUpMenu.CloseAll(panel.SkinObject))
        {
            UIMgr.instance.ClosePanel(panel.UIName);
        }
    }
}
