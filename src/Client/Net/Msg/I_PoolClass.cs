namespace Vantor.Net.Msg.Base;

/// <summary>A reader and writer of message heads whose single instance can be released.</summary>
public interface I_PoolClass
{
    void ReleaseInstance();
}
