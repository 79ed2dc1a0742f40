namespace Vantor.Net.Base;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ClientSocket
{
    internal void RemoveHandlers()
    {
        OnClientSocketErrorCallback = null;
        OnClientSocketReceiveCallback = null;
        OnClientSocketConnectedCallback = null;
        OnClientSocketWriteCallback = null;
    }
}
