namespace Vantor.Net.Msg.Base;

/// <summary>Base class of the packet serialisers ("MsgOpt" in names). Each has a single instance, which is created at first use, on any thread.</summary>
public abstract class MsgOpt_Singleton<T> : I_PoolClass where T : MsgOpt_Singleton<T>, new()
{
    private static readonly Lock _creation = new();
    private static volatile T? _Instance;

    /// <param name="MsgType">Not a message type, but the number of the serialiser in <see cref="MsgOpt_Pool"/>: its constant <c>Key</c>.</param>
    public static T GetInstance(ushort MsgType) => _Instance ?? Create(MsgType);

    public virtual void ReleaseInstance() => _Instance = null;

    private static T Create(ushort key)
    {
        lock (_creation)
        {
            if (_Instance == null)
            {
                var created = new T();
                MsgOpt_Pool.GetInstance().AddMsgOpt(key, created);
                _Instance = created;
            }
            return _Instance;
        }
    }
}
