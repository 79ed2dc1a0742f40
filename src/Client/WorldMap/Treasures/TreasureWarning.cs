using Vantor.Game.WorldMap;
using Vantor.Net;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Treasure;

/// <summary>Asks the player before a treasure map is used, since an earlier treasure then disappears.</summary>
internal static class TreasureWarning
{
    /// <summary>Uses a treasure map. If the player still has another treasure, asks first.</summary>
    /// <param name="isFromBag">Whether the treasure map is from the bag, and not one of the daily maps. If so, the player is always asked.</param>
    public static void CheckAlreadyHasTreasure(int itemId, Action use, bool isFromBag = false)
    {
        const int treasureStaysForText = 507003;
        const int newMapRemovesItText = 507004;
        const int mapIsUsedUpText = 687047;
        if (NetManager.GetInstance().IsAnswerAwaited)
        {
            return; // the player may have used another map just now, whose treasure isn't known yet
        }
        var map = MainMapSys.GetInstance().map;
        var units = map == null ? null : map.data.homeLayerData;
        // A treasure's guard takes the place of the treasure's island when the player first tries to dig. The world map shows the treasure islands of this
        // player only, but the guards of the whole team.
        var guard = units?.GetUnitDatas(EUnitType.TreasureMonster).OfType<TreasureMonsterData>()
            .FirstOrDefault(static guard => guard.ownerId == PlayerSys.OwnId);
        var island = units?.GetUnitDatas(EUnitType.TreasureNpc).OfType<TreasureNpcData>().FirstOrDefault();
        var secondsLeft = guard?.destroyLeftTime ?? island?.disableLeftTime ?? 0;
        if (secondsLeft == 0 && !isFromBag)
        {
            use();
            return;
        }
        var question = UIMgr.instance.OpenPanel<MessageInfoWithItemPanel>();
        if (secondsLeft > 0)
        {
            question.Show(Text(treasureStaysForText) + Text(newMapRemovesItText), itemId, ItemNum: 0, UpdateTime: true, secondsLeft); // ItemNum 0: shows no quantity
        }
        else
        {
            question.Show(Text(mapIsUsedUpText), itemId, ItemNum: 0);
            question.ShowButton(Text(SharedTexts.Use));
        }
        question.OnOKCallback += () => use();
    }
}
