namespace Vantor.Net.Msg.Base;

/// <summary>The register of all packet serialisers, so that <see cref="Clear"/> can release them. Nothing calls this method yet.</summary>
public sealed partial class MsgOpt_Pool
{
    private static readonly MsgOpt_Pool _Instance = new();

    /// <summary>The single instance of each packet serialiser. The keys are constants, such as <see cref="IO_MsgHeadProbuf.Key"/>.</summary>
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
