namespace Vantor.Net.Msg.Base;

public interface I_PoolClass
{
    void ReleaseInstance();
}
