using AccountMsg;
using GameUtils;

namespace Vantor.UI.SimplePlayerInfo;

/// <summary>Opens the card of another player, for every panel that shows names or portraits of players.</summary>
public sealed class SimplePlayerInfoUIMgr : Singleton<SimplePlayerInfoUIMgr>
{
    private SimplePlayerInfoPanel? _panel;

    /// <summary>The subscription to the server's answers; null before the first card.</summary>
    private IDisposable? _subscription;

    private SimplePlayerInfoUIMgr()
    {
    }

    /// <summary>Opens a player card. Does nothing for the player's own id, or for 0, which stands for a guild or the game itself.</summary>
    /// <param name="type">Where the card is opened, such as in the chat.</param>
    /// <param name="otherRank">The other player's rank in the guild. Only the guild's list of members passes the optional arguments.</param>
    /// <param name="uName">The other player's name.</param>
    public void ShowPlayerInfo(ulong userId, ModuleType type, int otherRank = 0, int selfRank = 0, string uName = "")
    {
        if (userId == 0 || userId == PlayerSys.OwnId)
        {
            return;
        }
        _subscription?.Dispose();
        _subscription = SysMessageMgr.GetInstance().Listen<MSG_RESP_QUERY_ROLE_INFO>(SysMessageTypes.SMT_QueryPlayerInfo, ShowAnswer);
        PlayerSys.GetInstance().RequestQueryRoleInfo(userId, requestTeam: type == ModuleType.World);
        var panel = UIMgr.instance.OpenPanel<SimplePlayerInfoPanel>();
        _panel = panel.Init(userId, uName, type, () => OnPanelClose(panel), otherRank, selfRank);
    }

    /// <summary>Stops listening for answers, unless a newer card has been opened, which still needs its answer.</summary>
    private void OnPanelClose(SimplePlayerInfoPanel closed)
    {
        if (closed == _panel)
        {
            _subscription?.Dispose();
            _panel = null;
        }
    }

    private void ShowAnswer(MSG_RESP_QUERY_ROLE_INFO role)
    {
        if (_panel != null)
        {
            _panel.Refresh(role);
        }
    }
}
