namespace Vantor.Net;

public enum LogMessageType : ushort
{
    LMT_INIT = 0,
    LMT_CLEAR = 1,
    LMT_ADD = 2,
}
