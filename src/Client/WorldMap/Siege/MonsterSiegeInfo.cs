using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Activity;

namespace Vantor.UI.MonsterSiege;

/// <summary>The tab of the siege in the event centre.</summary>
public sealed class MonsterSiegeInfo : ActivityBase
{
    private MonsterSiegeBoard _board = null!;

    protected override void Init()
    {
        _board = Owner.AddComponent<MonsterSiegeBoard>();
        Controls.OnClick("Btn_GO", OnBtnGoClick);
        HearWhileShown(SysMessageTypes.SMT_MonsterSiege_GetUIInfo, RefreshTab);
        HearWhileShown(SysMessageTypes.SMT_MonsterSiege_GetReward, RefreshTab);
    }

    protected override void Show()
    {
        _board.Refresh();
        if (MainMapSys.GetInstance() is { siegeState: SiegeState.Opened } mainMap)
        {
            mainMap.MarkSiegeAsSeen();
            RefreshTab();
        }
    }

    /// <summary>Makes the player's island jump to one of the three besieged NPCs, chosen at random.</summary>
    private void OnBtnGoClick()
    {
        const int mainMapId = 0;
        const int besiegedCount = 3;
        const int helpNpcText = 670219;
        var npcs = SchemeMgr.singleton.GetNpcInfoMgr();
        var nodes = SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNodes(mainMapId)?.Values
            .Where(node => npcs.GetNPCInfo(node.NpcId)?.Function == (int)Feature.MonsterSiege) ?? [];
        var map = MainMapSys.GetInstance().map;
        if (nodes.ElementAtOrDefault(Random.Shared.Next(besiegedCount)) is not { } node || map == null || !WorldMapSystem.CanGoToMainMap())
        {
            return;
        }
        var target = map.GetServerWorldPosByHomePos((node.PointX, node.PointY));
        if (WorldMapSystem.Instance.RequestTransfer(target, EPathSource.ToTransferNpc, node.NpcId))
        {
            CloseActivity();
            Toast(Text(helpNpcText, Text(npcs.GetNPCInfo(node.NpcId)!.NameId)));
        }
    }
}
