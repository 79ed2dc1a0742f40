namespace Vantor.Net.Msg;

/// <summary>The head of messages between servers. The client doesn't use it.</summary>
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
