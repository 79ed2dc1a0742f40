namespace Vantor.Net.Base;

public enum ClientSocketErrorCode
{
    None = 0,
    CONNECT_ERROR = 1,
    READ_ERROR = 2,
    WRITE_ERROR = 3,
}
