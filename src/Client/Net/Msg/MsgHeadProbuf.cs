namespace Vantor.Net.Msg;

/// <summary>The 12 bytes that lead every packet.</summary>
public class MsgHeadProbuf : MsgHead
{
    /// <summary>Length of the whole payload. More than the packet holds: the message comes in several.</summary>
    public uint uiPureDataSize;

    /// <summary>Up: the number of the message on its connection, from 1. Down: see <see cref="ReceiveCacheMgr"/>.</summary>
    public uint uiSeqId;

    public MsgHeadProbuf() => MsgOpt = IO_MsgHeadProbuf.GetInstance(IO_MsgHeadProbuf.Key);

    protected MsgHeadProbuf(Base.IO_MSG_BASE operation) => MsgOpt = operation;
}
