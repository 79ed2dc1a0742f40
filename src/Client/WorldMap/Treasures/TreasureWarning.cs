using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Treasure;

/// <summary>A new map makes the treasure disappear that is there: the player is asked whether he wants that.</summary>
internal static class TreasureWarning
{
    public static void CheckAlreadyHasTreasure(int itemId, Action use)
    {
        const int stays = 507003;
        const int disappears = 507004;
        var map = MainMapSys.GetInstance().map;
        var units = map == null ? null : map.data.homeLayerData;
        var monster = units?.GetUnitDatas(EUnitType.TreasureMonster).OfType<TreasureMonsterData>().FirstOrDefault(static monster => monster.ownerId == PlayerSys.OwnId);
        var island = units?.GetUnitDatas(EUnitType.TreasureNpc).OfType<TreasureNpcData>().FirstOrDefault();
        var seconds = monster?.destroyLeftTime ?? island?.disableLeftTime ?? 0;
        if (seconds == 0)
        {
            use();
            return;
        }
        var question = UIMgr.instance.OpenPanel<MessageInfoWithItemPanel>();
        question.Show(Text(stays) + Text(disappears), itemId, 0, UpdateTime: true, seconds);
        question.OnOKCallback += () => use();
    }
}
