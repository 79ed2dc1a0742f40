using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guide;

namespace Vantor.UI.Battle;

/// <content>The part for the list of players on the same side. A click on a player moves the camera to that player's island.</content>
public sealed partial class BattleInfoPanel
{
    /// <summary>The listed players.</summary>
    private readonly List<MultiCombatThirdPlayerData> multiCombatThirfDataList = [];

    /// <summary>The rows of the listed players.</summary>
    private readonly List<MultiBattle_PlayerItem2> playerItemList2 = [];

    private void ListenForPlayers()
    {
        Disposables.Hear<BattleMessageEnum.NewPlayerIntoBattle>(message =>
        {
            AddPlayer(message.uID, message.pID);
            ShowPlayerListCorner();
        });
        Disposables.Hear<BattleMessageEnum.RefreshPlayerInfo>(_ =>
        {
            if (TeamController.singleton.HasTeam(PlayerSys.OwnId))
            {
                ShowPlayerListCorner();
            }
        });
    }

    /// <summary>Lists the players who are already there. Only for battles of several players against monsters.</summary>
    private void AddPresentPlayers()
    {
        if (compData.Kind.Process == E_ProcessType.M_PVE)
        {
            foreach (var (player, role) in compData.roleDatas)
            {
                AddPlayer(role.userID, player);
            }
        }
        var hasPlayers = playerItemList2.Count > 0;
        Controls.Get("GO_Parent").SetActive(hasPlayers);
        Controls.Get("Button_Show").SetActive(hasPlayers);
    }

    /// <summary>Shows the corner with the player list, except in the Homeland Defence and the opening story, which others can't join.</summary>
    private void ShowPlayerListCorner()
    {
        if (!compData.Kind.HasRounds && !GuideSys.FirstShow)
        {
            Controls.Get("GO_Right").SetActive(true);
        }
    }

    /// <summary>Adds a player to the list. Leaves out the defender, and players who have no island on the field.</summary>
    private void AddPlayer(ulong userId, int battlePlayerId)
    {
        var isListed = multiCombatThirfDataList.Exists(listed => listed.PId == battlePlayerId);
        if (isListed || userId == compData.targetUID || !Sys_DataMgr.Get_HomeEntity(battlePlayerId).IsAlive)
        {
            return;
        }
        var player = new MultiCombatThirdPlayerData { UId = userId, PId = battlePlayerId };
        if (compData.roleDatas.TryGetValue(battlePlayerId, out var role))
        {
            (player.PFaceName, player.PNickName, player.PCombat) = (role.faceName, role.nickName, role.power);
        }
        multiCombatThirfDataList.Add(player);
        var skin = ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.MultiBattle_PlayerItem2_prefab;
        var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Parent").Transform)!.AddComponent<MultiBattle_PlayerItem2>();
        item.SelfItemClickEvent += OnPlayerClick;
        playerItemList2.Add(item);
        item.InitPlayerItem(player);
    }

    private void OnPlayerClick(MultiBattle_PlayerItem2 item)
    {
        Sys_DataMgr.Lock_To_Player(item.GetThirdPlayerData().PId);
        playerItemList2.ForEach(static other => other.HideSelect());
        item.ShowSelect();
    }

    private void OpenOrClosePlayerList()
    {
        var list = Controls.Get("GO_MultiPlayerItem");
        list.SetActive(!list.ActiveSelf);
        Controls.Get("Button_Show").Transform.LocalEulerAngles = new Vector3(0, 0, list.ActiveSelf ? 180 : 0);
    }
}
