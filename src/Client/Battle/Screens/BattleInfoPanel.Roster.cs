using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guide;

namespace Vantor.UI.Battle;

/// <content>Who else fights on this side. A touch leads the camera to his home.</content>
public sealed partial class BattleInfoPanel
{
    private readonly List<MultiBattle_PlayerItem2> playerItemList2 = [];

    private void ListenForPlayers()
    {
        On<BattleMessageEnum.NewPlayerIntoBattle>(message =>
        {
            AddPlayer(message.uID, message.pID);
            ShowList();
            ShowRoster();
        });
        On<BattleMessageEnum.RefreshPlayerInfo>(_ =>
        {
            if (TeamController.singleton.HasTeam(PlayerSys.GetInstance().GetUserId()))
            {
                ShowRoster();
            }
        });
        On<BattleMessageEnum.PlayerDefeated>(message => ShowGone(message.userID));
        On<BattleMessageEnum.TeammateExited>(message => ShowGone(message.userID));
        if (compData.Kind.Process == E_ProcessType.M_PVE)
        {
            foreach (var (player, role) in compData.roleDatas)
            {
                AddPlayer(role.userID, player);
            }
        }
        ShowList();
    }

    /// <summary>Where others may come in. On his own island the player is alone against all.</summary>
    private void ShowRoster()
    {
        if (!compData.Kind.HasRounds && !GuideSys.FirstShow)
        {
            Controls.Get("GO_Right").SetActive(true);
        }
    }

    private void ShowList()
    {
        Controls.Get("GO_Parent").SetActive(playerItemList2.Count > 0);
        Controls.Get("Button_Show").SetActive(playerItemList2.Count > 0);
    }

    private void AddPlayer(ulong userId, int playerId)
    {
        if (compData.Kind.HasRounds || userId == compData.targetUID || !Sys_DataMgr.Get_HomeEntity(playerId).IsAlive || playerItemList2.Exists(known => known.Player.battlePlayerTmpID == playerId))
        {
            return;
        }
        var skin = ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.MultiBattle_PlayerItem2_prefab;
        var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Parent").Transform, false)!.AddComponent<MultiBattle_PlayerItem2>();
        item.InitPlayerItem(compData.roleDatas.GetValueOrDefault(playerId) ?? new RoleData { userID = userId, battlePlayerTmpID = playerId });
        item.SelfItemClickEvent += OnPlayerClick;
        playerItemList2.Add(item);
    }

    private void ShowGone(ulong userId) => playerItemList2.Find(item => item.Player.userID == userId).Tell(static item => item.ShowGone());

    private void OnPlayerClick(MultiBattle_PlayerItem2 item)
    {
        Sys_DataMgr.Lock_To_Player(item.Player.battlePlayerTmpID);
        playerItemList2.ForEach(other => other.SetSelected(other == item));
    }

    private void FoldRoster()
    {
        var list = Controls.Get("GO_MultiPlayerItem");
        list.SetActive(!list.ActiveSelf);
        Controls.Get("Button_Show").Transform.LocalEulerAngles = new Vector3(0, 0, list.ActiveSelf ? 180 : 0);
    }
}
