using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>The last steps of the login, and the heartbeat.</summary>
internal sealed class LoginArea : Area
{
    private bool _hasEnteredMap;

    public LoginArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ACTIVE>(_ => session.SendAtOnce(new MSG_RESP_ACTIVE { ServerTm = Clock.Milliseconds }));
        On<MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP>(_ => EnterMap());
        On<MSG_REQUEST_CLIENTINITOVER>(_ => Battles.Resume()); // the client has loaded everything and can continue an interrupted battle
    }

    /// <summary>
    /// Sends the player's team and island, and the state of the monster siege. The client asks for them at login, and again if the world map didn't open.
    /// </summary>
    private void EnterMap()
    {
        Send(new MSG_RESP_LOGIN_FIRST_ENTRY_MAP());
        Session.Teams.SendOwnTeam();
        Session.Map.SendOwnIsland();
        Session.Siege.SendState();
        if (!_hasEnteredMap)
        {
            _hasEnteredMap = true;
            Send(new MSG_RESP_LOGIN_DATA_END());
        }
    }
}
