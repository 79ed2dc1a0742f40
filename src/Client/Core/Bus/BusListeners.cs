using R3;

namespace Vantor.Sys.SysMessage;

/// <summary>Which components hear what on the bus, so that it ends with them.</summary>
public sealed partial class BusListeners : Sys_Singleton<BusListeners>
{
    private readonly Dictionary<Component, List<(SysMessageTypes Kind, MessageCallback Callback)>> _heard = [];

    public void Add(Component listener, SysMessageTypes kind, MessageCallback callback)
    {
        SysMessageMgr.GetInstance().RegiesterMessage(kind, callback);
        if (_heard.TryGetValue(listener, out var heard))
        {
            heard.Add((kind, callback));
            return;
        }
        _heard[listener] = [(kind, callback)];
        Disposable.Create(() => End(listener)).AddTo(listener);
    }

    /// <summary>The same for those who must not hear a kind twice.</summary>
    public void AddOnce(Component listener, SysMessageTypes kind, MessageCallback callback)
    {
        if (_heard.GetValueOrDefault(listener)?.Exists(heard => heard.Kind == kind) == true)
        {
            throw new InvalidOperationException($"重复注册事件!{kind}");
        }
        Add(listener, kind, callback);
    }

    /// <summary>The component hears nothing more, although it is still there: a panel that closes.</summary>
    public void End(Component listener)
    {
        if (_heard.Remove(listener, out var heard))
        {
            heard.ForEach(static heard => SysMessageMgr.GetInstance().UnRegiesterMessage(heard.Kind, heard.Callback));
        }
    }
}
