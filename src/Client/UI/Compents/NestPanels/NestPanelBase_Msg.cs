namespace Vantor.UI.Compents;

/// <summary>A page that hears of bus messages until it closes, also while it is hidden.</summary>
public abstract class NestPanelBase_Msg : NestPanelBase
{
    private readonly Dictionary<SysMessageTypes, MessageCallback> _Dic = [];

    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback)
    {
        if (!_Dic.TryAdd(SMT, aCallback))
        {
            throw new InvalidOperationException("重复注册事件!");
        }
        SysMessageMgr.GetInstance().RegiesterMessage(SMT, aCallback);
    }

    /// <summary>Also when the panel around the page goes without closing it.</summary>
    protected override void Destroyed()
    {
        foreach (var (kind, callback) in _Dic)
        {
            SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
        }
        _Dic.Clear();
    }

    public override void OnClose()
    {
        Destroyed();
        base.OnClose();
    }
}
