using Vantor.Net;

namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class Sys_Singleton<T>
{
    /// <summary>Removes the system's handlers for messages of the game server, until it registers them again.</summary>
    public void UnRegisterMessageCallback()
    {
        _messageTypes.ForEach(NetManager.GetInstance().UnregisterReceiveDataCallback);
        _messageTypes.Clear();
    }
}
