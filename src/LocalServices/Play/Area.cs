using Google.Protobuf;

namespace Vantor.LocalServices;

/// <summary>
/// One area of the protocol, for one player who is online: what it tells the client at login, and which requests it
/// answers. A constructor names the requests with <see cref="On"/>.
/// </summary>
internal abstract class Area(Session session)
{
    protected PlayerState Player => session.Player;

    protected ServerClock Clock => session.Clock;

    /// <summary>Sends the area's part of the login state.</summary>
    public virtual void Enter()
    {
    }

    protected void On<T>(Action<T> answer) where T : IMessage<T>, new() => session.On(answer);

    protected void Send(IMessage message) => session.Send(message);
}
