using LoginMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.ChangeServer;

namespace Vantor.UI.World;

/// <summary>A row with a server in the mini-map's list.</summary>
public sealed class MiniMapServerItem : SkinPart
{
    private MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO? _data;

    public void Init(MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO server)
    {
        _data = server;
        Controls.Get<Label>("Text_Name").Text = ServerLook.NameOf(server.ServerId);
        Controls.Get<Image>("Image_State").Sprite = ServerLook.IconOf(server.LoadCnt, server.LimitCnt);
        Controls.Get("Here").SetActive(IsHere);
    }

    /// <summary>Moves the player's island to another server. If the player has a team, asks first.</summary>
    internal static void MoveToServer(int serverId)
    {
        const int leaveTeamText = 501054;
        if (!TeamController.singleton.HasTeam(PlayerSys.OwnId))
        {
            ChangeServerSys.GetInstance().RequestChangeServer(serverId);
            return;
        }
        // The question has a single button. To decline, the player closes it.
        MessagePanelMgr.GetInstance().Ask(Text(leaveTeamText), () => ChangeServerSys.GetInstance().RequestChangeServer(serverId), isSingle: true);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(OnClick);

    /// <summary>Whether the player's island is on this server. Each server has one main map, whose id is the server's id.</summary>
    private bool IsHere => _data?.ServerId == PlayerSys.GetInstance().GetPlayerData().MapId;

    private void OnClick()
    {
        const int serverIsFullText = 501051;
        if (_data == null || IsHere)
        {
            return;
        }
        if (_data.LoadCnt >= _data.LimitCnt)
        {
            Toast(serverIsFullText);
            return;
        }
        MoveToServer(_data.ServerId);
    }
}
