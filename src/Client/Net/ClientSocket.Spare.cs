namespace Vantor.Net.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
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
