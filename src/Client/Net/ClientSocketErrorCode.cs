namespace Vantor.Net.Base;

/// <summary>When a connection was lost: while connecting, receiving or sending.</summary>
public enum ClientSocketErrorCode
{
    None = 0,
    CONNECT_ERROR = 1,
    READ_ERROR = 2,
    WRITE_ERROR = 3,
}
