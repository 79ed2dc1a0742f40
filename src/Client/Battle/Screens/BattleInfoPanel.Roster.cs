using Vantor.Battle;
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
            AddPlayer(message.pID);
            ShowRoster();
        });
        On<BattleMessageEnum.PlayerDefeated>(message => ShowGone(message.userID));
        On<BattleMessageEnum.TeammateExited>(message => ShowGone(message.userID));
        if (compData.Kind.Process == E_ProcessType.M_PVE)
        {
            foreach (var player in compData.roleDatas.Keys)
            {
                AddPlayer(player);
            }
        }
        ShowRoster();
    }

    /// <summary>Who fights alone knows that.</summary>
    private void ShowRoster() => Controls.Get("GO_Right").SetActive(playerItemList2.Count > 1 && !GuideSys.FirstShow);

    private void AddPlayer(int playerId)
    {
        if (compData.Kind.HasRounds || !compData.roleDatas.TryGetValue(playerId, out var role) || role.userID == compData.targetUID || !Sys_DataMgr.Get_HomeEntity(playerId).IsAlive ||
            playerItemList2.Exists(known => known.Player == role))
        {
            return;
        }
        var skin = ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.MultiBattle_PlayerItem2_prefab;
        var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Parent").Transform, false)!.AddComponent<MultiBattle_PlayerItem2>();
        item.InitPlayerItem(role);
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
        var list = Controls.Get("GO_Parent");
        list.SetActive(!list.ActiveSelf);
        Controls.Get("Button_Show").Transform.LocalEulerAngles = new Vector3(0, 0, list.ActiveSelf ? 180 : 0);
    }
}
