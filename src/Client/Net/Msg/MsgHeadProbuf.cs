namespace Vantor.Net.Msg;

/// <summary>The 12 bytes at the beginning of every packet.</summary>
public class MsgHeadProbuf : MsgHead
{
    /// <summary>Length of the whole payload in bytes. If the packet contains less, the message consists of several packets.</summary>
    public uint uiPureDataSize;

    /// <summary>
    /// In sent messages, a number that rises with each message, and restarts with 1 for each game server. In received messages, bit 31 is set if
    /// the payload is encrypted; the other bits are then its length before encryption.
    /// </summary>
    public uint uiSeqId;

    public MsgHeadProbuf() => MsgOpt = IO_MsgHeadProbuf.GetInstance(IO_MsgHeadProbuf.Key);

    protected MsgHeadProbuf(Base.IO_MSG_BASE serialiser) => MsgOpt = serialiser;
}
