namespace Vantor.Net.Msg;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class IO_MsgHeadProbuf
{
    /// <summary>Returns a copy of the head only, without the message's content.</summary>
    public MsgHead CloneMsg(MsgHead msg)
    {
        var head = (MsgHeadProbuf)msg;
        return new MsgHeadProbuf { usSize = head.usSize, usType = head.usType, uiPureDataSize = head.uiPureDataSize, uiSeqId = head.uiSeqId };
    }
}
