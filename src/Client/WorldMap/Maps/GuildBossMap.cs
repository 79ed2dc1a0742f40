using Vantor.Sys.WorldMap;
using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Where a guild fights its boss.</summary>
public sealed class GuildBossMap : InstanceMap
{
    private bool _hasMetBoss;

    protected override int Background => 4002;

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        FindWays(files.GuildBossMapObstacles_map_txt, files.GuildBossMapObstacles_map_pre_txt);
        logic.homeLayerLogic.onUnitLogicAdd += (type, _) =>
        {
            if (type == EUnitType.LordMonster && !_hasMetBoss)
            {
                _hasMetBoss = true;
                MeetBoss(); // that is what the player has come for
            }
        };
    }

    /// <summary>As if the boss had been tapped: the player's home sails there, and can attack.</summary>
    public void MeetBoss()
    {
        if (data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).FirstOrDefault() is { } boss)
        {
            WorldMapCameraImpl.GetInstance().cameraCtrl.InitCameraTransform(boss.worldPos);
            Post(SysMessageTypes.SMT_WorldMap_Gesture_Event, (int)OpenSource.Click, new GestureInfo { id = boss.id, unitType = boss.uType, worldPos = boss.worldPos });
        }
    }

    protected override void PlaceHomes() => GuildBossSys.GetInstance().OnMapEnter();
}
