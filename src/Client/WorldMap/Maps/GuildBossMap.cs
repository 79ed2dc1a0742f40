using Vantor.Render;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;
using Vantor.UI.Guild.Quest;
using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Where a guild fights its boss.</summary>
public sealed class GuildBossMap : InstanceMap
{
    /// <summary>Seconds until the clouds of the way back have opened.</summary>
    private const float _untilSeen = 1.5f;

    /// <summary>Fights that the player had had when he came here last; null before that.</summary>
    private uint? _fights;

    protected override int Background => 4002;

    public override void Init(WorldMapData mapData)
    {
        base.Init(mapData);
        var files = ABResourcesFolder.GetInstance().data.WorldMap;
        FindWays(files.GuildBossMapObstacles_map_txt, files.GuildBossMapObstacles_map_pre_txt);
    }

    /// <summary>After a fight the player sees what it has brought, and can fight again.</summary>
    public override void Enter()
    {
        base.Enter();
        var fights = GuildQuestSys.GetInstance().GetBossFightCountInfo()?.FreeUsedCount ?? 0;
        if (fights > _fights)
        {
            GameEffectMgr.Instance.StarTimer(_untilSeen, ShowScreen);
        }
        _fights = fights;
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

    private void ShowScreen()
    {
        if (this != null && isEnter)
        {
            UIMgr.instance.OpenPanel<GuildQuestPanel>().LoadGuildBossData();
        }
    }

    protected override void PlaceHomes() => GuildBossSys.GetInstance().OnMapEnter();
}
