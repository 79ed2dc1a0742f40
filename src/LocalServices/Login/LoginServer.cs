using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>Checks whether a user can play, and returns the address of the game server with a ticket for it.</summary>
/// <param name="canLogIn">Returns whether a user can log in with an access key.</param>
internal sealed class LoginServer(Tickets tickets, int gamePort, Func<ulong, string, bool> canLogIn, Func<ulong, bool> isBanned)
{
    /// <summary>Answers a client's requests until it disconnects.</summary>
    public void Serve(ClientConnection connection)
    {
        while (true)
        {
            var (id, payload) = connection.Receive(); // throws an exception when the client disconnects
            if (id == (int)MsgTypes._MSG_CLIENT_LOGINTOL)
            {
                connection.Send(Answer(MSG_CLIENT_LOGINTOL.Parser.ParseFrom(payload)));
            }
        }
    }

    private IMessage Answer(MSG_CLIENT_LOGINTOL login)
    {
        if (!canLogIn(login.UserId, login.SessionKey.ToStringUtf8()))
        {
            var reason = isBanned(login.UserId) ? EM_LOGIN_RESULT.EUserLimit : EM_LOGIN_RESULT.ETokenErr;
            return new MSG_CLIENT_LOGINTOLRESP { UserId = login.UserId, ErrCode = (int)reason };
        }
        var ticket = tickets.Issue(login.UserId);
        return new MSG_LOGINSERVER_VALIDATE
        {
            UserId = login.UserId,
            GameId = login.GameId,
            Ip = "127.0.0.1",
            Port = gamePort,
            CheckOutText = ByteString.CopyFrom(ticket.Secret),
            EncryptKey = ByteString.CopyFrom(ticket.Key),
        };
    }
}
