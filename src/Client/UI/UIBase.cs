using Vantor.ABManager;
using Vantor.Sys.SysMessage;

namespace Vantor.UI;

/// <summary>A panel: every screen, dialog and tip is one. What it looks like is its skin.</summary>
public abstract class UIBase : Component
{
    /// <summary>The panel's key while it is open: the full name of its class.</summary>
    public string UIName { get; internal set; } = "";

    public SceneObject SkinObject { get; internal set; } = null!;

    protected ControlIndex Controls => SkinObject.GetComponent<ControlIndex>()!;

    public abstract AssetInfo GetSkinAssetInfo();

    public abstract UILayer GetLayer();

    /// <summary>The skin stands: find the controls, register for bus messages.</summary>
    public virtual void OnCreate()
    {
    }

    /// <summary>Whether the panel may close; not asked when all panels close.</summary>
    public virtual bool OnCloseQuery() => true;

    public virtual void OnClosed()
    {
    }

    public virtual void Close(bool Immediately = false)
    {
        if (Immediately)
        {
            UIMgr.instance.ClosePanelImmediately(UIName);
            return;
        }
        UIMgr.instance.ClosePanel(UIName);
    }

    /// <summary>Ends by itself when the panel closes.</summary>
    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) =>
        UISysMessageMgr.GetInstance().RegisterSysMessageCallback(this, SMT, aCallback);

    public void UnRegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) =>
        UISysMessageMgr.GetInstance().UnRegisterSysMessageCallback(this, SMT, aCallback);
}
