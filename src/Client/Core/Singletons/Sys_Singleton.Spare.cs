using Vantor.Net;

namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public partial class Sys_Singleton<T>
{
    /// <summary>The game server tells the system nothing any more, until it registers again.</summary>
    public void UnRegisterMessageCallback()
    {
        _heard.ForEach(NetManager.GetInstance().UnregisterReceiveDataCallback);
        _heard.Clear();
    }
}
