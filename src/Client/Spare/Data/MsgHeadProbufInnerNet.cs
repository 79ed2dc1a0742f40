namespace Vantor.Net.Msg;

/// <summary>The message head that servers use among themselves, which has three more arguments than the common one. The client doesn't use them.</summary>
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
