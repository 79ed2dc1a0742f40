namespace Vantor.Net.Msg.Base;

/// <summary>All operators in use, so that they can be released together.</summary>
public sealed partial class MsgOpt_Pool
{
    private static readonly MsgOpt_Pool _Instance = new();

    private readonly Dictionary<int, I_PoolClass> MsgOptCache = [];

    public static MsgOpt_Pool GetInstance() => _Instance;

    /// <summary>False if the key is taken.</summary>
    public bool AddMsgOpt(int Key, I_PoolClass Value)
    {
        lock (MsgOptCache)
        {
            return MsgOptCache.TryAdd(Key, Value);
        }
    }
}
