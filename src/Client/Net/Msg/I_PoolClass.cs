namespace Vantor.Net.Msg.Base;

/// <summary>A packet serialiser with a single instance. "Pool" refers to <see cref="MsgOpt_Pool"/>, the register of these instances.</summary>
public interface I_PoolClass
{
    /// <summary>Forgets the single instance, so that the next use creates a new one. Nothing needs this yet.</summary>
    void ReleaseInstance();
}
