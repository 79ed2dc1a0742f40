using Vantor.Render;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;
using Vantor.UI.Guild.Quest;
using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The map with the guild's boss, which the members of the guild attack.</summary>
public sealed class GuildBossMap : InstanceMap
{
    /// <summary>Seconds after a battle until the clouds of the scene change have opened.</summary>
    private const float _secondsUntilVisible = 1.5f;

    /// <summary>The player's used attempts against the boss at the last visit to the map; null before the first visit.</summary>
    private uint? _usedAttemptsAtLastVisit;

    protected override int BackgroundId => 4002; // a model in WorldMapRes.json

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        LoadPathData(files.GuildBossMapObstacles_map_txt, files.GuildBossMapObstacles_map_pre_txt);
    }

    /// <summary>Enters the map. After a battle, also opens the boss panel.</summary>
    public override void Enter()
    {
        base.Enter();
        var usedAttempts = GuildQuestSys.GetInstance().GetBossFightCountInfo()?.FreeUsedCount ?? 0;
        if (usedAttempts > _usedAttemptsAtLastVisit)
        {
            GameEffectMgr.Instance.StarTimer(_secondsUntilVisible, ShowBossPanel);
        }
        _usedAttemptsAtLastVisit = usedAttempts;
    }

    /// <summary>Moves the camera to the boss and selects it, as if it had been tapped: the player's island sails there.</summary>
    public void SelectBoss()
    {
        if (data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).FirstOrDefault() is { } boss)
        {
            WorldMapCameraImpl.GetInstance().cameraCtrl.InitCameraTransform(boss.worldPos);
            Post(SysMessageTypes.SMT_WorldMap_Gesture_Event, (int)OpenSource.Click, new GestureInfo { id = boss.id, unitType = boss.uType, worldPos = boss.worldPos });
        }
    }

    private void ShowBossPanel()
    {
        if (this != null && isEnter && GuildSys.GetInstance().hasGuild) // the player may have been expelled during the battle
        {
            UIMgr.instance.OpenPanel<GuildQuestPanel>().LoadGuildBossData();
        }
    }

    protected override void PlaceIslands() => GuildBossSys.GetInstance().OnMapEnter(); // adds the islands that the server has already sent
}
