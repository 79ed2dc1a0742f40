using AccountMsg;
using GameUtils;

namespace Vantor.UI.SimplePlayerInfo;

/// <summary>Opens the card of another player, from wherever his name or picture is touched.</summary>
public sealed class SimplePlayerInfoUIMgr : Singleton<SimplePlayerInfoUIMgr>
{
    private SimplePlayerInfoPanel? _panel;
    private IDisposable? _answers;

    private SimplePlayerInfoUIMgr()
    {
    }

    /// <summary>Nothing happens for the player himself, nor for 0: guilds have no card, nor has the game, which speaks in the chat as well.</summary>
    /// <param name="otherRank">Told by the guild's list of members, as the next two: the rank of the other player, and the player's own.</param>
    /// <param name="uName">The other player's name.</param>
    public void ShowPlayerInfo(ulong userId, ModuleType type, int otherRank = 0, int selfRank = 0, string uName = "")
    {
        if (userId == 0 || userId == PlayerSys.OwnId)
        {
            return;
        }
        _answers?.Dispose();
        _answers = SysMessageMgr.GetInstance().Listen<MSG_RESP_QUERY_ROLE_INFO>(SysMessageTypes.SMT_QueryPlayerInfo, On_SMT_QueryPlayerInfo);
        PlayerSys.GetInstance().RequestQueryRoleInfo(userId, type == ModuleType.World);
        var panel = UIMgr.instance.OpenPanel<SimplePlayerInfoPanel>();
        _panel = panel.Init(userId, uName, type, () => OnPanelClose(panel), otherRank, selfRank);
    }

    /// <summary>A card that fades may have been followed by another one, which still waits for its answer.</summary>
    private void OnPanelClose(SimplePlayerInfoPanel closed)
    {
        if (closed == _panel)
        {
            _answers?.Dispose();
            _panel = null;
        }
    }

    private void On_SMT_QueryPlayerInfo(MSG_RESP_QUERY_ROLE_INFO role)
    {
        if (_panel != null)
        {
            _panel.Refresh(role);
        }
    }
}
