using TreasureMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.UI.Treasure;

namespace Vantor.UI.Main;

/// <summary>The treasure hunt's part of the main screen.</summary>
public sealed class TreasureCorner : MainCorner
{
    /// <summary>Whether the player has already been told about a treasure, so that <see cref="Remind"/> does nothing.</summary>
    private bool _isReminderDone;

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_Treasure_NoticeResfresh, Remind);
        this.Hear<TreasureNpcData>(SysMessageTypes.SMT_Treasure_NoticeAdd, treasure =>
        {
            _isReminderDone = true;
            UIMgr.instance.OpenPanel<TreasureInfoPanel>().InitUIInfo(treasure);
        });
        this.Hear<MSG_RESP_TREASURE_OPEN>(SysMessageTypes.SMT_Treasure_Opened, ShowLoot);
    }

    private static void ShowLoot(MSG_RESP_TREASURE_OPEN loot)
    {
        const uint guardedType = 1;
        const uint lootType = 2;
        if (loot.Type == lootType)
        {
            RewardInfo.ShowGained(loot.ItemData, loot.ResourceData);
        }
        else if (loot.Type == guardedType)
        {
            Toast(SharedTexts.GuardedTreasure);
        }
    }

    /// <summary>Reminds the player once of a treasure that can still be opened.</summary>
    private void Remind()
    {
        var map = MainMapSys.GetInstance().map;
        if (_isReminderDone || map == null || !map.isEnter)
        {
            return;
        }
        _isReminderDone = true;
        if (map.data.homeLayerData.GetUnitDatas(EUnitType.TreasureNpc).OfType<TreasureNpcData>().FirstOrDefault(static island => island.disableLeftTime > 0) is { } treasure)
        {
            UIMgr.instance.OpenPanel<TreasureMapPanel>().InitTreasureMapInfo(treasure);
        }
    }
}
