namespace Vantor.Net.Msg.Base;

/// <summary>The readers and writers of message heads that are in use, so that they can be released together.</summary>
public sealed partial class MsgOpt_Pool
{
    private static readonly MsgOpt_Pool _Instance = new();

    /// <summary>The readers and writers. Each class has a constant number as its key.</summary>
    private readonly Dictionary<int, I_PoolClass> MsgOptCache = [];

    public static MsgOpt_Pool GetInstance() => _Instance;

    /// <summary>Adds an instance. Returns false if the key is already used.</summary>
    public bool AddMsgOpt(int Key, I_PoolClass Value)
    {
        lock (MsgOptCache)
        {
            return MsgOptCache.TryAdd(Key, Value);
        }
    }
}
