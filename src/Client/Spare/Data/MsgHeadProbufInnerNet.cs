namespace Vantor.Net.Msg;

/// <summary>The head of messages between servers: the common head and three more arguments. The client doesn't use it.</summary>
public class MsgHeadProbufInnerNet : MsgHeadProbuf
{
    public ulong ui64Arg1;
    public ushort usArg2;
    public ushort usArg3;

    public MsgHeadProbufInnerNet()
        : base(IO_MsgHeadProbufInnerNet.GetInstance(IO_MsgHeadProbufInnerNet.Key))
    {
    }
}
